/*
 * Draws one box of the model and follows it through listeners: a change of x moves the node,
 * hasFixed sends the rod away, and a landing with this box's index sets off the press, the light,
 * the sound and the coins. Init connects all this, and nothing here writes to the model. One
 * listener holds a reference to the box, so the box must keep its address while that listener
 * lives.
 */
#include "viproom/jumping/JumpingGameBox.h"

#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "viproom/games/MiniGameFactory.h"
#include "viproom/jumping/JumpingGameController.h"

namespace cafe {

COMPONENT(JumpingGameBox);

using Box = JumpingGameModel::Box;

void JumpingGameBox::Init(Box& box, float outside) {
    constexpr std::array kCases{Color::Hex(0xffffff), Color::Hex(0xffc9d8), Color::Hex(0xc9ecff), Color::Hex(0xfff0b8),
                                Color::Hex(0xd3f5cf)};
    outside_ = outside;
    m_Case->SetColor(kCases[static_cast<std::size_t>(box.index) % kCases.size()]);
    if (box.hasCoin) {
        coins_ = MiniGameFactory::CreateCoins(*m_CoinParent);
    }
    // The height goes in first, because SlideTo changes x and keeps the y it finds.
    GetNode().SetAnchored({0, box.y});
    SlideTo(box.x.Value(), box.boxIsLeft);
    box.x.onValueChanged.Add(this, [this, &box] { SlideTo(box.x.Value(), box.boxIsLeft); });
    box.hasFixed.onValueChanged.Add(this, [this, isLeft = box.boxIsLeft] { SetFix(isLeft); });
    JumpingGameController::Instance().GetModel().onPlayerLanding.Add(
        this, [this, index = box.index](const JumpingGameModel::PlayerLandingInfo& landing) {
            if (landing.boxIndex == index) {
                OnLanding(landing.isCrit);
            }
        });
}

// In a wide window it hurries in from the edge, so that it is at a phone's edge when it would be on a phone.
void JumpingGameBox::SlideTo(float x, bool boxIsLeft) {
    // With outside_ at 320, a box from the left at x = -170 has way 0 and is drawn at -490; at x =
    // -120 way is 50 and it is drawn at -280; from x = -70 on it is drawn at x itself.
    constexpr float kHurries = 100;
    const float way = boxIsLeft ? x + Box::width : JumpingGameModel::kMapWidth - x;
    const float ahead = outside_ * std::max(0.0F, 1 - way / kHurries);
    GetNode().SetAnchored({boxIsLeft ? x - ahead : x + ahead, GetNode().Anchored().y});
}

void JumpingGameBox::SetFix(bool boxIsLeft) {
    constexpr float kAway = 2 * JumpingGameModel::kMapWidth, kSeconds = 0.8F;
    engine::MoveBy(m_PullRod, {boxIsLeft ? -kAway : kAway, 0}, kSeconds).Eased(engine::Ease::InQuad);
}

void JumpingGameBox::OnLanding(bool isCrit) {
    constexpr Vec3 kPressed{1, 0.92F, 1};
    GetNode().SetScale(kPressed);
    engine::ScaleTo(GetNode(), 1, 0.25F).Eased(engine::Ease::OutBack);
    m_PC->Play("JumpingGame_Monitor_TurnOn");
    MAudioManager::Instance().PlaySound(isCrit ? "SoundEffect_MiniGames_Perfect" : "SoundEffect_MiniGames_Land");
    if (isCrit) {
        constexpr Vec2 kBelowFeet{0, -60};
        MiniGameFactory::CreateJumpingGamePrefect(GetNode())->GetNode().SetAnchored(kBelowFeet);
    }
    if (coins_) {
        MiniGameFactory::PickUpCoins(*coins_);
    }
}

} // namespace cafe
