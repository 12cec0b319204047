/*
 * Starts and ends an errand: AcceptMission records when it falls due, and CompleteMission closes
 * it and hands out its awards, each saving the record after its changes.
 */
#include "characters/errands/ExpatriatesMissionOperation.h"

#include "characters/errands/ExpatriatesUserData.h"
#include "config/tables/ExpatriatesCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "goods/AwardHelper.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

bool ExpatriatesMissionOperation::AcceptMission() const {
    auto& errands = GameDataManager::Record<ExpatriatesUserData>();
    const ExpatriatesCfg* const config = GameDataManager::ExpatriatesCfgs().FindConfig(mission_);
    std::int64_t now = 0;
    // One errand at a time, and none without the server's time, from which its end is reckoned.
    if (config == nullptr || !errands.GetList().empty() || !GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    // A time of 1000 and a wait of 600 end it at 1600. The list is empty here, so Find is told to
    // add the entry.
    errands.Find(mission_, true)->EndStamp = now + config->waittime();
    MEventCentre::Broadcast(MEventType::OnExpatriatesAccept, OnExpatriatesAcceptArgs{mission_});
    errands.SaveData();
    return true;
}

bool ExpatriatesMissionOperation::CompleteMission() const {
    auto& errands = GameDataManager::Record<ExpatriatesUserData>();
    const ExpatriatesCfg* const config = GameDataManager::ExpatriatesCfgs().FindConfig(mission_);
    // The record has to agree before anything is awarded; a refusal pays nothing.
    if (config == nullptr || !errands.CompleteMission(mission_)) {
        return false;
    }
    const std::vector<DefaultGoods> awards = GoodsFactory::Convert(config->awards());
    AwardHelper::GetAwardsByGoods(awards);
    errands.SaveData();
    if (!awards.empty()) {
        UIManager::Award(AwardHelper::GetAwardsMessage(awards));
    }
    return true;
}

} // namespace cafe
