#pragma once

#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// Opens the club, once and for good.
class UnlockESportsPurchaseOperation final : public BasePurchaseOperation {
public:
    std::vector<ICondition> GetPurchaseCondition() const override;
    std::vector<DefaultConsume> GetPurchaseConsume() const override;
    bool SetClaimGoods() override;
};

} // namespace cafe
