/*
 * Ties each entry of a pop-up to an address in the settings: Validate stores the entry's place
 * among its siblings, and a click reads the list afresh and opens the address at that place.
 */
#include "services/sharing/Pop_MoreGame.h"

#include "core/LLog.h"
#include "engine/templates/ComponentType.h"
#include "platform/AndroidJavaClassMgr.h"
#include "platform/Settings.h"

namespace cafe {

COMPONENT(Pop_MoreGame);
COMPONENT(MoreGameButton);

std::vector<std::string> MoreGameAddresses::Read() {
    return Settings::Read<MoreGameAddresses>("MoreGames").value_or(MoreGameAddresses()).MoreGameUrl_Android;
}

void MoreGameButton::Validate() {
    GameBase::Validate();
    index = static_cast<int>(GetNode().SiblingIndex());
}

void MoreGameButton::Created() {
    GameBase::Created();
    _Button->onClick.Add(this, &MoreGameButton::OnClick);
}

void MoreGameButton::OnClick() {
    const std::vector<std::string> addresses = MoreGameAddresses::Read();
    // With two addresses, indexes 0 and 1 open a page; index 2 is logged and opens nothing.
    if (index >= std::ssize(addresses)) {
        LLog::e("配置错误:", Format("MoreGameUrl_Android has no address {}", index));
        return;
    }
    AndroidJavaClassMgr::Instance().ShowPrivacyWeb(addresses[static_cast<std::size_t>(index)]);
}

} // namespace cafe
