#pragma once

#include "esports/areas/ESportsAreaDataGroup.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// Lifts an area by a level. Past the last one of its state it is rebuilt as the next, which costs goods as well.
class ESportsAreaLevelUpPurchaseOperation final : public BasePurchaseOperation {
public:
    // `ignoreCoinCase`: without the coins, to ask whether a film could make up for what is missing.
    explicit ESportsAreaLevelUpPurchaseOperation(ESportsAreaTypeEnum decType, bool ignoreCoinCase = false);

    std::vector<ICondition> GetPurchaseCondition() const override { return conditions; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override { return consumeConfigs; }
    // Nobody may train there meanwhile.
    bool IsMeetExtractConditions(bool showMessage) const override;
    // By itself it is a present: nothing is asked or paid.
    bool SetClaimGoods() override;

    // The purchase rebuilds the area.
    bool IsStateChange() const { return m_Data.GetWillChangeState(); }

    Callback<> onReplaceArea; // after that

private:
    ESportsAreaDataGroup m_Data; // as it was before
    std::vector<ICondition> conditions;
    std::vector<DefaultConsume> consumeConfigs;
};

} // namespace cafe
