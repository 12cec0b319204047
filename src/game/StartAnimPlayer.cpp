/*
 * Plays the title and lets the player in. After the white flash, Play(State) notes the time and
 * hides the text; a second later ShowEnterText() offers a line to tap or the login buttons,
 * depending on whether there is saved data. Taps on the screen and Return go through
 * OnClickScreen(), the buttons through Btn_Login(), and both end in Complete(), which passes the
 * login type to onComplete.
 */
#include "game/StartAnimPlayer.h"

#include "core/LLog.h"
#include "engine/anim/Moves.h"
#include "engine/draw/DrawOrder.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "platform/DelayCallAction.h"
#include "platform/Platform.h"
#include "platform/login/AppLogin.h"
#include "platform/login/WeChatAppAdapter.h"
#include "startup/GameDataManager.h"

namespace cafe {

using engine::Clock;
using engine::Ease;
using engine::FadeTo;
using engine::Graphic;

COMPONENT(StartAnimPlayer);

void StartAnimPlayer::Shown() {
    GameBase::Shown();
    // Paired with the removal in Hidden(), so that showing the title again doesn't make one tap
    // count twice.
    m_ClickRange->onClick.Add(this, &StartAnimPlayer::OnClickScreen);
}
void StartAnimPlayer::Hidden() {
    GameBase::Hidden();
    if (m_ClickRange) { // not when all of this ends
        m_ClickRange->onClick.Remove(this, &StartAnimPlayer::OnClickScreen);
    }
}

// Return is as good as a tap in the middle of the screen.
void StartAnimPlayer::Step() {
    GameBase::Step();
    const auto isReturn = [](const engine::Input::Key& key) { return key.kind == engine::Input::Key::Kind::Enter; };
    if (!std::ranges::any_of(engine::Input::Get().Keys(), isReturn) || !engine::Touch::Get().IsEnabled()) {
        return;
    }
    // Return may do only what a finger could. If the frontmost graphic at the centre leads to
    // another touch target, something covers the title and the key is ignored.
    const engine::Graphic* const front = engine::DrawOrder::Get().Pick(m_ClickRange->GetNode().WorldRect().Center());
    if (front != nullptr && engine::Touch::FindTarget(front->GetNode()) == m_ClickRange.Get()) {
        OnClickScreen();
    }
}

void StartAnimPlayer::Play() {
    GetNode().SetActive(true);
    WhiteScreen();
}

void StartAnimPlayer::WhiteScreen() {
    m_WhiteImg->GetNode().SetActive(true);
    // The title's own waiting starts only when the flash has faded, 1.5 seconds later.
    FadeTo(Ref<Graphic>(m_WhiteImg), 0, 1.5F).OnDone(this, [this] {
        m_WhiteImg->GetNode().SetActive(false);
        Play(State::Start);
    });
}

void StartAnimPlayer::Play(State state) {
    // CanLogin() measures its wait from here.
    m_OpenWindowTime = Clock::Get().Now();
    HideEnterText();
    DelayCallAction::DelayStart(1, {this, [this] {
                                        m_AnimationIsIdle = true;
                                        ShowEnterText();
                                    }});
    if (state == State::Start && m_UserPermission) {
        m_UserPermission->Show();
    }
}

void StartAnimPlayer::HideEnterText() {
    if (m_EnterGameText) {
        m_EnterGameText->SetAlpha(0);
    }
}

void StartAnimPlayer::ShowEnterText() {
    const bool isKnown = GameDataManager::HasData();
    m_LoginBtnCanvasGroup->GetNode().SetActive(!isKnown);
    m_EnterGameTextAnimation->SetActive(isKnown);
    m_ClickRange->GetNode().SetActive(true);
    if (isKnown) {
        if (m_EnterGameText) {
            FadeTo(Ref<Graphic>(m_EnterGameText), 1, 1).Eased(Ease::Linear).ThereAndBack(engine::kEndless);
        }
        // The animator is optional, and is asked to play only while it is live.
        auto* const animator = m_EnterGameTextAnimation->Get<engine::Animator>();
        if (animator != nullptr && animator->IsLive()) {
            animator->Play("GameStartWord_Active");
        }
    } else {
        FadeTo(m_LoginBtnCanvasGroup, 1, 0.4F).Eased(Ease::Linear);
        m_AppleLoginBtn->SetActive(Platform::IsiOS);
        m_WxLoginBtn->SetActive(WeChatAppAdapter::Instance().isInit()); // no button that can only fail
    }
    // As long as the buttons take to fade in, so they count once they are fully visible.
    DelayCallAction::DelayStart(0.4F, {this, [this] { canBtnLogin = true; }});
}

// ---- taps

bool StartAnimPlayer::CanLogin() const {
    // All three must hold. With the default wait of 1, the last to come is canBtnLogin, at about 1
    // + 0.4 seconds after Play(State).
    return canBtnLogin && m_AnimationIsIdle && Clock::Get().IsOver(m_OpenWindowTime + m_NeedWaitTime);
}

void StartAnimPlayer::Btn_Login(LoginType type) {
    // Buttons skip the other two checks of CanLogin(), as this flag is set last.
    if (!canBtnLogin) {
        Log::i("== 还不能点击登录");
        return;
    }
    Complete(type);
    Log::i(Format("== 点击登录:{}", engine::EnumName(type)));
}

// Whoever has logged in before does so in the same way.
void StartAnimPlayer::OnClickScreen() {
    if (CanLogin()) {
        const UserInfo* const user = AppLogin::userInfo();
        // No user, or a Logintype of 0, means no earlier way is known, and the player enters as a
        // guest.
        const bool hasWay = user != nullptr && user->Logintype != 0;
        Complete(hasWay ? static_cast<LoginType>(user->Logintype) : LoginType::Guest);
    }
}

void StartAnimPlayer::Complete(LoginType type) {
    // The permission is optional; where there is one, it is hidden before onComplete takes over.
    if (m_UserPermission) {
        m_UserPermission->Hide();
    }
    onComplete(type);
}

} // namespace cafe
