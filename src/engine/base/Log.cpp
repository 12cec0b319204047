#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>

namespace engine {

namespace log {
namespace {
std::mutex lock;
std::function<void(const Line&)> listener;
Level shown = Level::Info;
} // namespace

std::string Plain(std::string_view line) {
    std::string plain;
    for (std::size_t i = 0; i < line.size(); ++i) {
        const std::string_view rest = line.substr(i);
        const std::size_t end = rest.find('>');
        if (end != std::string_view::npos && (rest.starts_with("<Color=") || rest.starts_with("</Color>"))) {
            i += end;
        } else {
            plain += line[i];
        }
    }
    return plain;
}

void Write(Level level, std::string_view tag, std::string_view text) {
    WriteLine(level, Format("[{}] {}", tag, text));
}

void WriteLine(Level level, std::string_view text) {
    const Line line{level, std::string(text)};
    const std::lock_guard guard(lock);
    if (level >= shown) {
        static constexpr const char* kNames[] = {"info", "warning", "error"};
        std::fprintf(stderr, "%s: %s\n", kNames[static_cast<int>(level)], Plain(line.text).c_str());
    }
    if (listener) {
        listener(line);
    }
}

void SetSink(std::function<void(const Line&)> sink) {
    const std::lock_guard guard(lock);
    listener = std::move(sink);
}

void SetShown(Level level) {
    const std::lock_guard guard(lock);
    shown = level;
}

} // namespace log
} // namespace engine
