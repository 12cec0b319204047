/*
 * Prices and carries out one step up for a member of the staff. The table rows are looked up at
 * construction and stay those of the old level, so the reward can still be worked out from them
 * after the controller has raised him.
 */
#include "characters/staff/HallStaffLevelUpPurchaseOperation.h"

#include "characters/staff/StaffController.h"
#include "config/tables/StaffCfgs.h"
#include "core/MAudioManager.h"
#include "goods/GoodsFactory.h"
#include "goods/bag/BagGoodsOperation.h"
#include "ui/UIManager.h"

namespace cafe {

std::vector<DefaultConsume> HallStaffLevelUpPurchaseOperation::GetPurchaseConsume() const {
    return {GoodsFactory::GetCoinConsume(data_.GetLevelUpNeedCoins())};
}

bool HallStaffLevelUpPurchaseOperation::SetClaimGoods() {
    // Read before the level-up, which sets this same flag in the save.
    const bool wasHired = data_.userData->IsPurchased;
    if (data_.configNextLv == nullptr || !StaffController::Instance().SetStaffLevelUp(data_.readID)) {
        if (showMessage) {
            UIManager::Refuse(data_.configNextLv == nullptr ? "Msg_LevelMax" : "Msg_NoServerTime");
        }
        return false;
    }
    // A hiring brings the whole amount of the old row, a later step only what the next row adds:
    // from 10 to 15 members gives 5.
    const int worth = data_.configLv->levelupawardmembers();
    if (const int members = wasHired ? data_.configNextLv->levelupawardmembers() - worth : worth; members > 0) {
        GoodsBagUtility::VIP().Add(members);
    }
    if (showMessage) {
        UIManager::ShowMessageCenter(wasHired ? "Msg_Staff_LevelUp" : "Msg_Staff_LevelUp_0");
    }
    if (playLvupSound) {
        MAudioManager::Instance().PlaySound("SoundEffect_LevelUp");
    }
    return true;
}

} // namespace cafe
