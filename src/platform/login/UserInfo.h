#pragma once

#include "core/Common.h"

#include <optional>

namespace cafe {

enum class LoginType { Guest = 1, WeChat = 2, Apple = 3, Local = 4 }; // the last is named by the settings
BOOST_DESCRIBE_ENUM(LoginType, Guest, WeChat, Apple, Local)

// Who plays. Kept in the preferences, so that he doesn't have to log in again.
struct UserInfo {
    static constexpr const char* dataKey = "sdkUserInfo";

    std::string Nickname;
    std::string OpenID, UnionID; // of another service only as their MD5
    std::string Language, City, Headimgurl, Sex;
    int Logintype = 0; // a LoginType; 0 when a service didn't say which one it is

    bool Is(LoginType type) const { return Logintype == static_cast<int>(type); }

    static UserInfo CreateTemp();
    // What a service told about a player who logged in there. None when something is missing.
    static std::optional<UserInfo> FromAnswer(const std::string& jsonStr);

    static std::optional<UserInfo> Load();
    void Save() const;
    static void Delete();

    RECORD(UserInfo, Nickname, OpenID, UnionID, Language, City, Headimgurl, Sex, Logintype)
};

} // namespace cafe
