/*
 * Colours a price plate by whether a purchase can be made now and shows the lock while its
 * condition isn't met. The cost is checked only once the condition holds, so a locked item looks
 * out of reach whatever the player owns.
 */
#include "hall/shop/PricePlate.h"

#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"

namespace cafe {

COMPONENT(PricePlate);

void PricePlate::Show(const BasePurchaseOperation& purchase) {
    const bool isAllowed = BasePurchaseOperation::IsMeetCondition(purchase.GetPurchaseCondition(), false);
    const bool canPay = isAllowed && BasePurchaseOperation::IsMeetConsume(purchase.GetPurchaseConsume(), false);
    plate_->SetColor(canPay ? payable_ : outOfReach_);
    lock_->SetActive(!isAllowed);
}

std::string PricePlate::SpriteOf(const DefaultConsume& price) {
    return price.GetGoodsID() == GoodsID::ID_GOLD ? std::string(GoodsResNameString::RES_ICON_COIN)
                                                  : price.GetIconResName();
}

} // namespace cafe
