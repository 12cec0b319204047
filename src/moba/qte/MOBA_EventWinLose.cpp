/*
 * Plays the result of a quick game as a routine: the entrance, a wait for the tap, then the
 * closing animation. Taps reach it through two flags, and the caller hears of the tap first and of
 * the end later.
 */
#include "moba/qte/MOBA_EventWinLose.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAFactory.h"
#include "ui/InputManager.h"

namespace cafe {

COMPONENT(MOBA_EventWinLose);

void MOBA_EventWinLose::PlayResultAnim(bool isWin, MOBARuneEnum runeType, Callback<AnimState> onStateChanged) {
    onStateChanged_ = std::move(onStateChanged);
    m_IsWin = isWin;
    // Cleared before the routine starts, so that a tap on an earlier result doesn't count for this
    // one.
    m_HasClick = m_IsReadyToClick = false;
    m_Text->SetText(MOBAFactory::GetQTEWords3(runeType, isWin));
    m_Animaotr->Play("MOBA_EventWinLose_Idle");
    m_Animaotr->SetBool(isWin ? "Win" : "Lose", true);
    StartRoutine(ShowResult());
}

engine::Routine MOBA_EventWinLose::ShowResult() {
    co_await engine::Seconds(1);
    m_IsReadyToClick = true;
    co_await engine::Until([this] { return m_HasClick; });
    onStateChanged_(AnimState::MakeSure);
    MAudioManager::Instance().PlaySound(m_IsWin ? "SoundEffect_MiniGames_Victory" : "SoundEffect_GameFail");
    m_Animaotr->SetBool(m_IsWin ? "Winpress" : "Losepress", true);
    co_await engine::Seconds(m_IsWin ? 4.0F : 1.0F);
    onStateChanged_(AnimState::Complete);
}

void MOBA_EventWinLose::Shown() {
    InputManager::Instance().onClick.Add(this, &MOBA_EventWinLose::OnTap);
}
void MOBA_EventWinLose::Hidden() {
    InputManager::Instance().onClick.Remove({this, &MOBA_EventWinLose::OnTap});
}

void MOBA_EventWinLose::OnTap() {
    // A tap in the first second is dropped, and one that counted stays until the next result.
    m_HasClick = m_HasClick || m_IsReadyToClick;
}

} // namespace cafe
