/*
 * Sends each line to the standard error stream and to the registered listeners. One mutex guards
 * the list and the threshold and stays held while listeners run, so a listener must not log, nor
 * make or destroy a Listener, from within its call.
 */
#include "engine/base/Log.h"

#include "engine/base/LogListener.h"

#include <cstdio>
#include <mutex>

namespace engine {

namespace log {
namespace {
std::mutex lock;
std::vector<const Listener*> listeners;
Level shown = Level::Info;
} // namespace

std::string Plain(std::string_view line) {
    std::string plain;
    for (std::size_t i = 0; i < line.size(); ++i) {
        const std::string_view rest = line.substr(i);
        const std::size_t end = rest.find('>');
        // In "<Color=#FF3300>hi</Color>" each mark is jumped to its ">", which the loop's own step
        // then passes, leaving "hi". A mark that never closes stays as text.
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
        // Indexed by the level, so the order must follow the enum.
        static constexpr const char* kNames[] = {"info", "warning", "error"};
        std::fprintf(stderr, "%s: %s\n", kNames[static_cast<int>(level)], Plain(line.text).c_str());
    }
    for (const Listener* const listener : listeners) {
        listener->hear_(line);
    }
}

Listener::Listener(std::function<void(const Line&)> hear) : hear_(std::move(hear)) {
    const std::lock_guard guard(lock);
    listeners.push_back(this);
}

// Waits for a line that another thread is handing out, so `hear_` isn't destroyed during a call.
Listener::~Listener() {
    const std::lock_guard guard(lock);
    std::erase(listeners, this);
}

void SetShown(Level level) {
    const std::lock_guard guard(lock);
    shown = level;
}

} // namespace log
} // namespace engine
