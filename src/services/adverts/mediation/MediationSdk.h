#pragma once

#include "core/Common.h"

namespace cafe {

// The film that the game would like to have.
struct AdUnit {
    std::string codeId; // a key: never logged
    Vec2 imageAcceptedSize;
    std::string rewardName;
    int rewardAmount = 0;
    std::string userId;
    std::string mediaExtra;
    bool isExpressIfPossible = false;
};

// What a mediation SDK reports while it loads and shows a film. On the main thread: an SDK with threads of its own goes
// through `Loom`.
class RewardVideoListener : public Object {
public:
    // ---- loading
    virtual void OnRewardError(int code, const std::string& message) = 0;
    virtual void OnRewardVideoCached() = 0;

    // ---- showing
    virtual void OnAdShow() = 0;
    virtual void OnAdVideoBarClick() = 0;
    virtual void OnVideoComplete() = 0;
    virtual void OnRewardVerify(bool isVerified) = 0;
    virtual void OnAdClose() = 0;

    virtual void OnViewRenderFail(int code, const std::string& message) = 0;
    virtual void OnVideoError(int code, const std::string& message) = 0;
    virtual void OnRewardVerifyFail() = 0;
    virtual void OnWaterfallRitFillFail(const std::string& message) = 0;
    virtual void OnAdShowFailed(int code, const std::string& message) = 0;
};

// All that the game calls of a mediation SDK. `HouseFilms` is ours; one that asks a server must not do so before
// `Platform::IsAgreementAccepted`.
class MediationSdk : public Object {
public:
    virtual void LoadRewardVideoAd(const AdUnit& unit, Ref<RewardVideoListener> listener) = 0;
    virtual bool IsReady() const = 0;
    virtual void ShowRewardVideoAd(Ref<RewardVideoListener> listener) = 0;

    // ---- of the film that is loaded or running
    virtual std::string GetPreEcpm() const = 0; // what a thousand views earn, in hundredths
    virtual std::string GetAdNetworkRitId() const = 0;
    virtual std::string GetAdNetworkName() const = 0;
};

} // namespace cafe
