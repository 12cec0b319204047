#pragma once

#include "services/adverts/networks/AdBase.h"
#include "services/adverts/networks/NetworkAssets.h"

#include <optional>

// The networks that could be asked directly, past the mediation plug-in.
namespace cafe {

// A network whose library isn't in this build stays out of the table. One that gets its library hides `Create` with a
// call of `CreateObj`, and gives itself an `AdAndroid` in `Init`.
struct DirectNetwork : AdBase {
    static void Create(ADTYPE, AdTable&) {}
};

struct Google_AdmobAdMgr final : DirectNetwork {};
struct EngineAdMgr final : DirectNetwork {};
struct VungleAdMgr final : DirectNetwork {};
struct GDTAdsMgr final : DirectNetwork {};
struct MintegralAdMgr final : DirectNetwork {};
struct VIVOAdsMgr final : DirectNetwork {};
struct M4399Ads final : DirectNetwork {};

struct VornADManager final : DirectNetwork {
    static std::optional<VornADAsset> GetVornADConfig();
};

// These two hear from their native side directly, not through `NativeCallBack`.
struct TTAdsMgr final : DirectNetwork {
    void TTCallBack(const std::string& text) { LogCallBack(text); }
    void LogCallBack(const std::string& text) { Log::w(text); }
    void InitCallBack(const std::string&) { IsInitOk = true; }
    void InterstitialClose(const std::string&);
    void RewardClose(const std::string&);
    void RewardCallBack(const std::string&);
};

struct OPPOAdsMgr final : DirectNetwork {
    void InitCallBack(const std::string&) { IsInitOk = true; }
    void InterstitialClose(const std::string&);
    void RewardCallBack(const std::string&); // the film is seen and closed
};

} // namespace cafe
