/*
 * Animates the stick in its two stages. Grow takes the whole length, not an addition, and lasts as
 * long as one tick of the controller, so growth looks even.
 */
#include "viproom/stick/StickGameStick.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(StickGameStick);

void StickGameStick::Grow(float length) {
    constexpr float kSeconds = 0.05F; // until it grows again
    engine::SizeTo(this, {GetNode().Size().x, length}, kSeconds).Eased(engine::Ease::Linear);
}

void StickGameStick::Fall() {
    constexpr float kSeconds = 0.5F;
    engine::RotateTo(this, -90, kSeconds).Eased(engine::Ease::Linear);
}

} // namespace cafe
