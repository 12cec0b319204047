#pragma once

#include "goods/purchases/BasePurchaseOperation.h"
#include "hall/games/PCGameDataGroup.h"

namespace cafe {

// Buys a game, or its next level.
class HallPCGamePurchaseOperation final : public BasePurchaseOperation {
public:
    explicit HallPCGamePurchaseOperation(std::string_view gameID);

    std::vector<ICondition> GetPurchaseCondition() const override { return m_Conditions; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override { return m_ConsumeConfig; }
    // Only the level that it was made for: false when the game has got that meanwhile.
    bool SetClaimGoods() override;

private:
    std::string m_GameID;
    PCGameDataGroup m_Data;
    std::vector<ICondition> m_Conditions;
    std::vector<DefaultConsume> m_ConsumeConfig;
};

} // namespace cafe
