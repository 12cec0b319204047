/*
 * Prices the model after the installed one, and on a claim raises the saved level by one. Past the
 * last model there is no config: both lists are empty and SetClaimGoods returns false.
 */
#include "hall/computers/PCComponentLevelUpPurchaseOperation.h"

#include "config/tables/PcComponentCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "hall/computers/PCRunScoreController.h"

namespace cafe {

std::vector<ICondition> PCComponentLevelUpPurchaseOperation::GetPurchaseCondition() const {
    return data_.IsEnable() ? ICondition::ToList(data_.config->unlocks()) : std::vector<ICondition>();
}

std::vector<DefaultConsume> PCComponentLevelUpPurchaseOperation::GetPurchaseConsume() const {
    return data_.IsEnable() ? PcComponents::GetConsumes(*data_.config, ignoreCoinCase_) : std::vector<DefaultConsume>();
}

bool PCComponentLevelUpPurchaseOperation::SetClaimGoods() {
    // data_ keeps the model found at construction, so a second claim by the same operation stops
    // here: config is level 4, and Level is 4 by then.
    if (!data_.IsEnable() || data_.userData == nullptr || data_.userData->Level >= data_.config->level()) {
        return false;
    }
    const int level = ++data_.userData->Level;
    PCRunScoreController::Instance().UpdateScore(); // saves the record
    // Sent last, so that listeners find the new level and score.
    MEventCentre::Broadcast(MEventType::OnPCComponentLevelUp,
                            OnPCComponentLevelUpArgs{data_.config->id(), data_._Type, level});
    return true;
}

} // namespace cafe
