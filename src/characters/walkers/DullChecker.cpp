/*
 * Measures how long a node stays within 0.01 units of the place last noted, and calls onDull when
 * that reaches dullTime_.
 */
#include "characters/walkers/DullChecker.h"

#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

COMPONENT(DullChecker);

void DullChecker::Step() {
    constexpr float kMoved = 0.01F;
    // Slow creeping adds up, since lastPos_ changes only here.
    if (const Vec2 place = GetNode().WorldPosition(); (place - lastPos_).Length() >= kMoved) {
        lastPos_ = place;
        timer_ = 0;
    }
    timer_ += engine::Clock::Get().Delta();
    if (timer_ >= dullTime_ && !std::exchange(isDullTarget_, true)) {
        onDull();
    }
}

} // namespace cafe
