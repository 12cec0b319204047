/*
 * Makes, reads and stores the record of who plays. FromAnswer turns a service's JSON into a user
 * and hashes his ids; Load, Save and Delete work on one entry under dataKey, so saving another
 * player replaces the one before.
 */
#include "platform/login/UserInfo.h"

#include "core/KeyValueTools.h"
#include "platform/Tools.h"

namespace cafe {

// The values are fixed, so temporary users on different devices have the same ids.
UserInfo UserInfo::CreateTemp() {
    UserInfo user;
    user.Nickname = "Engine_Editor";
    user.OpenID = "OpenID_xxxx_Engine_Editor";
    user.UnionID = "UnionID_xxxx_Engine_Editor";
    user.Language = "Engine_Editor_CN";
    user.Logintype = static_cast<int>(LoginType::Guest);
    return user;
}

std::optional<UserInfo> UserInfo::FromAnswer(const std::string& jsonStr) {
    UserInfo user;
    const bool isWhole = JsonUtil::ReadInto(jsonStr, "UserInfo", [&](JsonValue answer) {
        // A missing or null member throws, so that no half-filled user is handed out. A value that
        // isn't text is taken as written: a sex of 1 becomes "1".
        const auto text = [&](const char* name) {
            const std::optional<JsonValue> member = answer.Find(name);
            if (!member || member->IsNull()) {
                throw std::runtime_error(Format("no {}", name));
            }
            return member->IsText() ? member->Text() : member->Written();
        };
        user.Nickname = text("nickname");
        user.OpenID = text("openid");
        user.UnionID = text("unionid");
        user.Language = text("language");
        user.City = text("city");
        user.Headimgurl = text("headimgurl");
        user.Sex = text("sex");
        const std::string kind = text("logintype");
        // Any other kind gives 0, for which Is() is false with each named LoginType.
        user.Logintype = static_cast<int>(kind == "apple"    ? LoginType::Apple
                                          : kind == "wechat" ? LoginType::WeChat
                                                             : LoginType{});
    });
    if (!isWhole) {
        return std::nullopt;
    }
    // Hashed before the user leaves here, so callers neither see nor save the service's own ids.
    user.OpenID = Tools::md5(user.OpenID);
    user.UnionID = Tools::md5(user.UnionID);
    return user;
}

std::optional<UserInfo> UserInfo::Load() {
    return KeyValueTools::GetString<UserInfo>(dataKey);
}
void UserInfo::Save() const {
    KeyValueTools::SetString(dataKey, *this);
}
void UserInfo::Delete() {
    KeyValueTools::Delete(dataKey);
}

} // namespace cafe
