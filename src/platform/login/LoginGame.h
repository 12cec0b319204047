#pragma once

#include "core/Singleton.h"
#include "platform/login/AppLogin.h"

#include <functional>

namespace cafe {

// The answer of a cloud save.
struct CosResult {
    enum Type { Suc = 0, Fail = 1, NetWorkError = 2 };
    Type type = Fail;
    std::string msg;
};

// What a login asks the cloud save for. Whoever keeps saves in a cloud fills these in; without him there is none.
class CloudCheck final : public Singleton<CloudCheck> {
public:
    static constexpr bool kOutlivesGame = true;

    using Answer = Callback<const CosResult&>;

    std::function<void(Answer)> HeadData; // is there a save of this player? `Fail`: no
    std::function<void(Answer)> Ask;      // may it take the place of what is here? `Fail`: no
    std::function<void(Answer)> GetData;  // puts it there
    // Tells the player, who tries again or leaves it: one of them is called.
    std::function<void(Callback<> retry, Callback<> leave)> Failed;
};

// The login of the game: who plays, and, once on a device, what he has in the cloud.
//
//     LoginGame::Login(LoginType::Guest, {this, &Window_Start::LoggedIn});    void LoggedIn(bool ok, const std::string&
//     msg)
class LoginGame final : public Singleton<LoginGame> {
public:
    static constexpr bool kOutlivesGame = true;

    using Answer = Callback<bool, const std::string&>;

    // Answers with a message when it failed: "-1" the login itself, "-2" without a user. A cloud that can't be reached
    // is asked until it answers, or the player leaves it.
    static void Login(LoginType type, Answer callBack) { Instance().Begin(type, std::move(callBack), true); }
    // Leaves the running game as it is, whatever the cloud has.
    static void LoginInGame(LoginType type, Answer callBack) { Instance().Begin(type, std::move(callBack), false); }

private:
    void Begin(LoginType type, Answer callBack, bool canGetData);
    void LoginCallBack(AppLoginState state, const UserInfo* user);
    void CheckCloudData();
    void HeadCame(const CosResult& result);
    void Chosen(const CosResult& result);
    void DataCame(const CosResult& result);
    void Retry();
    void GoOn(); // he is in, and plays what is here

    Answer onCallBack_;
    bool canGetData_ = true;
};

} // namespace cafe
