/*
 * Plays an announcement as one routine: Play sets the words and starts Announce, which animates
 * the board, waits for a tap, reports its three states in order and hides the board.
 */
#include "moba/qte/MOBAEventQTEStartView.h"

#include "core/MAudioManager.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAFactory.h"

namespace cafe {

COMPONENT(MOBAEventQTEStartView);

void MOBAEventQTEStartView::Play(MOBARuneEnum runeType, Callback<AnimState> onChangeState) {
    // The flag is set and tested in one step; only Hide clears it.
    if (std::exchange(m_IsPlaying, true)) {
        return;
    }
    m_OnChangeState = std::move(onChangeState);
    m_Words->SetPicture(MOBAFactory::GetQTEWords(runeType));
    m_Words2->SetText(MOBAFactory::GetQTEWords2(runeType));
    // Hide doesn't stop the routine, so an earlier one may still be waiting. It would report to
    // the new callback.
    if (announcement_) {
        announcement_->Stop();
    }
    announcement_ = StartRoutine(Announce());
}

engine::Routine MOBAEventQTEStartView::Announce() {
    m_HandleView->SetActive(true);
    co_await engine::Seconds(0.2F);
    m_Animator->Play("MOBA_QTEevent_Idle");
    co_await engine::Seconds(0.2F);
    m_Animator->Play("MOBA_QTEevent_Start");
    MAudioManager::Instance().PlaySound("SoundEffect_MOBA_QTEevent_Enter");
    co_await engine::Seconds(2);
    m_OnChangeState(AnimState::ReadyToTurn);
    co_await engine::Seconds(1);
    m_Animator->Play("MOBA_QTEevent_WordLoop");
    co_await engine::Until([] { return engine::Input::Get().IsDown() || engine::Input::Get().WentDown(); });
    m_OnChangeState(AnimState::EnterQTE);
    // Keeps the frame of the tap apart from the one in which the game begins.
    co_await engine::NextFrame{};
    m_OnChangeState(AnimState::CountdownFinish);
    Hide();
}

void MOBAEventQTEStartView::SetBorad(const engine::Picture* illustration) {
    if (illustration != nullptr) {
        m_Illustraction->SetPicture(illustration);
    }
}

void MOBAEventQTEStartView::Hide() {
    m_IsPlaying = false;
    m_HandleView->SetActive(false);
}

} // namespace cafe
