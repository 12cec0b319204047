#pragma once

#include "config/LanguageManager.h"
#include "engine/text/Text.h"
#include "engine/ui/Toggle.h"
#include "ui/PopBase.h"

namespace cafe {

// The language that the player has chosen, from one run to the next.
struct ChosenLanguage {
    static void Apply();
    static void Choose(MultiLanguageType language);
};

// Sound, language, the café's name, and what the player has agreed to.
class Pop_Settings final : public PopBase {
public:
    void Created() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    void SwitchSound(bool isOn);
    void ChooseLanguage(MultiLanguageType language);
    void Rename();
    void ShowTerms();
    void ShowPrivacy();

    Ref<engine::Toggle> m_Sound;
    Ref<engine::Text> m_Name;
    std::vector<Ref<engine::Toggle>> m_Languages; // in the order of MultiLanguageType

    FIELDS(Pop_Settings, PopBase, m_Sound, m_Name, m_Languages, ChooseLanguage, Rename, ShowTerms, ShowPrivacy)
};

} // namespace cafe
