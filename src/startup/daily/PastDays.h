#pragma once

#include "core/Common.h"

namespace cafe {

// The days that the player has had, each known by its midnight. A clock that was set back can't bring them again. They
// are kept as stretches, because one start with a clock years ahead mustn't use up the years between.
class PastDays {
public:
    static constexpr std::int64_t kDay = 86'400;
    // A clock that moves by less than this stays in its stretch.
    static constexpr std::int64_t kLongestGap = 4 * kDay;

    void Add(std::int64_t midnight);
    bool Contains(std::int64_t midnight) const;

private:
    struct Stretch {
        std::int64_t first = 0, last = 0;

        RECORD(Stretch, first, last)
    };
    std::vector<Stretch> stretches; // in the order in which they began

    RECORD(PastDays, stretches)
};

} // namespace cafe
