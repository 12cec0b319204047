/*
 * Shows the button, bearing the account from the settings, only if a cloud bridge is there and the
 * account isn't empty; Shown checks both anew.
 */
#include "platform/login/AccountButton.h"

#include "engine/templates/ComponentType.h"
#include "platform/cloud/CloudBridge.h"
#include "platform/cloud/CloudSetting.h"

namespace cafe {

COMPONENT(AccountButton);

bool AccountButton::IsOffered() {
    return CloudBridge::Instance().IsThere() && !CloudSetting::Read().account.empty();
}

void AccountButton::Shown() {
    GameBase::Shown();
    name_->SetText(CloudSetting::Read().account);
    GetNode().SetActive(IsOffered());
}

} // namespace cafe
