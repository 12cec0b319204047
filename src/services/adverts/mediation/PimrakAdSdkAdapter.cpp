/*
 * Keeps a rewarded film in stock and turns the SDK's reports into game events and statistics.
 * LoadReward waits and then calls Load; OnRewardVideoCached marks the film as loaded, and
 * ShowRewardAd uses it up. From there `showing_` goes from Requested to OnScreen in Shown and back
 * to Nothing in ReportClose, which tells the game. Closing and the failure reports each order the
 * next load, so the cycle goes on by itself.
 */
#include "services/adverts/mediation/PimrakAdSdkAdapter.h"

#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "engine/draw/Camera.h"
#include "platform/DelayCallAction.h"
#include "platform/EventCenter.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/mediation/EcpmMilestones.h"
#include "services/analytics/TKAnalytics.h"

namespace cafe {
namespace {

// Seconds until the next load.
constexpr float kAfterClose = 1;
constexpr float kAfterRenderFailure = 10;
constexpr float kAfterFailure = 30;

} // namespace

// What each of the SDK's callbacks means for the adapter.
class PimrakAdSdkAdapter::Callbacks final : public RewardVideoListener {
public:
    explicit Callbacks(PimrakAdSdkAdapter& adapter) : adapter_(adapter) {}

    void OnRewardError(int code, const std::string& message) override {
        Retry(kAfterFailure, Format("==GroMore RewardError code:{0} msg:{1}", code, message));
    }
    void OnRewardVideoCached() override {
        Log::i("==GroMore Reward Load Suc");
        adapter_.rewardVideoAdLoadSuccess_ = true;
    }

    void OnAdShow() override { adapter_.Shown(); }
    void OnAdVideoBarClick() override {
        // Filled by Shown, as is `m_ecpm`; both keep the last film's values until the next one is
        // shown.
        if (!adapter_.m_adnType.empty()) {
            TKAnalytics::tap_ad(adapter_.m_adnType);
        }
    }
    void OnVideoComplete() override { EcpmMilestones::TrackingEvent(EngineExtensions::ToInt(adapter_.m_ecpm)); }
    void OnRewardVerify(bool isVerified) override {
        // Only a verified view is tracked, but the event goes out either way and carries the
        // verdict, so listeners have to look at it.
        if (isVerified && !adapter_.m_ecpm.empty()) {
            TKAnalytics::ad_ecpm(adapter_.m_ecpm);
        }
        EventCenter::SendEvent(EventCenterName::RewardComplete, std::any(isVerified));
    }
    void OnAdClose() override {
        // Lowered before ReportClose, so whoever hears RewardClose no longer finds the spent film
        // marked as loaded.
        adapter_.rewardVideoAdLoadSuccess_ = false;
        adapter_.ReportClose();
        adapter_.LoadReward(kAfterClose);
    }

    void OnViewRenderFail(int code, const std::string& message) override {
        Retry(kAfterRenderFailure, Format("==GroMore OnViewRenderFail code:{0} msg:{1}", code, message));
        adapter_.ReportClose();
    }
    void OnVideoError(int code, const std::string& message) override {
        Retry(kAfterFailure, Format("==GroMore OnVideoError code:{0} msg:{1}", code, message));
        adapter_.ReportClose();
    }
    // The film stays on the screen, and closes as usual.
    void OnRewardVerifyFail() override { Retry(kAfterFailure, "==GroMore OnRewardVerifyFail "); }
    // While a film is on the screen this is about another one.
    void OnWaterfallRitFillFail(const std::string& message) override {
        Retry(kAfterFailure, "==GroMore OnWaterfallRitFillFail  msg:" + message);
        if (adapter_.showing_ == Showing::Requested) {
            adapter_.ReportClose();
        }
    }
    void OnAdShowFailed(int code, const std::string& message) override {
        Retry(kAfterFailure, Format("==GroMore OnAdShowFailed code:{0} msg:{1}", code, message));
        adapter_.ReportClose();
    }

private:
    // Orders a load but leaves `showing_` alone; callbacks that also end a show call ReportClose
    // themselves. Where several delays overlap, a later Load returns at once if a film is there by
    // then.
    void Retry(float seconds, const std::string& why) {
        Log::w(why);
        adapter_.LoadReward(seconds);
    }

    PimrakAdSdkAdapter& adapter_;
};

// The callbacks keep a reference to this adapter, so it has to stay at its address while the SDK
// may still report.
PimrakAdSdkAdapter::PimrakAdSdkAdapter(std::unique_ptr<MediationSdk> sdk, std::string codeId)
    : sdk_(std::move(sdk)), callbacks_(std::make_unique<Callbacks>(*this)), codeId_(std::move(codeId)) {}

// Defined here because destroying `callbacks_` needs the complete Callbacks class, which only this
// file has.
PimrakAdSdkAdapter::~PimrakAdSdkAdapter() = default;

void PimrakAdSdkAdapter::LoadReward(float seconds) {
    DelayCallAction::DelayAction(seconds, {this, &PimrakAdSdkAdapter::Load});
}

void PimrakAdSdkAdapter::Load() {
    if (IsLoaded()) {
        return;
    }
    const AdUnit unit{.codeId = codeId_,
                      .imageAcceptedSize = engine::Camera::ScreenSize(),
                      .rewardName = "金币",
                      .rewardAmount = 1,
                      .userId = "user123",
                      .mediaExtra = "media_extra",
                      .isExpressIfPossible = true};
    sdk_->LoadRewardVideoAd(unit, callbacks_.get());
}

void PimrakAdSdkAdapter::ShowRewardAd(ADTYPE) {
    if (!IsLoaded()) {
        return;
    }
    rewardVideoAdLoadSuccess_ = false;
    // Set before the SDK is called: a report that comes from inside that call must already find
    // Requested, or Shown would not move on to OnScreen and ReportClose would send nothing.
    showing_ = Showing::Requested;
    LoadReward(AdsRewardBase::kLongestFilm); // in case the SDK never reports anything
    sdk_->ShowRewardVideoAd(callbacks_.get());
}

void PimrakAdSdkAdapter::Shown() {
    rewardVideoAdLoadSuccess_ = false;
    // Without a request the state stays Nothing, so a stray report of a show doesn't lead to a
    // RewardClose later.
    if (showing_ == Showing::Requested) {
        showing_ = Showing::OnScreen;
    }
    const std::string preEcpm = sdk_->GetPreEcpm();
    // From hundredths to whole units with two decimals: "12345" becomes "123.45", and the "0" of
    // HouseFilms "0.00", which is not empty and so still passes the check in OnRewardVerify.
    m_ecpm = Format("{:.2f}", EngineExtensions::ToFloat(preEcpm) / 100.0);
    m_ritID = sdk_->GetAdNetworkRitId();
    m_adnType = sdk_->GetAdNetworkName();
    TKAnalytics::ad_start({{"ad_type", "Reward"}, {"view_reason", AdsPlayManager::Reward().AdsNameID()}});
    Log::i(Format("==OnAdShow ecpm:{}  ritID:{}  adnType:{}", preEcpm, m_ritID, m_adnType));
}

void PimrakAdSdkAdapter::ReportClose() {
    // One RewardClose for each request: when OnVideoError is followed by OnAdClose, the second
    // finds Nothing and stays silent. The state is reset before the event goes out, so a listener
    // that asks for the next film right away doesn't have its Requested overwritten.
    if (std::exchange(showing_, Showing::Nothing) != Showing::Nothing) {
        EventCenter::SendEvent(EventCenterName::RewardClose);
    }
}

} // namespace cafe
