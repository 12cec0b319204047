/*
 * Turns presses and drags into parameters of the trophy's animator while the ceremony runs.
 * PlayAnim resets them and shows the trophy, and a press after the awards have appeared ends it.
 * Input is heard while this is shown, but ignored outside the ceremony.
 */
#include "moba/results/MOBATrophyResult.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "ui/InputManager.h"

namespace cafe {

COMPONENT(MOBATrophyResult);

void MOBATrophyResult::SetAnim(const engine::Picture* trophyIcon, const std::vector<DefaultGoods>& goods) {
    m_TrophyIcon->SetPicture(trophyIcon);
    m_Goods->SetGoods(goods);
}

void MOBATrophyResult::PlayAnim(Callback<bool> onComplete) {
    onComplete_ = std::move(onComplete);
    m_IsAnimStart = true;
    m_TrophyAnimator->SetBool("IsHold", false);
    m_TrophyAnimator->SetBool("ShowAwards", false);
    m_TrophyAnimator->SetFloat("DragVertical", 0);
    m_TrophyAnimator->GetNode().SetActive(true);
}

void MOBATrophyResult::FinishPlay() {
    m_IsAnimStart = false;
    // Taken out of the member first, so that the callback may start another ceremony without
    // overwriting itself while it runs.
    const Callback<bool> onComplete = std::exchange(onComplete_, {});
    m_TrophyAnimator->GetNode().SetActive(false);
    onComplete(false);
}

// ---- the finger

void MOBATrophyResult::Shown() {
    GameBase::Shown();
    InputManager::Instance().onPress.Add(this, &MOBATrophyResult::OnPress);
    InputManager::Instance().onDragUpdate.Add(this, &MOBATrophyResult::OnDrag);
}

void MOBATrophyResult::Hidden() {
    InputManager::Instance().onPress.RemoveOwner(this);
    InputManager::Instance().onDragUpdate.RemoveOwner(this);
    GameBase::Hidden();
}

void MOBATrophyResult::OnPress(bool isDown) {
    if (!m_IsAnimStart) {
        return;
    }
    if (isDown && m_TrophyAnimator->GetBool("ShowAwards")) {
        FinishPlay();
        return;
    }
    m_TrophyAnimator->SetBool("IsHold", isDown);
    m_TrophyAnimator->SetFloat("DragVertical", 0);
}

void MOBATrophyResult::OnDrag(Vec2 way) {
    if (!m_IsAnimStart) {
        return;
    }
    m_TrophyAnimator->SetFloat("DragVertical", way.y);
    if (m_TrophyAnimator->IsPlaying("Lift")) {
        // Half of the 330 pixels puts the animation at 0.5. Dragging down stays at 0, and going
        // further up stops at 0.999, just short of the end.
        m_TrophyAnimator->PlayAll(std::clamp(way.y / kLift, 0.0F, 0.999F)); // the cup stays under the finger
    }
}

} // namespace cafe
