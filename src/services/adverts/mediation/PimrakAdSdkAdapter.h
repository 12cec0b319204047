#pragma once

#include "services/adverts/mediation/MediationSdk.h"
#include "services/adverts/networks/IAdInterface.h"

#include <memory>

namespace cafe {

// Keeps one film of a mediation SDK loaded at all times, and turns the SDK's callbacks into the game's reports: for
// each film that was asked for exactly one `RewardClose`, whether it closes, closes twice or fails.
class PimrakAdSdkAdapter final : public IAdInterface {
public:
    PimrakAdSdkAdapter(std::unique_ptr<MediationSdk> sdk, std::string codeId);
    ~PimrakAdSdkAdapter() override;

    void Init() override { LoadReward(0); }
    bool IsRewardAdReady(ADTYPE) override { return IsLoaded(); }
    void ShowRewardAd(ADTYPE) override;

private:
    class Callbacks;
    enum class Showing { Nothing, Requested, OnScreen };

    bool IsLoaded() const { return rewardVideoAdLoadSuccess_ && sdk_->IsReady(); }
    // After that many seconds of game time, unless a film is loaded by then.
    void LoadReward(float seconds);
    void Load();
    void Shown();
    void ReportClose();

    std::unique_ptr<MediationSdk> sdk_;
    std::unique_ptr<Callbacks> callbacks_;
    std::string codeId_;
    bool rewardVideoAdLoadSuccess_ = false;
    Showing showing_ = Showing::Nothing;
    std::string m_ecpm, m_ritID, m_adnType; // of the film that was shown last
};

} // namespace cafe
