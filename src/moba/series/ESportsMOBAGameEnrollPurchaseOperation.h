#pragma once

#include "esports/series/ESportsMatchUserData.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// The team enrols in a series. It plays one at a time.
class ESportsMOBAGameEnrollPurchaseOperation final : public BasePurchaseOperation {
public:
    explicit ESportsMOBAGameEnrollPurchaseOperation(std::string_view matchID);

    std::vector<ICondition> GetPurchaseCondition() const override { return conditions; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override { return consumeConfigs; }
    bool SetClaimGoods() override;

private:
    void SetMatchEnroll() const;

    ESportsMatchDataGroup m_Data;
    std::vector<ICondition> conditions;
    std::vector<DefaultConsume> consumeConfigs;
};

} // namespace cafe
