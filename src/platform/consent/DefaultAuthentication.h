#pragma once

#include "platform/consent/IAuthentication.h"

#include <string_view>

namespace cafe {

// Shows messages over the start screen, in that screen's own way.
struct DefaultShowMsg : IShowMsg {
    void ShowMsg(const std::string& msg) override;
};

// A player's identity in the preferences, encrypted with a key that only this copy of the game has. It lies in a folder
// of its own, so it never goes along when saves are copied; without it the player is asked again.
struct DefaultAuthentication : IAuthentication {
    void ShowMsg(const std::string& msg) override { DefaultShowMsg().ShowMsg(msg); }
    void SaveAuthentication(const std::string& name, const std::string& idNumber) override;
    void SavePi(const std::string& pi) override;
    std::string GetName() override;
    std::string GetIDNumber() override;
    std::string GetPi() override;
};

struct DefaultPermission : IPermission {
    std::string GetIsAgreement() override;
    void SaveAgreement(const std::string& status) override;
    bool IsGranted(const std::string& permission) override;
};

struct DefaultServerTime : IServerTime {
    std::int64_t GetServerTime() override;
};

} // namespace cafe
