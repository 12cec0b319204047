/*
 * Works out shifts from the clock and a name alone, so nothing is stored or updated.
 */
#include "game/hall/Shift.h"

#include "engine/anim/AnimationName.h"
#include "engine/time/Clock.h"
#include "game/Book.h"

#include <cmath>

namespace cafe {

Shift Shift::Of(std::string_view who) {
    constexpr double kWork = 60, kRest = 20;
    const double start = engine::AnimationName::Hash(who) % 60;
    // With a start of 30 and a clock at 45 the time is 75: resting, 15 of 20 seconds passed, 5
    // left, part 0.75.
    const double time = std::fmod(engine::Clock::Get().Now() + start, kWork + kRest);
    const bool works = time < kWork;
    const double length = works ? kWork : kRest, passed = works ? time : time - kWork;
    return {works, static_cast<int>(std::ceil(length - passed)), static_cast<float>(passed / length)};
}

int HelpOf(std::string_view who) {
    return Shift::Of(who).isWorking ? Book::Get().Level(who) : 0;
}

} // namespace cafe
