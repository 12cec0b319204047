#pragma once

#include "services/adverts/networks/IAdInterface.h"

#include <memory>

namespace cafe {

// The adapter for a network that is a class of the phone's native layer. That class reports to `NativeCallBack`.
class AdAndroid final : public IAdInterface {
public:
    // Starts the native class with the network's settings. Null on a device without a native layer.
    static std::unique_ptr<AdAndroid> Create(const std::string& jsonConfig, std::string javaClass);

    void RetryInitSdk() override { Call("retryInitSdk"); }

    bool IsBannerReady(ADTYPE) override { return Call("isBannerReady"); }
    void ShowBannerAd(ADTYPE) override { Call("showBanner"); }
    void HideBannerAd() override { Call("hideBanner"); }

    bool IsCubeReady(ADTYPE) override { return Call("isCubeReady"); }
    void ShowClueAd(ADTYPE) override { Call("showCube"); }
    void HideClueAd() override { Call("hideCube"); }

    bool IsInterAdReady(ADTYPE) override { return Call("isInterstitialReady"); }
    void ShowInterstitialAd(ADTYPE) override { Call("showInterteristal"); } // as the native classes spell it

    bool IsRewardAdReady(ADTYPE) override { return Call("isRewardVideoReady"); }
    void ShowRewardAd(ADTYPE) override { Call("showRewardVideo"); }
    void ShowRewardAdConfig() override { ShowRewardAd(ADTYPE::A_Config); }
    void ShowRewardAd2() override { ShowRewardAd(ADTYPE::A_Auto); }

    bool IsFullScreenVideoAdReady() override { return Call("isFullScreenVideoReady"); }
    void ShowFullScreenVideoAd() override { Call("showFullScreenVideo"); }

    void ShowExpressFeedAd(ADTYPE) override { Call("showExpressFeedAd"); }
    void HideExpressFeedAd() override { Call("hideExpressFeedAd"); }
    bool IsExpressFeedReady(ADTYPE) override { return Call("isExpressFeedReady"); }

    void OnExitGame() override { Call("OnExit"); }

private:
    // A call that fails is logged and answers false.
    bool Call(std::string_view method, const std::vector<std::string>& arguments = {}) const;

    std::string javaClass_;
};

} // namespace cafe
