/*
 * Takes a name from the field and calls onNamed once there is no objection to it. Otherwise the
 * reason appears in the notice and the field stays for another try.
 */
#include "branches/flagship/SubbranchStorefrontSetNameView.h"

#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubbranchStorefrontSetNameView);

void SubbranchStorefrontSetNameView::Created() {
    GameBase::Created();
    m_InputField->SetLimit(GameDataManager::GameSetting().inputnamelimit());
    // Submitting the text goes through the same test as any other call of MTrySetName().
    m_InputField->onSubmitted.Add(this, [this](const std::string&) { MTrySetName(); });
}

void SubbranchStorefrontSetNameView::Shown() {
    GameBase::Shown();
    m_InputField->Focus();
}

void SubbranchStorefrontSetNameView::MTrySetName() {
    const std::string notice = m_InputFieldHelp->WhyNoName();
    if (notice.empty()) {
        onNamed(m_InputField->GetText());
        return;
    }
    m_TextNotice->SetText(notice);
    m_TextNotice->SetColor(refusalColor_);
    m_TextNotice->SetBold(true);
}

} // namespace cafe
