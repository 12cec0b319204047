/*
 * Carries requests to the advert controller and brings the answers back to the game. The answers
 * come in as events, which only put a report into a locked queue; Step empties that queue and
 * calls the callbacks and close listeners. Step also counts down the wait between interstitials,
 * so both the pacing and the answers stand still when it isn't called.
 */
#include "services/adverts/AdManager.h"

#include "engine/time/Clock.h"
#include "platform/EventCenter.h"
#include "platform/VexSDK.h"
#include "services/adverts/NativeCallBack.h"

namespace cafe {

void AdManager::OnSingletonInit() {
    VexSDK::Instance().onExitGame.Add(this, &AdManager::ExitGame);
    NativeCallBack::Instance();
    AdRandomCtr::Instance().InitRandomConfig();
    m_AdCtr.Init();
    EventCenter::AddEvent(this, EventCenterName::RewardComplete, {this, &AdManager::OnRewardComplete});
    EventCenter::AddEvent(this, EventCenterName::RewardClose, {this, &AdManager::OnAdRewardClose});
    EventCenter::AddEvent(this, EventCenterName::InterstitialClose, {this, &AdManager::OnInterstitialClose});
}

void AdManager::Step() {
    CountDown();
    // Each report is taken out under the lock but run without it, so a callback may cause another
    // report without blocking itself. That one still runs in this step, since the loop goes on
    // until the queue is empty.
    while (const std::optional<Report> report = Dequeue()) {
        Run(*report);
    }
    m_AdCtr.Update();
}

// ---- requests

void AdManager::ShowBannerAd() {
    Log::i("====显示 底部横条广告====");
    m_AdCtr.ShowBannerAd(ADTYPE::A_Auto);
    isBannerShow_ = true;
}

void AdManager::HideBannerAd() {
    Log::i("====隐藏 底部横条广告====");
    isBannerShow_ = false;
    m_AdCtr.HideBannerAd();
}

void AdManager::ShowClueAd() {
    Log::i("====显示 中间方形广告====");
    m_AdCtr.ShowClueAd(ADTYPE::A_Auto);
}

void AdManager::HideClueAd() {
    Log::i("====隐藏 中间方形广告====");
    m_AdCtr.HideClueAd();
}

void AdManager::ShowInterstitialAd(Callback<> closeCallBack, ADTYPE kind) {
    // A report doesn't say which request it belongs to, so a close goes to the latest callback. It
    // has to be in place before the controller is asked.
    OnAdInterstitialClose = std::move(closeCallBack);
    m_AdCtr.ShowInterstitialAd(kind);
}

void AdManager::ShowRewardAd(Callback<bool> onRewarded, ADTYPE kind) {
    OnAdRewarded = std::move(onRewarded);
    m_AdCtr.ShowRewardAd(kind);
}

// ---- pacing

void AdManager::CountDown() {
    if (isInterstitialWaitTimeOK_) {
        return;
    }
    interstitialAdWaitTime_ -= engine::Clock::Get().Delta();
    // With the starting values the counter falls from 180 below 0, the flag is set and the counter
    // is loaded with 5. It then rests at 5, as the check above returns early, until a paced
    // interstitial clears the flag.
    if (interstitialAdWaitTime_ < 0) {
        isInterstitialWaitTimeOK_ = true;
        ResetInterstitialAdWaitTime();
    }
}

bool AdManager::IsInterAd_WaitTimeOk() {
    if (!isInterstitialWaitTimeOK_) {
        Log::i(Format("====插页剩余等待时间==== {:.1f}", interstitialAdWaitTime_));
        return false;
    }
    return IsInterAdOk(ADTYPE::A_Auto);
}

void AdManager::ShowInterstitialAd_WaitTime(Callback<> closeCallBack) {
    // A request that comes too early is dropped together with its callback; nothing is kept for
    // later.
    if (!isInterstitialWaitTimeOK_) {
        Log::i(Format("====插页剩余等待时间===={:.1f}", interstitialAdWaitTime_));
        return;
    }
    // From here CountDown runs again, starting from the value it loaded when the last wait ended.
    isInterstitialWaitTimeOK_ = false;
    ShowInterstitialAd(std::move(closeCallBack), ADTYPE::A_Auto);
}

// ---- reports

void AdManager::OnRewardComplete(const std::any& isVerified) {
    // The pointer form of any_cast gives null for another type instead of throwing. An event that
    // carries no bool therefore counts as rewarded, and only an explicit false becomes
    // NotVerified.
    const bool* const flag = std::any_cast<bool>(&isVerified);
    Enqueue(flag == nullptr || *flag ? Report::Rewarded : Report::NotVerified);
}

void AdManager::OnAdRewardClose(const std::any&) {
    Log::i("====:激励广告关闭回调!");
    Enqueue(Report::RewardClose);
}

void AdManager::OnInterstitialClose(const std::any&) {
    Log::i("====:插页广告关闭回调!");
    Enqueue(Report::InterstitialClose);
}

void AdManager::Enqueue(Report report) {
    const std::lock_guard guard(queueLock_);
    callbackQueue_.push_back(report);
}

std::optional<AdManager::Report> AdManager::Dequeue() {
    const std::lock_guard guard(queueLock_);
    if (callbackQueue_.empty()) {
        return std::nullopt;
    }
    const Report oldest = callbackQueue_.front();
    callbackQueue_.pop_front();
    return oldest;
}

void AdManager::Run(Report report) {
    switch (report) {
    case Report::Rewarded:
    case Report::NotVerified:
        Log::i(Format("====:激励发放奖励回调! {}", OnAdRewarded ? "有回调调函数" : "无回调函数"));
        // For AdsRewardBase this only marks the verdict. It pays out on RewardClose, so this
        // report has to stand ahead of the close in the queue.
        OnAdRewarded(report == Report::Rewarded);
        break;
    case Report::RewardClose:
        OnRewardClose();
        AdClose();
        break;
    case Report::InterstitialClose:
        OnAdInterstitialClose();
        AdClose();
        break;
    }
}

} // namespace cafe
