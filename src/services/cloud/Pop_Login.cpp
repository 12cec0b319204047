#include "services/cloud/Pop_Login.h"

#include "api/Program.h"
#include "engine/templates/ComponentType.h"
#include "platform/login/AccountButton.h"
#include "platform/login/WeChatAppAdapter.h"
#include "services/cloud/CosAdapter.h"
#include "services/cloud/Pop_BackupCloudData.h"
#include "services/cloud/Pop_CheckCloudData.h"
#include "services/cloud/Pop_GetCloudDataFail.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_Login);

Pop_Login* Pop_Login::Open() {
    return PopManager::Instance().Open<Pop_Login>(PopName::Pop_Login);
}

void Pop_Login::Opened() {
    PopBase::Opened();
    m_AppleGo->SetActive(false);
    weChatGo_->SetActive(WeChatAppAdapter::Instance().isInit());
    nobody_->SetActive(!weChatGo_->IsActiveSelf() && !AccountButton::IsOffered());
}

void Pop_Login::Login(LoginType type) {
    AppLogin::Instance().Login(type, {this, &Pop_Login::LoginCallBack});
}

// He may come back from the other app much later, or without an answer.
void Pop_Login::LoginCallBack(AppLoginState state, const UserInfo*) {
    if (state == AppLoginState::LoginSuc && IsOpening()) {
        CosAdapter::Instance().HeadData({this, &Pop_Login::HeadCame});
    }
}

void Pop_Login::HeadCame(const CosResult& result) {
    if (result.type == CosResult::NetWorkError) {
        UIManager::Refuse("网络错误");
        return;
    }
    Close();
    if (result.type == CosResult::Fail) {
        Pop_BackupCloudData::Open();
    } else {
        AskWhich();
    }
}

void Pop_Login::AskWhich() {
    Pop_CheckCloudData::Ask({this, &Pop_Login::Chosen});
}

void Pop_Login::Chosen(const CosResult& result) {
    if (result.type == CosResult::Suc) {
        api::Program::Get().ReStartGame();
    } else if (result.type == CosResult::Fail) {
        GameDataManager::SetHasCheckCloudData(true); // the next login needn't ask him again
        Pop_BackupCloudData::Open();
    } else {
        Pop_GetCloudDataFail::Open({this, &Pop_Login::AskWhich}, {});
    }
}

} // namespace cafe
