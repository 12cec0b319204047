#pragma once

#include "core/Common.h"

namespace cafe {

// The advert networks. In a request `A_Auto` means any of them and `A_Config` one drawn by the configured weights.
// `A_Auto` is also the kind of the mediation plug-in, which chooses among networks itself.
enum class ADTYPE {
    A_Auto = 0,
    A_OPPO = 1,
    A_VIVO = 2,
    A_GDT = 3,
    A_M4399 = 4,
    A_TTAd = 5,
    A_Admob = 6,
    A_EngineAd = 7,
    A_VungleAd = 8,
    A_ZLP = 9,
    A_FaceBook = 10,
    A_MTGAD = 11,
    A_VornAD = 12,
    A_Config = 100,
};
BOOST_DESCRIBE_ENUM(ADTYPE, A_Auto, A_OPPO, A_VIVO, A_GDT, A_M4399, A_TTAd, A_Admob, A_EngineAd, A_VungleAd, A_ZLP,
                    A_FaceBook, A_MTGAD, A_VornAD, A_Config)

// What the game asks of an advert network. A format that a network doesn't override is never ready.
//
// Networks report through the EventCenter, on the main thread: `RewardComplete` when a film was seen (with `false` when
// it doesn't count), then always `RewardClose`, also for a film that couldn't be shown; `InterstitialClose` likewise.
class IAdInterface : public Object {
public:
    virtual void Init() {}
    virtual void RetryInitSdk() {}

    // ---- the banner at the bottom
    virtual bool IsBannerReady(ADTYPE) { return false; }
    virtual void ShowBannerAd(ADTYPE) {}
    virtual void HideBannerAd() {}

    // ---- the square banner: "Cube" and "Clue" are the same
    virtual bool IsCubeReady(ADTYPE) { return false; }
    virtual void ShowClueAd(ADTYPE) {}
    virtual void HideClueAd() {}

    // ---- interstitials
    virtual bool IsInterAdReady(ADTYPE) { return false; }
    virtual bool IsInterAd_WaitTimeReady(ADTYPE) { return false; }
    virtual void ShowInterstitialAd_WaitTime(ADTYPE) {}
    virtual void ShowInterstitialAd(ADTYPE) {}

    // ---- films for a reward
    virtual bool IsRewardAdReady(ADTYPE) { return false; }
    virtual void ShowRewardAd(ADTYPE) {}
    virtual void ShowRewardAdConfig() {}
    virtual void ShowRewardAd2() {}

    // ---- films without a reward, shown in place of an interstitial
    virtual bool IsFullScreenVideoAdReady() { return false; }
    virtual void ShowFullScreenVideoAd() {}

    // ---- the native feed
    virtual void ShowExpressFeedAd(ADTYPE) {}
    virtual void HideExpressFeedAd() {}
    virtual bool IsExpressFeedReady(ADTYPE) { return false; }

    virtual void OnExitGame() {}
};

} // namespace cafe
