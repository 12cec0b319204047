#include "services/cloud/FuncButton_CloudData.h"

#include "engine/templates/ComponentType.h"
#include "platform/cloud/CloudBridge.h"
#include "platform/login/AppLogin.h"
#include "services/cloud/Pop_BackupCloudData.h"
#include "services/cloud/Pop_Login.h"

namespace cafe {

COMPONENT(FuncButton_CloudData);

void FuncButton_CloudData::BeforeTurnOn() {
    GetNode().SetActive(CloudBridge::Instance().IsThere());
}

void FuncButton_CloudData::OnClickButton() {
    const UserInfo* const user = AppLogin::userInfo();
    if (user != nullptr && user->Logintype > static_cast<int>(LoginType::Guest)) {
        Pop_BackupCloudData::Open();
    } else {
        Pop_Login::Open();
    }
}

} // namespace cafe
