#pragma once

#include "engine/base/Log.h"

#include <functional>

namespace engine::log {

// Hears every line for as long as it lives, beside any other listener. It also hears lines of worker threads, under the
// log's lock, and must not write to the log itself.
class Listener {
public:
    explicit Listener(std::function<void(const Line&)> hear);
    ~Listener();

    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;

private:
    friend void WriteLine(Level level, std::string_view line);

    std::function<void(const Line&)> hear_;
};

} // namespace engine::log
