#pragma once

#include <cstdint>
#include <string>

namespace cafe {

// What the dialogs of the start need of the game around them.

struct IShowMsg {
    virtual ~IShowMsg() = default;
    virtual void ShowMsg(const std::string& msg) = 0;
};

struct IAuthentication : IShowMsg {
    virtual void SaveAuthentication(const std::string& name, const std::string& idNumber) = 0;
    virtual void SavePi(const std::string& pi) = 0;
    virtual std::string GetName() = 0;
    virtual std::string GetIDNumber() = 0;
    virtual std::string GetPi() = 0;
};

struct IPermission {
    virtual ~IPermission() = default;
    virtual std::string GetIsAgreement() = 0; // "0" not yet, "1"
    virtual void SaveAgreement(const std::string& status) = 0;
    virtual bool IsGranted(const std::string& permission) = 0;
};

struct IServerTime {
    virtual ~IServerTime() = default;
    virtual std::int64_t GetServerTime() = 0; // unix seconds
};

} // namespace cafe
