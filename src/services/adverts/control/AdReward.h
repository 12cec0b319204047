#pragma once

#include "services/adverts/control/LookCount.h"
#include "services/adverts/networks/AdTable.h"

namespace cafe {

// Chooses the network for a film with a reward.
class AdReward final {
public:
    explicit AdReward(const AdTable& table) : table_(table) {}

    AdReadiness IsRewardAdReady(ADTYPE kind) const;
    // Shows a film of that network; when it has none, or for `A_Auto`, of the first in the fixed order that has one.
    void ShowRewardAd(ADTYPE kind) const;
    // Shows one of a network drawn by the configured weights.
    void ShowRewardAdConfig();

private:
    bool RewardVideoShow(ADTYPE kind) const;

    const AdTable& table_;
    LookCount lookCount_;
};

} // namespace cafe
