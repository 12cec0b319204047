#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "viproom/stick/StickGameModel.h"

namespace cafe {

// A pillar on the way, with the middle that counts double, and perhaps with a coin.
class StickGamePillar final : public GameBase {
public:
    void Init(const StickGameModel::Pillar& pillar);
    void Rise(); // out of the mist

    void PickUpCoins();
    void PlayCrit(); // the stick has met the middle

    Vec2 CenterPos() const { return m_Center->WorldPosition(); }

private:
    Ref<engine::Node> m_Center, m_PillarCenter; // the middle of the top, and its mark
    Ref<engine::Animator> m_CirtEffect;
    Ref<engine::Animator> coins_;

    FIELDS(StickGamePillar, GameBase, m_Center, m_PillarCenter, m_CirtEffect)
};

} // namespace cafe
