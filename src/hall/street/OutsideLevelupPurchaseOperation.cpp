/*
 * Sells the step from the street's current level to the next. The constructor copies the member
 * need and coin price of the level in force, so an operation is good for one step and has to be
 * built anew after it.
 */
#include "hall/street/OutsideLevelupPurchaseOperation.h"

#include "config/tables/HallOutsideCfgs.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "goods/GoodsFactory.h"
#include "hall/street/HallOutSideUserData.h"
#include "hall/street/OutsideController.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

OutsideLevelupPurchaseOperation::OutsideLevelupPurchaseOperation() {
    if (const HallOutsideCfg* const level = OutsideController::GetCurrentLevelConfig()) {
        conditions_.emplace_back(ConditionTypeEnum::needVIP, std::to_string(level->needvip()));
        consumes_.push_back(GoodsFactory::GetCoinConsume(level->consumecoin()));
    }
}

bool OutsideLevelupPurchaseOperation::SetClaimGoods() {
    // Refused before anything is touched: with no current or no next level, the record, the
    // listeners and the sound are left alone.
    if (const HallOutsideDataGroup levels; levels.configLv == nullptr || levels.configLvNext == nullptr) {
        UIManager::Refuse("已满级");
        return false;
    }
    auto& street = GameDataManager::Record<HallOutSideUserData>();
    // Listeners get the level already raised, 3 when leaving 2, and hear of it before the record
    // is saved.
    ++street.Level;
    MEventCentre::Broadcast(MEventType::OnOutsideLevelChanged, OnOutsideLevelChangedArgs{street.Level});
    street.SaveData();
    if (playLvupSound) {
        MAudioManager::Instance().PlaySound("SoundEffect_LevelUp");
    }
    return true;
}

} // namespace cafe
