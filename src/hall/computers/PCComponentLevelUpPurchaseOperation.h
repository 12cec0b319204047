#pragma once

#include "core/kinds/PCComponentTypeEnum.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "hall/computers/PcComponentDataGroup.h"

namespace cafe {

// Puts the next model of a kind into all computers.
class PCComponentLevelUpPurchaseOperation final : public BasePurchaseOperation {
public:
    // `ignoreCoinCase`: without the coins, to ask whether a film could make up for what is missing.
    PCComponentLevelUpPurchaseOperation(PCComponentTypeEnum type, bool ignoreCoinCase)
        : ignoreCoinCase_(ignoreCoinCase), data_(type, -1) {}

    std::vector<ICondition> GetPurchaseCondition() const override;
    std::vector<DefaultConsume> GetPurchaseConsume() const override;
    bool SetClaimGoods() override;

private:
    bool ignoreCoinCase_;
    PcComponentDataGroup data_;
};

} // namespace cafe
