#pragma once

#include "core/Singleton.h"
#include "platform/login/UserInfo.h"

namespace cafe {

enum class AppLoginState { LoginNone = 0, LoginSuc = 1, LoginFail = 2, Logining = 3 };
BOOST_DESCRIBE_ENUM(AppLoginState, LoginNone, LoginSuc, LoginFail, Logining)

// Knows who plays. Guests are in at once, and so is the player whom the settings name; others log in with a service,
// once, and are remembered.
//
//     AppLogin::Instance().Login(LoginType::Guest, {this, &X::LoggedIn});    void LoggedIn(AppLoginState, const
//     UserInfo*)
class AppLogin final : public Singleton<AppLogin> {
public:
    static constexpr bool kOutlivesGame = true;

    using LoginCall = Callback<AppLoginState, const UserInfo*>;

    // Null until somebody has logged in on this device.
    static const UserInfo* userInfo();

    // Once, when the game starts.
    void Init();
    // Says `Logining` at once, then how it ended. A new login takes the place of one that has no answer yet.
    void Login(LoginType type, LoginCall callBack);
    // What the service answered.
    void NativeLoginCallBack(const std::string& jsonStr);

    void OnSingletonInit() override { userInfo_ = UserInfo::Load(); }

private:
    void Answer(AppLoginState state);
    void LetIn(const UserInfo& user);
    void LoginLocal();

    std::optional<UserInfo> userInfo_;
    LoginCall onLoginCall_;
};

} // namespace cafe
