/*
 * Glides the way and its two background animations to a new place. Show stores each value it gets,
 * so that the next scroll starts from what is on the screen.
 */
#include "viproom/stick/StickGameMap.h"

#include "engine/anim/Tween.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(StickGameMap);

void StickGameMap::ScrollTo(float mapPos) {
    constexpr float kSeconds = 0.5F;
    engine::Animate(this, mapPos_, mapPos, kSeconds, &StickGameMap::Show).Eased(engine::Ease::Linear);
}

void StickGameMap::Show(float mapPos) {
    mapPos_ = mapPos;
    // Minus, as the way moves left while the player goes right.
    m_Map->SetAnchored({-mapPos, 0});
    m_Background1->Play("StickGame_Parallax1", 0, mapPos * 0.0001F);
    m_Background1->Play("StickGame_Parallax2", "Parallax2", mapPos * 0.00012F);
}

} // namespace cafe
