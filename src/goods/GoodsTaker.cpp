#include "goods/GoodsTaker.h"

#include "core/Saturating.h"
#include "goods/bag/BagGoodsOperation.h"

namespace cafe {

bool IsWanted(std::string_view goodsID) {
    if (goodsID == GoodsID::ID_GOLD || goodsID == GoodsID::ID_VIP) {
        return true; // every counter takes coins, and a café is never too well known
    }
    std::int64_t price = 0;
    ReflectTools::CreateInherit<GoodsTaker>([&](const std::unique_ptr<GoodsTaker>& taker) {
        for (const DefaultConsume& each : taker->LeftToPay()) {
            price = each.GetGoodsID() == goodsID ? Plus(price, each.Count()) : price;
        }
    });
    return price > GoodsBagUtility::GetGoods(goodsID).GetGoodsCount();
}

} // namespace cafe
