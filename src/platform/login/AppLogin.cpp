/*
 * Keeps the current player in userInfo_ and reports each login to the listener in onLoginCall_.
 * Login first says Logining, then answers at once for remembered, local and guest players, or asks
 * a service whose answer comes later through NativeLoginCallBack. Players from a service or from
 * the settings pass through LetIn, which stores and announces them before the listener hears of
 * success.
 */
#include "platform/login/AppLogin.h"

#include "core/LLog.h"
#include "platform/EventCenter.h"
#include "platform/NativeAnswers.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/cloud/CloudSetting.h"
#include "platform/login/LoginBridge.h"
#include "platform/login/WeChatAppAdapter.h"

namespace cafe {

NATIVE_ANSWER("AppLogin", AppLogin, NativeLoginCallBack);

const UserInfo* AppLogin::userInfo() {
    const std::optional<UserInfo>& user = Instance().userInfo_;
    return user ? &*user : nullptr;
}

void AppLogin::Init() {
    Log::i("==AppLogin Init");
    WeChatAppAdapter& weChat = WeChatAppAdapter::Instance();
    // Connected before the adapter is set up, so that an answer finds its receiver.
    weChat.OnCall = {this, &AppLogin::NativeLoginCallBack};
    const AppLoginAsset asset = Settings::Read<AppLoginAsset>("AppLoginAsset").value_or(AppLoginAsset());
    if (Tools::GetChannelID() == ChannelID::C_TapTap) {
        weChat.Init(asset.WxAppID_TapTap, asset.WxappSecret_TapTap);
    } else {
        weChat.Init(asset.WxAppID, asset.WxappSecret);
    }
}

void AppLogin::Answer(AppLoginState state) {
    const std::optional<UserInfo> user = userInfo_; // a listener may log somebody else in
    // The listener gets a pointer to the local copy, good only during the call; whoever needs the
    // user longer has to copy him. With any state but LoginSuc it is null.
    onLoginCall_(state, state == AppLoginState::LoginSuc && user ? &*user : nullptr);
}

void AppLogin::Login(LoginType type, LoginCall callBack) {
    onLoginCall_ = std::move(callBack);
    Answer(AppLoginState::Logining);

    if (type == LoginType::WeChat || type == LoginType::Apple) {
        // A player remembered from the same service is let in without asking it again; one from
        // the other service doesn't count.
        if (userInfo_ && userInfo_->Is(type)) {
            Answer(AppLoginState::LoginSuc);
            return;
        }
        const bool isAsked = type == LoginType::WeChat ? WeChatAppAdapter::Instance().WeChatLogin()
                                                       : LoginBridge::Instance().Login(type);
        if (!isAsked) { // nobody will ever answer
            Answer(AppLoginState::LoginFail);
        }
        return;
    }

    if (type == LoginType::Local) {
        LoginLocal();
        return;
    }

    // Whoever has logged in before stays who he is.
    if (!userInfo_) {
        // A Guest is saved and found again at the next start; with another type the temporary user
        // stays in memory only.
        userInfo_ = UserInfo::CreateTemp();
        if (type == LoginType::Guest) {
            userInfo_->Save();
            Log::i("创建临时 游客 UserInfo");
        } else {
            Log::i("创建临时UserInfo");
        }
    }
    Answer(AppLoginState::LoginSuc);
}

// The settings may name somebody else by now.
void AppLogin::LoginLocal() {
    const std::string account = CloudSetting::Read().account;
    if (account.empty()) {
        // With no account named, a remembered Local player still gets in, and anybody else fails.
        Answer(userInfo_ && userInfo_->Is(LoginType::Local) ? AppLoginState::LoginSuc : AppLoginState::LoginFail);
        return;
    }
    UserInfo user;
    user.Nickname = account;
    // Both ids come from the name alone: the same account gives the same ids on any device, and a
    // changed name makes another player.
    user.OpenID = user.UnionID = Tools::md5(account);
    user.Logintype = static_cast<int>(LoginType::Local);
    LetIn(user);
}

void AppLogin::LetIn(const UserInfo& user) {
    // Set and saved before the event and the answer, so that whoever listens to them already finds
    // the new user in userInfo().
    userInfo_ = user;
    user.Save();
    EventCenter::SendEvent(EventCenterName::UserInfo, user);
    Answer(AppLoginState::LoginSuc);
}

void AppLogin::NativeLoginCallBack(const std::string& jsonStr) {
    const std::optional<UserInfo> user = UserInfo::FromAnswer(jsonStr);
    Log::i(Format("==login answer: {} bytes, type {}", jsonStr.size(), user ? user->Logintype : -1)); // never the ids
    if (user) {
        LetIn(*user);
    } else {
        Answer(AppLoginState::LoginFail);
    }
}

} // namespace cafe
