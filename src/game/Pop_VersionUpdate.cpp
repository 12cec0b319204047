/*
 * Hands its Show() to UpdateVersionHelper at launch, so that the helper can open the popup through
 * a callback. Show() opens it and fills in the texts; the button leads to the download page and
 * closes it.
 */
#include "game/Pop_VersionUpdate.h"

#include "engine/templates/ComponentType.h"
#include "startup/Moments.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_VersionUpdate);

AT_MOMENT(Launch, [] { UpdateVersionHelper::Instance().OpenUpdateVersionPop = {&Pop_VersionUpdate::Show}; });

void Pop_VersionUpdate::Show(const GetVersionInfo& info) {
    // If no popup comes back, the news is dropped; nothing here tries again.
    if (auto* const pop = PopManager::Instance().Open<Pop_VersionUpdate>(PopName::Pop_VersionUpdate)) {
        pop->SetPop(info);
    }
}

void Pop_VersionUpdate::SetPop(const GetVersionInfo& info) {
    m_Title->SetText(info.title);
    m_Content->SetText(info.content);
}

void Pop_VersionUpdate::Created() {
    PopBase::Created();
    m_Button->SetNormalText("前往更新");
    m_Button->onClick.Add(this, &Pop_VersionUpdate::OnClickButton);
}

void Pop_VersionUpdate::OnClickButton() {
    UpdateVersionHelper::MovetoDownloadPage();
    Close();
}

} // namespace cafe
