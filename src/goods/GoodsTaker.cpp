/*
 * Decides whether more of a goods is still of use. Some always are; for the rest, the open bills
 * of all GoodsTaker classes are added up and held against the bag.
 */
#include "goods/GoodsTaker.h"

#include "core/Saturating.h"
#include "goods/bag/BagGoodsOperation.h"

#include <array>

namespace cafe {

bool IsWanted(std::string_view goodsID) {
    // Missions count these to the end, and branch stores always have a dearer floor.
    constexpr std::array kAlways{GoodsID::ID_GOLD, GoodsID::ID_VIP, GoodsID::ID_VIPGOLD, GoodsID::ID_Diamond,
                                 GoodsID::ID_Reputation};
    if (std::ranges::count(kAlways, goodsID) > 0 || IsShopMgrDebris(goodsID)) {
        return true;
    }
    std::int64_t price = 0;
    ReflectTools::CreateInherit<GoodsTaker>([&](const std::unique_ptr<GoodsTaker>& taker) {
        for (const DefaultConsume& each : taker->LeftToPay()) {
            price = each.GetGoodsID() == goodsID ? Plus(price, each.Count()) : price;
        }
    });
    // Bills of 3 and 4 make 7: with 6 in the bag more is wanted, with 7 it isn't.
    return price > GoodsBagUtility::GetGoods(goodsID).GetGoodsCount();
}

} // namespace cafe
