#include "branches/flagship/SubbranchStorefrontSetNameView.h"

#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubbranchStorefrontSetNameView);

void SubbranchStorefrontSetNameView::Created() {
    GameBase::Created();
    m_InputField->SetLimit(GameDataManager::GameSetting().inputnamelimit());
    m_InputField->onSubmitted.Add(this, [this](const std::string&) { MTrySetName(); });
}

void SubbranchStorefrontSetNameView::Shown() {
    GameBase::Shown();
    m_InputField->Focus();
}

void SubbranchStorefrontSetNameView::MTrySetName() {
    const std::string notice = m_InputFieldHelp->WhyNoName();
    m_TextNotice->SetText(notice);
    if (notice.empty()) {
        onNamed(m_InputField->GetText());
    }
}

} // namespace cafe
