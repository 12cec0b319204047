#pragma once

#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// The street's next level. Price and members are those of the level that it leaves.
class OutsideLevelupPurchaseOperation final : public BasePurchaseOperation {
public:
    OutsideLevelupPurchaseOperation();

    std::vector<ICondition> GetPurchaseCondition() const override { return conditions_; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override { return consumes_; }
    bool SetClaimGoods() override;

    bool playLvupSound = true;

private:
    std::vector<ICondition> conditions_;
    std::vector<DefaultConsume> consumes_;
};

} // namespace cafe
