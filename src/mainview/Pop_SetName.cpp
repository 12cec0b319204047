#include "mainview/Pop_SetName.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Utf.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(Pop_SetName);

void Pop_SetName::Created() {
    PopBase::Created();
    hintColor_ = _TextNotice->GetColor();
    m_InputField->onChanged.Add(this, [this](const std::string&) { ShowName(); });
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
    suffix_->SetText(ToLanguage("Common_ForceNameSuffix"));
    ShowName();
    m_InputField->Focus();
    m_InputField->MarkAll(); // whoever has a name of his own types it at once
}

std::string Pop_SetName::SignText() const {
    return m_InputField->GetText() + ToLanguage("Common_ForceNameSuffix");
}

// Says already while he types what would be refused, and why no more letters come.
void Pop_SetName::ShowName() {
    sign_->SetText(SignText());
    const std::string& name = m_InputField->GetText();
    const int limit = GameDataManager::GameSetting().inputnamelimit();
    const bool isFull = engine::utf::CountUnits(name) >= static_cast<std::size_t>(limit);
    const std::string refusal = name.empty() ? "" : _InputFieldHelp->WhyNoName();
    Say(refusal);
    if (refusal.empty() && isFull) {
        _TextNotice->SetText(ToLanguage("UI_SetName_Full_Format1", limit));
    }
}

void Pop_SetName::Say(const std::string& refusal) {
    _TextNotice->SetText(refusal.empty() ? ToLanguage("UI_PopSetName_DefaultHintText") : refusal);
    _TextNotice->SetColor(refusal.empty() ? hintColor_ : refusalColor_);
    _TextNotice->SetBold(!refusal.empty());
}

// Return leaves the field. A name that is refused keeps the pop open, and the player types on.
engine::Routine Pop_SetName::Submit() {
    OnClickButton();
    co_await engine::NextFrame{};
    m_InputField->Focus();
}

void Pop_SetName::OnClickButton() {
    if (const std::string notice = _InputFieldHelp->WhyNoName(); !notice.empty()) {
        Say(notice);
        return;
    }
    auto& player = GameDataManager::Record<UserDataModel>();
    player.Name = SignText();
    player.SaveData();
    Close();
}

} // namespace cafe
