/*
 * Adds up what the decorations of one group that the player lacks cost in one material, then takes
 * off what the bag holds.
 */
#include "goods/DecorationNeeds.h"

#include "api/Decorations.h"
#include "config/tables/HallDecoratCfgs.h"
#include "goods/bag/InBagItemUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {

std::int64_t HallDecCanNeedGoods(std::string_view verticalType, std::string_view goodsID) {
    const bool isVipRoom = verticalType == "VipRoom";
    const HallDecoratCfgs& table = GameDataManager::HallDecoratCfgs();
    bool isNamed = false;
    std::int64_t needed = 0;
    for (const HallDecorateCfg& each : isVipRoom ? table.VipDecorates() : std::span(table.DesList())) {
        // The VIP list is taken whole, so only the other groups are told apart by their type.
        if ((!isVipRoom && each.verticaltype() != verticalType) || api::Decorations::Get().HasDecoration(each.id())) {
            continue;
        }
        for (const CfgAwards& price : each.buyconsumes()) {
            if (price.goodsid() == goodsID) {
                isNamed = true;
                needed += price.goodscount();
            }
        }
    }
    if (isNamed) {
        needed -= GameDataManager::Record<InBagItemUserData>().GetItemContByID(goodsID);
    }
    // Prices of 5 and 3 with 2 in the bag leave 6; for "VipRoom" that becomes 1.
    return isVipRoom ? (isNamed && needed > 0 ? 1 : 0) : (isNamed ? needed : -1);
}

} // namespace cafe
