#pragma once

#include "core/MonoSingleton.h"
#include "services/adverts/control/AdCtr.h"

#include <any>
#include <deque>
#include <mutex>
#include <optional>

namespace cafe {

// Between the game and the networks: passes requests on to the controller, paces interstitials, and queues what the
// networks report. Reports run in its next step, in the order in which they came: never in the middle of a request.
class AdManager final : public MonoSingleton<AdManager> {
public:
    static constexpr bool kOutlivesGame = true;
    static constexpr const char* PathInHierarchy = "Vex_SDK/AdManager";

    Callback<bool> OnAdRewarded;      // of the latest request: does the film count?
    Callback<> OnAdInterstitialClose; // of the latest interstitial
    Listeners<> OnRewardClose;        // a film has closed, seen or not
    Listeners<> OnAdClose;            // after that, and after an interstitial

    AdCtr& Controller() { return m_AdCtr; }
    void RetryInitSdk() { m_AdCtr.RetryInitSdk(); }
    // The player pressed the back key.
    void ExitGame() { m_AdCtr.OnExitGame(); }

    // ---- banners
    bool IsBannerReady() { return m_AdCtr.IsBannerReady(ADTYPE::A_Auto); }
    void ShowBannerAd();
    void HideBannerAd();
    bool IsBannerShow() const { return isBannerShow_; }
    bool IsCubeReady() { return m_AdCtr.IsCubeReady(ADTYPE::A_Auto); }
    void ShowClueAd();
    void HideClueAd();
    bool IsExpressFeedReady(ADTYPE kind) { return m_AdCtr.IsExpressFeedReady(kind); }
    void ShowExpressFeedAd(ADTYPE kind) { m_AdCtr.ShowExpressFeedAd(kind); }
    void HideExpressFeedAd() { m_AdCtr.HideExpressFeedAd(); }

    // ---- interstitials
    bool IsInterAdOk(ADTYPE kind) { return m_AdCtr.IsInterAdReady(kind); }
    void ShowInterstitialAd(Callback<> closeCallBack, ADTYPE kind);
    void ShowInterstitialAd(ADTYPE kind) { ShowInterstitialAd({}, kind); }
    bool IsFullScreenVideoAdReady() { return m_AdCtr.IsFullScreenVideoAdReady(); }
    void ShowFullScreenVideoAd() { m_AdCtr.ShowFullScreenVideoAd(); }

    // ---- paced interstitials: the first after 180 s of game time, each further one 5 s after the last
    bool IsInterAd_WaitTimeOk();
    void ShowInterstitialAd_WaitTime(Callback<> closeCallBack);
    // Takes the place of both of these times.
    void SetInterstitialAdWaitTime(float seconds) { waitTime_ = interstitialAdWaitTime_ = seconds; }
    void ResetInterstitialAdWaitTime() { interstitialAdWaitTime_ = waitTime_; }

    // ---- films with a reward. Features ask `AdsPlayManager::Reward()` instead.
    bool IsRewardAdOk(ADTYPE kind) { return m_AdCtr.IsRewardAdReady(kind); }
    void ShowRewardAd(Callback<bool> onRewarded, ADTYPE kind);
    void ShowRewardAdConfig(Callback<bool> onRewarded) { ShowRewardAd(std::move(onRewarded), ADTYPE::A_Config); }
    void ShowRewardAd2() { m_AdCtr.ShowRewardAd2(); } // for the same callback

    // ---- reports; any thread
    void OnRewardComplete(const std::any& isVerified);
    void OnAdRewardClose(const std::any&);
    void OnInterstitialClose(const std::any&);

    // An advert of any format has closed.
    void AdClose() { OnAdClose(); }
    static void AdLog(std::string_view text) { Log::i(text); }

    void OnSingletonInit() override;
    void Step() override;

private:
    enum class Report { Rewarded, NotVerified, RewardClose, InterstitialClose };

    void CountDown();
    void Enqueue(Report report);
    std::optional<Report> Dequeue();
    void Run(Report report);

    AdCtr m_AdCtr;
    std::mutex queueLock_;
    std::deque<Report> callbackQueue_;
    bool isBannerShow_ = false;
    bool isInterstitialWaitTimeOK_ = false;
    double waitTime_ = 5;
    double interstitialAdWaitTime_ = 180; // what is left of the wait
};

} // namespace cafe
