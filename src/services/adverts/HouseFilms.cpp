#include "services/adverts/HouseFilms.h"

#include "engine/base/Random.h"
#include "engine/files/Bundles.h"
#include "engine/time/Clock.h"
#include "platform/EventCenter.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/FilmScreen.h"

namespace cafe {
namespace {

constexpr double kPause = 1; // seconds
constexpr const char* kBundles[] = {"films", "people", "hall", "street"};

} // namespace

using engine::Bundles;
using engine::Clock;

HouseFilms::HouseFilms() : readyFrom_(Clock::Get().Now() + kPause) {
    for (const char* const bundle : kBundles) {
        Bundles::Get().Load(bundle);
    }
}

bool HouseFilms::IsRewardAdReady(ADTYPE) {
    return !isRunning_ && Clock::Get().IsOver(readyFrom_) && AdsPlayManager::ScriptedEnd() != FilmEnd::None &&
           std::all_of(std::begin(kBundles), std::end(kBundles),
                       [](const char* bundle) { return Bundles::Get().IsLoaded(bundle); });
}

void HouseFilms::ShowRewardAd(ADTYPE) {
    film_ = film_ < 0 ? engine::Random::Get().Int(0, 100) : film_ + 1;
    isRunning_ = FilmScreen::Show(film_, {this, &HouseFilms::Closed});
    if (!isRunning_) {
        Closed(false);
    }
}

void HouseFilms::Closed(bool isSeen) {
    isRunning_ = false;
    readyFrom_ = Clock::Get().Now() + kPause;
    if (isSeen) {
        EventCenter::SendEvent(EventCenterName::RewardComplete);
    }
    EventCenter::SendEvent(EventCenterName::RewardClose);
}

} // namespace cafe
