/*
 * Turns the model's scroll height into a downward shift of the map and a position in the
 * background's animation, gliding from the old height to the new one.
 */
#include "viproom/jumping/JumpingGameMap.h"

#include "engine/templates/ComponentType.h"
#include "viproom/jumping/JumpingGameController.h"

namespace cafe {

COMPONENT(JumpingGameMap);

void JumpingGameMap::Created() {
    JumpingGameController::Instance().GetModel().mapScrollHeight.onValueChanged.Add(this, &JumpingGameMap::Scroll);
}

void JumpingGameMap::Scroll() {
    constexpr float kSeconds = 0.5F;
    // A new storey may come during a scroll; the next tween starts at shown_, so the map doesn't
    // leap.
    engine::KillTweens(scroll_);
    scroll_ = engine::Animate(this, shown_, JumpingGameController::Instance().GetModel().mapScrollHeight.Value(),
                              kSeconds, &JumpingGameMap::Show);
}

void JumpingGameMap::Show(float height) {
    constexpr float kSkyHeight = 4000;
    shown_ = height;
    m_Map->SetAnchored({m_Map->Anchored().x, -height});
    m_MapBackground->Play("Jumping_Climb", 0, height / kSkyHeight);
}

} // namespace cafe
