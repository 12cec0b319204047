/*
 * Shows one pillar from the model's numbers. Init places it and must run before Rise, which takes
 * the current position as its goal, and before PickUpCoins, which needs the coins made there.
 */
#include "viproom/stick/StickGamePillar.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

COMPONENT(StickGamePillar);

void StickGamePillar::Init(const StickGameModel::Pillar& pillar) {
    GetNode().SetPosition(Vec2{pillar.posFromStart, 0});
    GetNode().SetWidth(pillar.width);
    // The offset is cut from both sides: 200 wide with 60 each leaves a mark of 80.
    m_PillarCenter->SetWidth(pillar.width - 2 * pillar.offsetLeftRight);
    if (pillar.hasCoin) {
        constexpr Vec2 kAbove{0, 32};
        coins_ = MiniGameFactory::CreateCoins(*m_Center);
        coins_->GetNode().SetPosition(kAbove);
    }
}

void StickGamePillar::Rise() {
    constexpr float kSeconds = 0.4F;
    const Vec2 place = GetNode().Position();
    GetNode().SetPosition(place - Vec2{0, GetNode().Size().y});
    engine::MoveTo(this, place, kSeconds).Eased(engine::Ease::OutBack);
}

void StickGamePillar::PickUpCoins() {
    // Pillars without a coin have none to pick up.
    if (coins_) {
        MiniGameFactory::PickUpCoins(*coins_);
    }
}

void StickGamePillar::PlayCrit() {
    m_CirtEffect->Play("StickGame_Crit");
}

} // namespace cafe
