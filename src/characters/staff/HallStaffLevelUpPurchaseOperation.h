#pragma once

#include "characters/staff/StaffDataGroup.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// Hires somebody whom the table knows, or lifts him by a level. Either brings members.
class HallStaffLevelUpPurchaseOperation final : public BasePurchaseOperation {
public:
    explicit HallStaffLevelUpPurchaseOperation(std::string_view id) : data_(id) {}

    std::vector<ICondition> GetPurchaseCondition() const override { return {data_.GetLevelUpCondition()}; }
    std::vector<DefaultConsume> GetPurchaseConsume() const override;
    bool SetClaimGoods() override;

    bool playLvupSound = false;

private:
    StaffDataGroup data_; // as it was before
};

} // namespace cafe
