#include "engine/time/SleepWatch.h"

#include <ctime>
#include <utility>

namespace engine {

bool SleepWatch::HasSlept() {
#ifdef CLOCK_BOOTTIME
    const auto seconds = [](clockid_t clock) {
        timespec now{};
        clock_gettime(clock, &now);
        return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
    };
    return HasSlept(seconds(CLOCK_BOOTTIME), seconds(CLOCK_MONOTONIC));
#else
    return false; // systems without it tell by themselves what a renderer has lost
#endif
}

bool SleepWatch::HasSlept(double always, double awake) {
    const double asleep = always - awake;
    return asleep - std::exchange(asleep_, asleep).value_or(asleep) > 1;
}

} // namespace engine
