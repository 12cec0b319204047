/*
 * Sells the VIP room for coins, at the price from the game settings. The claim is noted and saved
 * before anyone hears of it.
 */
#include "viproom/room/UnlockVipRoomPurchaseOperation.h"

#include "config/tables/GameSettings.h"
#include "core/MEventCentre.h"
#include "goods/GoodsFactory.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"
#include "viproom/VipRoomUserData.h"

namespace cafe {

std::vector<DefaultConsume> UnlockVipRoomPurchaseOperation::GetPurchaseConsume() const {
    return {GoodsFactory::GetCoinConsume(GameDataManager::GameSetting().unlockviproom())};
}

bool UnlockVipRoomPurchaseOperation::SetClaimGoods() {
    auto& room = GameDataManager::Record<VipRoomUserData>();
    // A second claim changes nothing, so message and event don't come twice.
    if (room.IsUnlock) {
        return false;
    }
    room.IsUnlock = true;
    room.AnyUserData::SaveData();
    UIManager::ShowMessageCenter("Msg_UnlockVipRoom_Suc");
    // Listeners read `IsUnlock` again, so it has to be set by now.
    MEventCentre::Broadcast(MEventType::OnVipRoomUnlock_NoArgs);
    return true;
}

} // namespace cafe
