/*
 * Runs a login through AppLogin and, for a player who isn't a guest, looks for a cloud save before
 * the game goes on. The steps are a chain of callbacks: HeadData, Ask, GetData, then GoOn, with
 * Retry where a step fails. The stored mark "CheckCloudData" ends these questions for later
 * logins, so it is set only once the matter is settled.
 */
#include "platform/login/LoginGame.h"

#include "core/KeyValueTools.h"
#include "core/LLog.h"
#include "platform/cloud/CloudBridge.h"

namespace cafe {
namespace {

// Once the cloud was looked into, this device never asks again.
constexpr std::string_view kCheckCloudData = "CheckCloudData";

bool HasCheckCloudData() {
    return KeyValueTools::GetString(kCheckCloudData, "-1") != "-1";
}
void SetHasCheckCloudData() {
    KeyValueTools::SetString(kCheckCloudData, "1");
}

} // namespace

void LoginGame::Begin(LoginType type, Answer callBack, bool canGetData) {
    canGetData_ = canGetData;
    onCallBack_ = std::move(callBack);
    AppLogin::Instance().Login(type, {this, &LoginGame::LoginCallBack});
}

void LoginGame::LoginCallBack(AppLoginState state, const UserInfo* user) {
    // Logining passes through here too and is ignored; the listener hears only how the login
    // ended.
    if (state == AppLoginState::LoginFail) {
        onCallBack_(false, "-1");
    } else if (state != AppLoginState::LoginSuc) {
        return;
    } else if (user == nullptr) {
        onCallBack_(false, "-2");
    } else if (!user->Is(LoginType::Guest) && !HasCheckCloudData() && CloudBridge::Instance().IsThere() &&
               CloudCheck::Instance().HeadData) {
        CheckCloudData();
    } else {
        GoOn();
    }
}

void LoginGame::CheckCloudData() {
    CloudCheck::Instance().HeadData({this, &LoginGame::HeadCame});
}

void LoginGame::HeadCame(const CosResult& result) {
    if (result.type == CosResult::NetWorkError) {
        Retry();
    } else if (result.type == CosResult::Suc && canGetData_) {
        CloudCheck::Instance().Ask({this, &LoginGame::Chosen});
    } else {
        // A save that was found but may not be fetched, as after LoginInGame, leaves no mark, so a
        // later Login still offers it.
        if (result.type == CosResult::Fail) { // nothing there
            SetHasCheckCloudData();
        }
        GoOn();
    }
}

void LoginGame::Chosen(const CosResult& result) {
    if (result.type == CosResult::Suc) {
        CloudCheck::Instance().GetData({this, &LoginGame::DataCame});
    } else if (result.type == CosResult::Fail) {
        // The player keeps what is here, and that is remembered: he won't be asked again.
        SetHasCheckCloudData();
        GoOn();
    } else {
        Retry();
    }
}

void LoginGame::DataCame(const CosResult& result) {
    if (result.type == CosResult::Suc) {
        // Marked only now that the data is in place. Any other result, Fail included, goes to
        // Retry.
        SetHasCheckCloudData();
        GoOn();
        return;
    }
    Log::w("==" + result.msg);
    Retry();
}

void LoginGame::Retry() {
    // Trying again starts from HeadData, not from the step that failed. Leaving sets no mark, so
    // the next login looks into the cloud again.
    CloudCheck::Instance().Failed({this, &LoginGame::CheckCloudData}, {this, &LoginGame::GoOn});
}

void LoginGame::GoOn() {
    onCallBack_(true, "");
}

} // namespace cafe
