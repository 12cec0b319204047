#pragma once

#include "services/adverts/mediation/MediationSdk.h"

namespace cafe {

// Films of our own in the place of a vendor's SDK. They earn nothing, and nothing leaves the device.
class HouseFilms final : public MediationSdk {
public:
    void LoadRewardVideoAd(const AdUnit& unit, Ref<RewardVideoListener> listener) override;
    bool IsReady() const override;
    void ShowRewardVideoAd(Ref<RewardVideoListener> listener) override;

    std::string GetPreEcpm() const override { return "0"; }
    std::string GetAdNetworkRitId() const override { return std::to_string(film_); }
    std::string GetAdNetworkName() const override { return "HouseFilms"; }

private:
    // Opens the bundles from that one on, one after the other.
    void LoadBundles(std::size_t first, Ref<RewardVideoListener> listener);
    static void Closed(RewardVideoListener& listener, bool isSeen);

    int film_ = -1;
};

} // namespace cafe
