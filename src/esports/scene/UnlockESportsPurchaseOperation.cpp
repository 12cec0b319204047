/*
 * Describes the purchase that opens the esports club: the condition and the coin price come from
 * the game settings, and SetClaimGoods sets the flag, saves it and then tells the player and the
 * listeners.
 */
#include "esports/scene/UnlockESportsPurchaseOperation.h"

#include "config/tables/GameSettings.h"
#include "core/MEventCentre.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "esports/ESportsUserData.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

std::vector<ICondition> UnlockESportsPurchaseOperation::GetPurchaseCondition() const {
    return {DefaultConditioin(ConditionTypeEnum::needVIP,
                              std::to_string(GameDataManager::GameSetting().unlockesportsneedmembers()))};
}

std::vector<DefaultConsume> UnlockESportsPurchaseOperation::GetPurchaseConsume() const {
    return {GoodsFactory::GetCoinConsume(GameDataManager::GameSetting().unlockesportsconsumecoin())};
}

bool UnlockESportsPurchaseOperation::SetClaimGoods() {
    auto& club = GameDataManager::Record<ESportsUserData>();
    // An open club returns false before anything is saved, shown or broadcast, so the event goes
    // out only on the change from closed to open.
    if (club.GetIsUnlock()) {
        return false;
    }
    club.SetIsUnlock(true);
    club.SaveData();
    UIManager::ShowMessageCenter("Msg_UnlockESports_Suc");
    MEventCentre::Broadcast(MEventType::OnESportsUnlock_NoArgs);
    return true;
}

} // namespace cafe
