#pragma once

#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// Opens the VIP room, once and for good.
class UnlockVipRoomPurchaseOperation final : public BasePurchaseOperation {
public:
    std::vector<ICondition> GetPurchaseCondition() const override { return {}; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override;
    bool SetClaimGoods() override;
};

} // namespace cafe
