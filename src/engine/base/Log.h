#pragma once

#include <functional>
#include <sstream>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

namespace detail {
std::string FillIn(std::string_view pattern, const std::string* values, std::size_t count);

template <class T>
std::string Show(const T& value) {
    if constexpr (std::is_convertible_v<T, std::string_view>) {
        return std::string(std::string_view(value));
    } else {
        std::ostringstream out;
        out << std::boolalpha << value;
        return out.str();
    }
}
} // namespace detail

// Puts the values into the pattern's "{}", one after the other.
template <class... T>
std::string Format(std::string_view pattern, const T&... values) {
    const std::string texts[sizeof...(T) + 1] = {detail::Show(values)...};
    return detail::FillIn(pattern, texts, sizeof...(T));
}

namespace log {

enum class Level { Info, Warning, Error };

struct Line {
    Level level;
    std::string text; // "[tag] what happened"
};

// Every line goes to the standard error stream and to the listening sink. Safe on any thread.
void Write(Level level, std::string_view tag, std::string_view text);
// A line that has its form already, perhaps with colours: "<Color=#FF3300>[pop] nothing to show</Color>".
void WriteLine(Level level, std::string_view line);
// The line without its colour marks.
std::string Plain(std::string_view line);
// The sink also hears lines of worker threads; it is called under the log's lock. An empty one stops listening.
void SetSink(std::function<void(const Line&)> sink);
// The quietest level that still reaches the standard error stream; the sink hears all.
void SetShown(Level level);

template <class... T>
void Info(std::string_view tag, std::string_view pattern, const T&... values) {
    Write(Level::Info, tag, Format(pattern, values...));
}
template <class... T>
void Warning(std::string_view tag, std::string_view pattern, const T&... values) {
    Write(Level::Warning, tag, Format(pattern, values...));
}
template <class... T>
void Error(std::string_view tag, std::string_view pattern, const T&... values) {
    Write(Level::Error, tag, Format(pattern, values...));
}

} // namespace log
} // namespace engine
