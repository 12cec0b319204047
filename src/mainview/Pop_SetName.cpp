#include "mainview/Pop_SetName.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(Pop_SetName);

void Pop_SetName::Created() {
    PopBase::Created();
    m_InputField->onSubmitted.Add(this, [this](const std::string&) { StartRoutine(Submit()); });
}

void Pop_SetName::Shown() {
    PopBase::Shown();
    _Button->onClick.Add(this, &Pop_SetName::OnClickButton);
}
void Pop_SetName::Hidden() {
    PopBase::Hidden();
    if (_Button) { // not when all of this ends
        _Button->onClick.Remove(this, &Pop_SetName::OnClickButton);
    }
}

void Pop_SetName::Opened() {
    PopBase::Opened();
    m_InputField->SetLimit(GameDataManager::GameSetting().inputnamelimit());
    m_InputField->SetText(ToLanguage("Common_Default_UserName"));
    _TextNotice->SetText(ToLanguage("UI_PopSetName_DefaultHintText"));
    m_InputField->Focus();
}

// Return leaves the field. A name that is refused keeps the pop open, and the player types on.
engine::Routine Pop_SetName::Submit() {
    OnClickButton();
    co_await engine::NextFrame{};
    m_InputField->Focus();
}

void Pop_SetName::OnClickButton() {
    if (const std::string notice = _InputFieldHelp->WhyNoName(); !notice.empty()) {
        _TextNotice->SetText(notice);
        return;
    }
    auto& player = GameDataManager::Record<UserDataModel>();
    player.Name = m_InputField->GetText() + ToLanguage("Common_ForceNameSuffix");
    player.SaveData();
    Close();
}

} // namespace cafe
