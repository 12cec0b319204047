#pragma once

#include "core/Common.h"
#include "engine/anim/Ease.h"
#include "engine/draw/SortingGroup.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"

namespace cafe {

// The two agreements, as web pages or in the game's own words.
struct AgreementPages {
    static void ShowTerms(const std::string& url);
    static void ShowPrivacy(const std::string& url);
};

// The line on the start screen that names the agreements and leads to them. It pulses while it is shown.
class UserPermission final : public engine::Component {
public:
    void Show();
    void Hide();

    void Created() override;
    void Step() override;

private:
    void OnClickButton1();
    void OnClickButton2();

    Ref<engine::Text> m_Text;
    Ref<engine::Button> m_Button1, m_Button2;
    std::string m_Url1, m_Url2; // empty: those of the settings
    Ref<engine::AlphaGroup> m_CanvasGroup;
    bool m_PlayAnim = true;
    float m_Duration = 2; // seconds from grey to white and back

    engine::Curve m_TextAnim;
    double m_Timer = 0; // since when it is shown
    bool m_RunFlag = false;

    FIELDS(UserPermission, engine::Component, m_Text, m_Button1, m_Button2, m_Url1, m_Url2, m_CanvasGroup, m_PlayAnim,
           m_Duration)
};

// The same two links in the dialog in which a new player agrees.
class UserPermissionRequest final : public engine::Component {
public:
    void Created() override;

private:
    void OnClickButton1();
    void OnClickButton2();

    Ref<engine::Button> m_Button1, m_Button2;

    FIELDS(UserPermissionRequest, engine::Component, m_Button1, m_Button2)
};

// Where a minor, or his parents, can read about the hours. Without an address there is no button.
class NonageRequest final : public engine::Component {
public:
    void Created() override;

private:
    void OnClickButton1();

    std::string m_Url1;
    Ref<engine::Button> m_Button1, m_Button2;

    FIELDS(NonageRequest, engine::Component, m_Url1, m_Button1, m_Button2)
};

} // namespace cafe
