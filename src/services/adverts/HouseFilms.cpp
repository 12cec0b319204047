/*
 * Offers the game's own films in the manner of an advert network. Loading fetches the needed
 * bundles one after another, showing opens a FilmScreen, and the listener hears of each outcome.
 * How the film ended reaches it through Loom, on the main thread.
 */
#include "services/adverts/HouseFilms.h"

#include "engine/base/Random.h"
#include "engine/files/Bundles.h"
#include "platform/Loom.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/adverts/FilmScreen.h"

namespace cafe {
namespace {

constexpr const char* kFilmBundles[] = {"films", "people", "hall", "street"};
constexpr int kBundleMissing = 1, kNoScreen = 2; // error codes

} // namespace

void HouseFilms::LoadRewardVideoAd(const AdUnit&, Ref<RewardVideoListener> listener) {
    LoadBundles(0, listener);
}

// Loads the bundle at this index and calls itself with the next one from the answer. Index 4 is
// past the last of the four, so everything is there. A missing bundle ends the chain with an
// error, and those after it aren't tried.
void HouseFilms::LoadBundles(std::size_t first, Ref<RewardVideoListener> listener) {
    if (first == std::size(kFilmBundles)) {
        listener->OnRewardVideoCached();
        return;
    }
    const auto goOn = [this, first, listener](bool isFound) {
        if (isFound) {
            LoadBundles(first + 1, listener);
        } else {
            listener->OnRewardError(kBundleMissing, Format("there is no bundle {}", kFilmBundles[first]));
        }
    };
    engine::Bundles::Get().Load(kFilmBundles[first], {this, goOn});
}

bool HouseFilms::IsReady() const {
    return AdsPlayManager::ScriptedEnd() != FilmEnd::None;
}

void HouseFilms::ShowRewardVideoAd(Ref<RewardVideoListener> listener) {
    // A negative number means that no film was asked for yet. The first is drawn at random and the
    // rest follow in turn: after 57 come 58 and 59, which FilmScreen wraps to the films it has.
    film_ = film_ < 0 ? engine::Random::Get().Int(0, 100) : film_ + 1;
    // The listener hears of the end in the next frame: the screen also closes when the whole scene is taken down.
    const auto closed = [listener](bool isSeen) {
        Loom::QueueOnMainThread(Callback<>(listener.Get(), [listener, isSeen] { Closed(*listener, isSeen); }));
    };
    if (FilmScreen::Show(film_, {this, closed})) {
        listener->OnAdShow();
    } else {
        listener->OnAdShowFailed(kNoScreen, "there is no screen to show it on");
    }
}

void HouseFilms::Closed(RewardVideoListener& listener, bool isSeen) {
    // A film left early reports only its close. For one that was seen the verification goes first,
    // because the close settles the reward.
    if (isSeen) {
        listener.OnVideoComplete();
        listener.OnRewardVerify(true);
    }
    listener.OnAdClose();
}

} // namespace cafe
