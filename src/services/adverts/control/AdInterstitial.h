#pragma once

#include "services/adverts/control/LookCount.h"
#include "services/adverts/networks/AdTable.h"

namespace cafe {

// Chooses the network for an interstitial; one that has a full-screen film shows that instead. For 6 s after either,
// none is ready.
class AdInterstitial final {
public:
    explicit AdInterstitial(const AdTable& table) : table_(table) {}

    AdReadiness IsInterAdReady(ADTYPE kind) const;
    // Shows one of that network; when it has none, or for `A_Auto`, of the first in the fixed order that has one.
    void ShowInterstitialAd(ADTYPE kind);
    // Shows one of a network drawn by the configured weights.
    void ShowInterstitialAdConfig();

private:
    bool IsTooSoon() const;
    bool InterstitialShow(ADTYPE kind);

    const AdTable& table_;
    LookCount lookInterstitialCount_;
    std::int64_t lastPlayTime_ = 0; // on the game's clock
};

} // namespace cafe
