#pragma once

#include <fmt/core.h>

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Puts the values into the pattern's "{}", one after the other. The compiler checks that they match.
template <class... T>
std::string Format(fmt::format_string<const T&...> pattern, const T&... values) {
    return fmt::vformat(pattern, fmt::make_format_args(values...));
}

namespace log {

enum class Level { Info, Warning, Error };

struct Line {
    Level level;
    std::string text; // "[tag] what happened"
};

// Every line goes to the standard error stream and to each Listener. Safe on any thread.
void Write(Level level, std::string_view tag, std::string_view text);
// A line that has its form already, perhaps with colours: "<Color=#FF3300>[pop] nothing to show</Color>".
void WriteLine(Level level, std::string_view line);
// The line without its colour marks.
std::string Plain(std::string_view line);
// The quietest level that still reaches the standard error stream; listeners hear all.
void SetShown(Level level);

template <class... T>
void Info(std::string_view tag, fmt::format_string<const T&...> pattern, const T&... values) {
    Write(Level::Info, tag, Format<T...>(pattern, values...));
}
template <class... T>
void Warning(std::string_view tag, fmt::format_string<const T&...> pattern, const T&... values) {
    Write(Level::Warning, tag, Format<T...>(pattern, values...));
}
template <class... T>
void Error(std::string_view tag, fmt::format_string<const T&...> pattern, const T&... values) {
    Write(Level::Error, tag, Format<T...>(pattern, values...));
}

} // namespace log
} // namespace engine
