#pragma once

#include "core/MonoSingleton.h"
#include "platform/Platform.h"

#include <any>

namespace cafe {

// Where this copy of the game is handed out. Settings "VexSDK/VexSDKSetting".
struct VexSDKSetting {
    std::string channelName;
    std::string defineSymbols;
    std::string iosChannelName = "IOS";
    std::string iosDefineSymbols;

    static const std::string& GetChannelName(bool reLoad = false);

    RECORD(VexSDKSetting, channelName, defineSymbols, iosChannelName, iosDefineSymbols)
};

// Starts everything that the game needs of the world outside, takes the device's answers, and watches the back key and
// the network.
class VexSDK final : public MonoSingleton<VexSDK> {
public:
    static constexpr bool kOutlivesGame = true;

    static constexpr const char* PathInHierarchy = "Vex_SDK";

    bool IsShowSplashAd = true;     // decided when the game starts
    bool StartNetWorkCheck = false; // tells the player, once, that there is no network
    PlatformEnum PlatformName = PlatformEnum::ZLP;
    void SetPlatformEnum(PlatformEnum platform);

    static const std::string& ChannelName() { return VexSDKSetting::GetChannelName(); }

    // Once a run, however often it is called.
    void Init();
    // Whoever also starts then: analytics, adverts, purchases.
    Listeners<> onInit;
    // The player pressed the back key; adverts may have something to show before he leaves.
    void ExitGame() { onExitGame(); }
    Listeners<> onExitGame;

    void ShowWeb(const std::string& url);
    bool CheckSupportASTC() const { return true; }
    // Every 3 s.
    void CheckAndShowNetworkError();
    std::function<bool()> isNetworkReachable = &Platform::IsNetworkReachable;

    // ---- answers of the device
    void AlertCallBack(const std::string& str);
    void IdafCallBack(const std::string& idfa);
    Callback<const std::string&> OnAlertCallBack;

    void Started() override;
    void Step() override;

private:
    engine::Routine WatchNetwork();
    void PlaysVideo(const std::any& kind);
    void PlaysInterstitial(const std::any& kind);

    bool isSdkInit_ = false;
    bool alertIsShow_ = false;
};

} // namespace cafe
