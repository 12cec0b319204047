#pragma once

#include "characters/special/pops/OfferPop.h"
#include "engine/text/Text.h"

namespace cafe {

// The guide asks whether her group may come in. From the film on it is owed to the player; she brings it herself, once
// this has closed.
class Pop_SpCus_TourGuide final : public OfferPop {
private:
    std::string_view ShowReason() const override { return "特殊客人导游弹框"; }
    std::string_view AdsPlace() const override { return "Ads_Reward_TourGuide"; }
    void Opened() override;
    void ClaimGoods() override;

    Ref<engine::Text> count_;

    FIELDS(Pop_SpCus_TourGuide, OfferPop, count_)
};

} // namespace cafe
