#pragma once

#include "core/Common.h"

namespace cafe {

// The device's clock, in unix seconds. When somebody has set it back between two runs, the café goes on from where it
// was; else all who rest would do so until the clock has caught up, and nothing would arrive.
struct DeviceClock {
    static std::int64_t Now();
    // No later run begins before this moment of the game. To be told now and then, and at the end.
    static void Remember(std::int64_t now);
};

} // namespace cafe
