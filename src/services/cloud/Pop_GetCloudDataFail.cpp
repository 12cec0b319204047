#include "services/cloud/Pop_GetCloudDataFail.h"

#include "engine/templates/ComponentType.h"
#include "platform/Tools.h"
#include "platform/login/AppLogin.h"
#include "startup/saves/SLTools.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_GetCloudDataFail);

Pop_GetCloudDataFail* Pop_GetCloudDataFail::Open() {
    return PopManager::Instance().Open<Pop_GetCloudDataFail>(PopName::Pop_GetCloudDataFail);
}

void Pop_GetCloudDataFail::Open(Callback<> retry, Callback<> leave) {
    if (Pop_GetCloudDataFail* const pop = Open()) {
        pop->OnReTry = std::move(retry);
        pop->OnLeave = std::move(leave);
    } else {
        leave(); // nobody can be asked
    }
}

void Pop_GetCloudDataFail::Opened() {
    PopBase::Opened();
    const UserInfo* const user = AppLogin::userInfo();
    m_CopyBtn->SetActive(user != nullptr);
    m_UserID->SetText(user != nullptr ? user->UnionID : "");
}

void Pop_GetCloudDataFail::Closed() {
    if (const Callback<> leave = std::exchange(OnLeave, {})) {
        SLTools::AwaitGame(false);
        leave();
    }
}

void Pop_GetCloudDataFail::Btn_ReTry() {
    const Callback<> retry = std::exchange(OnReTry, {});
    OnLeave = {};
    Close(); // first: the next failure opens it again
    retry();
}

void Pop_GetCloudDataFail::Btn_CopyID() {
    Tools::CopyToClipboard(m_UserID->GetText());
    UIManager::ShowMessageCenter("用户ID已拷贝到剪切板", 1.5F);
}

} // namespace cafe
