#pragma once

#include "core/Common.h"

namespace cafe {

// The device's clock, in unix seconds. When somebody has set it back between two runs, the café goes on from where it
// was; else all who rest would do so until the clock has caught up, and nothing would arrive.
struct DeviceClock {
    static std::int64_t Now();
    // May the café have come to this moment already? What files say of the time may be damaged, or noted under a clock
    // that was wrong. Too far ahead of the device nothing of it counts.
    static bool IsBelievable(std::int64_t moment);
    // No later run begins before this moment of the game. To be told now and then, and at the end.
    static void Remember(std::int64_t now);
};

} // namespace cafe
