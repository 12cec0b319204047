#pragma once

#include "goods/purchases/BasePurchaseOperation.h"

class HallDecorateCfg;

namespace cafe {

// Buys a decoration, of the hall or of the VIP room. Its delivery begins; nothing is put in its place yet.
class HallDecPurchaseOperation final : public BasePurchaseOperation {
public:
    explicit HallDecPurchaseOperation(std::string_view goodsID);

    std::vector<ICondition> GetPurchaseCondition() const override { return m_TotalConditions; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override { return m_TotalConsume; }
    bool SetClaimGoods() override;

    bool IsMeetFindCondition(bool tellsWhy) const;
    bool IsMeetUnlockCondition(bool tellsWhy) const;

private:
    std::string m_GoodsID;
    const HallDecorateCfg* m_Config; // null: no table has it, and it can't be had
    std::vector<ICondition> m_TotalConditions;
    std::vector<DefaultConsume> m_TotalConsume;
};

} // namespace cafe
