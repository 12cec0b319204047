/*
 * Holds one visitor's offer: SetAwards shows the goods and stores them, and ClaimGoods pays them
 * out when the pop closes after a film.
 */
#pragma once

#include "characters/special/pops/OfferPop.h"
#include "goods/AwardHelper.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

// What is in the delivery man's parcel.
class Pop_SpCus_Salesman final : public OfferPop {
public:
    void SetAwards(std::vector<DefaultGoods> goods);

private:
    std::string_view ShowReason() const override { return "特殊客人推销员弹框"; }
    std::string_view AdsPlace() const override { return "Ads_Reward_Saleman"; }
    void ClaimGoods() override;

    Ref<GoodsItemsGroup> m_GoodsItems;
    // Empty before SetAwards and after a claim.
    std::optional<GetGoodsAwardsOperation> getAwards_;

    FIELDS(Pop_SpCus_Salesman, OfferPop, m_GoodsItems)
};

} // namespace cafe
