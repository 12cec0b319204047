#include "mainview/Pop_Settings.h"

#include "api/Adverts.h"
#include "core/KeyValueTools.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "platform/consent/UserPermission.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"
#include "ui/PopManager.h"
#include "ui/widgets/FuncButtons.h"

namespace cafe {

COMPONENT(Pop_Settings);

namespace {

constexpr std::string_view kLanguage = "Language";

}

void ChosenLanguage::Apply() {
    MultiLanguageType language = MultiLanguageType::Chinese;
    if (engine::ParseEnum(KeyValueTools::GetString(kLanguage), language)) {
        LanguageManager::Instance().ChangeLanguage(language);
    }
}

void ChosenLanguage::Choose(MultiLanguageType language) {
    KeyValueTools::SetString(kLanguage, engine::EnumName(language));
    LanguageManager::Instance().ChangeLanguage(language);
}

void Pop_Settings::Created() {
    PopBase::Created();
    m_Sound->onChanged.Add(this, &Pop_Settings::SwitchSound);
}

void Pop_Settings::Opened() {
    PopBase::Opened();
    api::Adverts::Get().ShowBanner_H5();
    m_Sound->SetOn(MAudioManager::Instance().SoundIsOpen());
    m_Name->SetText(GameDataManager::Record<UserDataModel>().Name);
    const auto place = static_cast<std::size_t>(LanguageManager::Instance().Language()) - 1;
    if (place < m_Languages.size()) {
        m_Languages[place]->SetOn(true);
    }
}

void Pop_Settings::Closed() {
    PopBase::Closed();
    api::Adverts::Get().HideBanner_H5();
}

void Pop_Settings::SwitchSound(bool isOn) {
    FuncButton_Audio::SetToggleSound(isOn);
}

void Pop_Settings::ChooseLanguage(MultiLanguageType language) {
    ChosenLanguage::Choose(language);
}

void Pop_Settings::Rename() {
    PopManager::Instance().Open(PopName::Pop_SetName);
    Close(); // so that its turn comes
}

void Pop_Settings::ShowTerms() {
    AgreementPages::ShowTerms("");
}
void Pop_Settings::ShowPrivacy() {
    AgreementPages::ShowPrivacy("");
}

} // namespace cafe
