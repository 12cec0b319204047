#pragma once

#include "core/Common.h"
#include "engine/base/Log.h"

#include <chrono>

namespace cafe {

// Says in the log how long the block took in which it stands: `const LogMilliseconds time("==OpenView total: ");`
class LogMilliseconds {
public:
    explicit LogMilliseconds(std::string text) : text_(std::move(text)) {}
    ~LogMilliseconds() {
        const auto passed = std::chrono::steady_clock::now() - start_;
        const auto milliseconds = std::chrono::duration_cast<std::chrono::milliseconds>(passed).count();
        engine::log::WriteLine(engine::log::Level::Info, Format("{}{} ms", text_, milliseconds));
    }
    LogMilliseconds(const LogMilliseconds&) = delete;
    LogMilliseconds& operator=(const LogMilliseconds&) = delete;

private:
    std::string text_;
    std::chrono::steady_clock::time_point start_ = std::chrono::steady_clock::now();
};

} // namespace cafe
