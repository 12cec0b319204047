#pragma once

#include "platform/login/LoginGame.h"
#include "ui/PopBase.h"

namespace cafe {

// In the running game: logs a guest in, so that he can have his game in the cloud.
class Pop_Login final : public PopBase {
public:
    static Pop_Login* Open();

    void Opened() override;

    // ---- its buttons
    void Btn_WeChatLogin() { Login(LoginType::WeChat); }
    void Btn_AppleLogin() { Login(LoginType::Apple); }
    void Btn_LocalLogin() { Login(LoginType::Local); }

private:
    void Login(LoginType type);
    void LoginCallBack(AppLoginState state, const UserInfo* user);
    void HeadCame(const CosResult& result);
    void AskWhich();
    void Chosen(const CosResult& result);

    Ref<engine::Node> m_AppleGo;
    Ref<engine::Node> weChatGo_, nobody_; // where there is no way to log in, words say so

    FIELDS(Pop_Login, PopBase, m_AppleGo, weChatGo_, nobody_, Btn_WeChatLogin, Btn_AppleLogin, Btn_LocalLogin)
};

} // namespace cafe
