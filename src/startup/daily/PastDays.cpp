#include "startup/daily/PastDays.h"

#include <algorithm>

namespace cafe {

void PastDays::Add(std::int64_t midnight) {
    constexpr std::size_t kMostStretches = 32;
    for (Stretch& stretch : stretches) {
        if (stretch.first <= midnight && midnight - kLongestGap <= stretch.last) {
            stretch.last = std::max(stretch.last, midnight);
            return;
        }
    }
    if (stretches.size() >= kMostStretches) {
        stretches.erase(stretches.begin());
    }
    stretches.push_back({midnight, midnight});
}

// Summer time and journeys move a midnight by some hours. It still ends the same day.
bool PastDays::Contains(std::int64_t midnight) const {
    return std::ranges::any_of(stretches, [&](const Stretch& stretch) {
        return stretch.first < midnight + kDay / 2 && midnight - kDay / 2 < stretch.last;
    });
}

} // namespace cafe
