#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/draw/SortingGroup.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "platform/consent/UserPermission.h"
#include "platform/login/UserInfo.h"

namespace cafe {

// The title: a flash, and then a line to tap on for who has played before, or ways to log in for who is new.
class StartAnimPlayer final : public GameBase {
public:
    enum class State { Null, Start, Idle };

    void Play();
    void Play(State state);

    // A tap that means: let me in.
    Callback<LoginType> onComplete;
    // Such a tap counts now.
    bool CanLogin() const;

    void Shown() override;
    void Hidden() override;
    void Step() override;

    // For the buttons.
    void Btn_Login(LoginType type);

private:
    void WhiteScreen();
    void ShowEnterText();
    void HideEnterText();
    void OnClickScreen();
    void Complete(LoginType type);

    Ref<engine::Button> m_ClickRange; // covers the title
    Ref<engine::Text> m_EnterGameText;
    Ref<engine::Node> m_EnterGameTextAnimation; // may have an animator; hidden until the text appears
    float m_NeedWaitTime = 1;                   // seconds before a tap on the screen counts
    Ref<cafe::UserPermission> m_UserPermission;
    Ref<engine::Image> m_WhiteImg;
    Ref<engine::AlphaGroup> m_LoginBtnCanvasGroup;
    Ref<engine::Node> m_AppleLoginBtn, m_WxLoginBtn;

    double m_OpenWindowTime = 0; // since when it plays
    bool m_AnimationIsIdle = false;
    bool canBtnLogin = false;

    FIELDS(StartAnimPlayer, GameBase, m_ClickRange, m_EnterGameText, m_EnterGameTextAnimation, m_NeedWaitTime,
           m_UserPermission, m_WhiteImg, m_LoginBtnCanvasGroup, m_AppleLoginBtn, m_WxLoginBtn, Btn_Login)
};

} // namespace cafe
