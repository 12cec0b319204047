#include "goods/DecorationNeeds.h"

#include "api/Decorations.h"
#include "config/tables/HallDecoratCfgs.h"
#include "goods/GoodsFactory.h"
#include "goods/GoodsTaker.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

// Of all pieces that he doesn't have. A group's name, or empty for all.
std::vector<DefaultConsume> PricesLeft(std::span<const HallDecorateCfg> pieces, std::string_view group) {
    std::vector<DefaultConsume> prices;
    for (const HallDecorateCfg& piece : pieces) {
        if ((group.empty() || piece.verticaltype() == group) && !api::Decorations::Get().HasDecoration(piece.id())) {
            std::ranges::move(GoodsFactory::Convert(piece.buyconsumes()), std::back_inserter(prices));
        }
    }
    return prices;
}

struct DecorationsTaker final : GoodsTaker {
    std::vector<DefaultConsume> LeftToPay() const override {
        return PricesLeft(GameDataManager::HallDecoratCfgs().DesList(), "");
    }
};
INHERIT(GoodsTaker, DecorationsTaker);

} // namespace

std::int64_t HallDecCanNeedGoods(std::string_view verticalType, std::string_view goodsID) {
    const bool isVipRoom = verticalType == "VipRoom";
    const HallDecoratCfgs& table = GameDataManager::HallDecoratCfgs();
    bool isNamed = false;
    std::int64_t needed = 0;
    for (const DefaultConsume& price :
         isVipRoom ? PricesLeft(table.VipDecorates(), "") : PricesLeft(table.DesList(), verticalType)) {
        if (price.GetGoodsID() == goodsID) {
            isNamed = true;
            needed += price.Count();
        }
    }
    if (isNamed) {
        needed -= GameDataManager::Record<InBagItemUserData>().GetItemContByID(goodsID);
    }
    return isVipRoom ? (isNamed && needed > 0 ? 1 : 0) : (isNamed ? needed : -1);
}

} // namespace cafe
