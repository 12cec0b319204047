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

// What a phone's own dialog says before the player accepts it.
struct PrivacyData {
    std::string Title = "title", Content = "content", Protocols, BtnText = "OK";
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
    // In the phone's own dialog, where it has one. The game has its own (`Pop_PermissionsRequest`).
    void ShowPrivacy(const PrivacyData& privacyData, Callback<> onPrivacyCall);
    static int GetNowLanguage(); // of the device: 1 Chinese, 2 any other, 6 Japanese
    bool CheckSupportASTC() const { return true; }
    // Every 3 s.
    void CheckAndShowNetworkError();
    std::function<bool()> isNetworkReachable = &Platform::IsNetworkReachable;

    // Unpacks an archive into a folder, and says whether that went well, and why not.
    using UnZipCall = Callback<bool, const std::string&>;
    void UnZip(const std::string& path, const std::string& destination, UnZipCall onUnZipCallBack);

    // ---- answers of the device
    void AlertCallBack(const std::string& str);
    void PrivacyCall(const std::string& str);
    void IdafCallBack(const std::string& idfa);
    void UnZipCallBack(const std::string& isSuc); // "1": it did
    Callback<const std::string&> OnAlertCallBack;
    Callback<> OnPrivacyCall;
    UnZipCall OnUnZipCallBack;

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
