/*
 * Chooses at the Prepare moment who answers requests for rewarded films, and passes the banner
 * calls of the Adverts interface to the shared AdsBanner.
 */
#include "services/adverts/AdsPlayManager.h"

#include "api/Adverts.h"
#include "platform/Platform.h"
#include "services/adverts/AdsReward_WebGL.h"
#include "startup/Moments.h"

namespace cafe {
namespace {

struct AdvertsAnswers final : api::Adverts {
    void ShowBanner_H5() const override { AdsPlayManager::Banner().ShowBanner_H5(); }
    void HideBanner_H5() const override { AdsPlayManager::Banner().HideBanner_H5(); }
};

} // namespace

ANSWERS(Adverts, AdvertsAnswers);
AT_MOMENT(Prepare, [] { AdsPlayManager::Instance(); });
// This manager outlives the game, so a film still running must lose its reward here, or the next
// game would receive it.
AT_MOMENT(TearDown, [] { AdsPlayManager::Reward().ForfeitReward(); });

void AdsPlayManager::OnSingletonInit() {
    _Reward = Platform::IsWebGL ? std::make_unique<AdsReward_WebGL>() : std::make_unique<AdsRewardBase>();
    _Reward->Init();
}

} // namespace cafe
