/*
 * Draws the ground of a price from two separate questions: the colour follows whether the purchase
 * is possible, the lock only its condition, so a plate may be unlit without a lock.
 */
#include "goods/screens/PricePlate.h"

#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"

namespace cafe {

COMPONENT(PricePlate);

void PricePlate::Show(const BasePurchaseOperation& purchase) {
    plate_->SetColor(purchase.IsPossible() ? payable_ : outOfReach_);
    lock_->SetActive(!BasePurchaseOperation::IsMeetCondition(purchase.GetPurchaseCondition(), false));
}

std::string PricePlate::SpriteOf(const DefaultConsume& price) {
    return price.GetGoodsID() == GoodsID::ID_GOLD ? std::string(GoodsResNameString::RES_ICON_COIN)
                                                  : price.GetIconResName();
}

} // namespace cafe
