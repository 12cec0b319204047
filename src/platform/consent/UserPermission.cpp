/*
 * Leads the player from buttons to the agreements and to the notice for minors, and pulses the
 * line on the start screen. Both agreement components go through AgreementPages, which hands the
 * choice of page to the free function Show; NonageRequest opens its own address directly.
 * UserPermission keeps its state in m_RunFlag and m_Timer: its Show and Hide set them, and Step
 * reads them to colour the text.
 */
#include "platform/consent/UserPermission.h"

#include "core/LLog.h"
#include "engine/time/Clock.h"
#include "platform/VexSDK.h"
#include "platform/consent/AuthenticationAsset.h"
#include "platform/consent/Authentication_Flow.h"
#include "platform/consent/Pop_AgeTip.h"

#include <cmath>

namespace cafe {

COMPONENT(UserPermission);
COMPONENT(UserPermissionRequest);
COMPONENT(NonageRequest);

namespace {

// Tries three sources in turn: the address given, the one that fromSettings reads, then the pop-up
// named by ownWords. ShowTerms(""), for example, asks GetTermsUrl, and if that is empty too, opens
// "Pop_Terms". When the settings can't be read it stops with an error and doesn't try the pop-up.
void Show(std::string url, const std::string& (AuthenticationAsset::*fromSettings)() const, const char* ownWords) {
    if (url.empty()) {
        const auto asset = AuthenticationAsset::GetConfig();
        if (!asset) {
            Log::e("AuthenticationAsset 配置文件错误");
            return;
        }
        url = ((*asset).*fromSettings)();
    }
    if (!url.empty()) {
        VexSDK::Instance().ShowWeb(url);
    } else if (Authentication_Flow::CheckInit()) {
        Pop_AgeTip::Open(ownWords, Authentication_Flow::RootTransform());
    }
}

} // namespace

void AgreementPages::ShowTerms(const std::string& url) {
    Log::i("点击 用户协议 按钮");
    cafe::Show(url, &AuthenticationAsset::GetTermsUrl, "Pop_Terms");
}
void AgreementPages::ShowPrivacy(const std::string& url) {
    Log::i("点击 隐私政策 按钮");
    cafe::Show(url, &AuthenticationAsset::GetPrivacyUrl, "Pop_Privacy");
}

void UserPermission::Created() {
    TranslateBelow(GetNode());
    m_Button1->onClick.Add(this, &UserPermission::OnClickButton1);
    m_Button2->onClick.Add(this, &UserPermission::OnClickButton2);
    constexpr float kDimmest = 0.7F; // a darker grey can't be read on the night's street
    // With a duration of 2 the grey is 0.7 at 0 s, 1 at 1 s and 0.7 again at 2 s. The ends are
    // equal, so the pulse doesn't jump when it starts over.
    m_TextAnim.keys = {{0, kDimmest}, {m_Duration * 0.5F, 1}, {m_Duration, kDimmest}};
    if (!m_RunFlag) { // else it was shown before the start screen was
        Hide();
    }
}

void UserPermission::Show() {
    m_Timer = engine::Clock::Get().Now();
    m_RunFlag = true;
    // Full white stays if m_PlayAnim is off, because Step then leaves the colour alone.
    m_Text->SetColor({1, 1, 1, 1});
    m_CanvasGroup->SetAlpha(1);
    m_CanvasGroup->SetTakesTaps(true);
}

void UserPermission::Hide() {
    m_RunFlag = false;
    m_Text->SetColor({1, 1, 1, 0});
    m_CanvasGroup->SetAlpha(0);
    m_CanvasGroup->SetTakesTaps(false);
}

void UserPermission::Step() {
    if (!m_PlayAnim || !m_RunFlag) {
        return;
    }
    const double passed = engine::Clock::Get().Now() - m_Timer;
    // The remainder repeats the curve: 5 s after Show, with a duration of 2, it is read at 1 s,
    // its brightest point.
    const float grey = m_TextAnim.At(static_cast<float>(std::fmod(passed, m_Duration)));
    m_Text->SetColor({grey, grey, grey, 1});
}

void UserPermission::OnClickButton1() {
    AgreementPages::ShowTerms(m_Url1);
}
void UserPermission::OnClickButton2() {
    AgreementPages::ShowPrivacy(m_Url2);
}

void UserPermissionRequest::Created() {
    m_Button1->onClick.Add(this, &UserPermissionRequest::OnClickButton1);
    m_Button2->onClick.Add(this, &UserPermissionRequest::OnClickButton2);
}
void UserPermissionRequest::OnClickButton1() {
    AgreementPages::ShowTerms("");
}
void UserPermissionRequest::OnClickButton2() {
    AgreementPages::ShowPrivacy("");
}

void NonageRequest::Created() {
    for (const Ref<engine::Button>& button : {m_Button1, m_Button2}) {
        // Either button may be left unset; those that exist open the same page.
        if (button) {
            button->GetNode().SetActive(!m_Url1.empty());
            button->onClick.Add(this, &NonageRequest::OnClickButton1);
        }
    }
}
void NonageRequest::OnClickButton1() {
    Log::i("点击 未成年通知 按钮");
    VexSDK::Instance().ShowWeb(m_Url1);
}

} // namespace cafe
