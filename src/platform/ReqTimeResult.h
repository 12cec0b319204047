#pragma once

#include "core/Common.h"

namespace cafe {

// What someone who should know the time answers.
struct ReqTimeResult {
    int code = 1; // 0: he knows it
    std::string msg;
    std::int64_t reqTime = 0; // unix seconds
    std::string url;          // who he is
};

// Asks one of them. He answers once, on the main thread.
using TimeSource = std::function<void(Callback<const ReqTimeResult&>)>;

} // namespace cafe
