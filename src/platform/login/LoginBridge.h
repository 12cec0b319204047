#pragma once

#include "platform/login/UserInfo.h"

#include <memory>

namespace cafe {

// The way to the accounts that players have elsewhere. The desktop has none; a phone's port derives from this class.
// Answers come later, as JSON, to `WeChatAppAdapter::NativeLoginCallBack`.
class LoginBridge : public Object {
public:
    static LoginBridge& Instance();
    // Whom logins ask from now on; null: the desktop's bridge again, which knows no accounts.
    static void Use(std::unique_ptr<LoginBridge> bridge);

    // All of these answer whether there is such a thing here.
    virtual bool Init(const std::string& /*appID*/, const std::string& /*appSecret*/) { return false; }
    virtual bool Login(LoginType) { return false; }
    virtual bool Share(const std::string& /*accountID*/, const std::string& /*text*/, const std::string& /*picture*/) {
        return false;
    }
};

} // namespace cafe
