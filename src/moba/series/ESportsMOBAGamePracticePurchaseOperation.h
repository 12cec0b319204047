#pragma once

#include "esports/series/ESportsMatchUserData.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// One match of a series that was won before, for practice. Not while the team plays a series.
class ESportsMOBAGamePracticePurchaseOperation final : public BasePurchaseOperation {
public:
    explicit ESportsMOBAGamePracticePurchaseOperation(std::string_view matchID);

    std::vector<ICondition> GetPurchaseCondition() const override { return {}; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override { return consumeConfigs; }
    bool SetClaimGoods() override;

protected:
    void OnClaim() override; // from now on the match owes it

private:
    ESportsMatchDataGroup m_Data;
    std::vector<DefaultConsume> consumeConfigs;
};

} // namespace cafe
