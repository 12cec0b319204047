#pragma once

#include "esports/series/ESportsMatchUserData.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

// What a series brings: its own goods, or what practice for it may bring once it was won.
class ESportsSelectMatch_AwardArea final : public GameBase {
public:
    void SetData(const ESportsMatchDataGroup& series);

private:
    static std::vector<DefaultGoods> Goods(const ESportsMatchDataGroup& series);

    Ref<GoodsItemsGroup> _AwardsItems;

    FIELDS(ESportsSelectMatch_AwardArea, GameBase, _AwardsItems)
};

} // namespace cafe
