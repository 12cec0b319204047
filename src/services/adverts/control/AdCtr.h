#pragma once

#include "services/adverts/control/AdBanner.h"
#include "services/adverts/control/AdInterstitial.h"
#include "services/adverts/control/AdReward.h"
#include "services/adverts/networks/AdBase.h"

namespace cafe {

// All networks as if they were one. A request names a network, or leaves the choice to the fixed order (`A_Auto`) or to
// the weights (`A_Config`). Main thread only.
class AdCtr final : public IAdInterface {
public:
    void Init() override;
    // Where two are of one kind, the first stays.
    void RegisterAd(std::unique_ptr<AdBase> ad);
    // To be called each frame.
    void Update();

    bool IsBannerReady(ADTYPE kind) override;
    void ShowBannerAd(ADTYPE kind) override;
    void HideBannerAd() override { bottom_.Hide(); }

    bool IsCubeReady(ADTYPE kind) override;
    void ShowClueAd(ADTYPE kind) override { cube_.Show(kind); }
    void HideClueAd() override { cube_.Hide(); }

    bool IsInterAdReady(ADTYPE kind) override;
    void ShowInterstitialAd(ADTYPE kind) override;
    void ShowInterstitialAdConfig() { interstitial_.ShowInterstitialAdConfig(); }

    bool IsRewardAdReady(ADTYPE kind) override;
    bool IsRewardAdOk2(ADTYPE kind) const { return reward_.IsRewardAdReady(kind).ready; } // without a line in the log
    void ShowRewardAd(ADTYPE kind) override;
    void ShowRewardAdConfig() override { reward_.ShowRewardAdConfig(); }
    void ShowRewardAd2() override { reward_.ShowRewardAd(ADTYPE::A_Auto); }

    bool IsExpressFeedReady(ADTYPE kind) override;
    void ShowExpressFeedAd(ADTYPE kind) override { feed_.Show(kind); }
    void HideExpressFeedAd() override { feed_.Hide(); }

    void OnExitGame() override;

private:
    AdTable m_AdDic;
    AdReward reward_{m_AdDic};
    AdInterstitial interstitial_{m_AdDic};
    AdBanner bottom_{m_AdDic, AdBanner::kBottom};
    AdBanner cube_{m_AdDic, AdBanner::kCube};
    AdBanner feed_{m_AdDic, AdBanner::kExpressFeed};
};

} // namespace cafe
