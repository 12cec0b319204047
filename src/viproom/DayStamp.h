#pragma once

#include "core/TimeHelper.h"
#include "startup/daily/PastDays.h"

namespace cafe {

// Is the day over that ends with this midnight? One far ahead was noted under a wrong clock, and nobody waits for it.
inline bool IsDayOver(std::int64_t midnight) {
    return midnight < TimeHelper::GetServerTime_Now() ||
           midnight > TimeHelper::GetServerTime_Next24() + PastDays::kLongestGap;
}

} // namespace cafe
