/*
 * Moves the player's figure and plays his animations, sounds and floating scores. MoveTo ends only
 * when he has arrived, so a caller that awaits it can judge the landing afterwards.
 */
#include "viproom/stick/StickGamePlayer.h"

#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

COMPONENT(StickGamePlayer);

engine::Routine StickGamePlayer::MoveTo(float posFromStart) {
    constexpr float kSeconds = 1;
    m_Animator->Play("StickGame_Character_Move");
    // His height is kept; only the place along the way changes.
    const Vec2 place{posFromStart, GetNode().Position().y};
    co_await engine::EndOf(engine::MoveTo(this, place, kSeconds).Eased(engine::Ease::Linear));
    m_Animator->Play("StickGame_Character_Idle");
}

void StickGamePlayer::PlayFail() {
    m_Animator->Play("StickGame_Character_Fall");
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Fall");
}

void StickGamePlayer::ShowScore(int points) {
    MiniGameFactory::CreateFloatScore(*m_PlaceScoreFloat, Format("+{}", points));
}

} // namespace cafe
