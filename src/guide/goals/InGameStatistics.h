#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// How the player plays. It travels with his saves.
struct InGameStatistics final : BaseUserData<InGameStatistics> {
    float onLineTimeTotal = 0; // real seconds
    // Members, by where they came from.
    std::int64_t pickVipInHall = 0;
    std::int64_t claimVipBySpCus = 0;
    std::int64_t claimVipByESportsMatch = 0;
    std::int64_t watchAdsCount = 0;   // films that have closed, seen or not
    std::int64_t receptionCusNum = 0; // guests who have come

    RECORD(InGameStatistics, onLineTimeTotal, pickVipInHall, claimVipBySpCus, claimVipByESportsMatch, watchAdsCount,
           receptionCusNum)
};

} // namespace cafe
