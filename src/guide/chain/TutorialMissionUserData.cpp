/*
 * Keeps the order number of the current mission and the count towards it, and moves both on when a
 * mission is finished. The mission is looked up in the table by that number at each call, so a
 * number without a row means that the chain is over. The setters leave the record unsaved:
 * NextMission and OnLoadFailAndNew save it themselves, other callers must do so.
 */
#include "guide/chain/TutorialMissionUserData.h"

#include "config/tables/TutorialMissionCfgs.h"
#include "core/KeyValueTools.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(TutorialMissionUserData);

const TutorialMissionCfg* TutorialMissionUserData::Mission() const {
    return GameDataManager::TutorialMissionCfgs().GetMissionByOrder(CurrentMissionOrder);
}

bool TutorialMissionUserData::HasDone() const {
    const TutorialMissionCfg* const mission = Mission();
    // A target of 3 is met by 3 and by 5. A finished chain answers false.
    return mission != nullptr && ActionProgress >= TargetOf(*mission);
}

std::int64_t TutorialMissionUserData::TargetOf(const TutorialMissionCfg& mission) {
    return ExtendMethods::ToLong(mission.value2());
}

void TutorialMissionUserData::SetCurrentMissionOrder(int order) {
    CurrentMissionOrder = order;
    KeyValueTools::SetInt(Format("{}CurrentMissionOrder", GUID), order);
}

void TutorialMissionUserData::SetActionProgress(std::int64_t progress) {
    ActionProgress = progress;
    KeyValueTools::SetLong(Format("{}ActionProgress", GUID), progress);
}

bool TutorialMissionUserData::NextMission() {
    // The order matters: completion is reported under the old number, the start under the new one.
    // Whether the mission is done isn't asked here, that is up to the caller.
    SetMissionComplete(CurrentMissionOrder);
    SetCurrentMissionOrder(CurrentMissionOrder + 1);
    // Otherwise the new mission would begin with the count of the old one.
    SetActionProgress(0);
    SaveData();
    SetMissionStart(CurrentMissionOrder);
    TellProgress();
    return HasMission();
}

void TutorialMissionUserData::TellProgress() const {
    // After the last mission there is no target to tell, so nothing is sent.
    if (const TutorialMissionCfg* const mission = Mission()) {
        MEventCentre::Broadcast(MEventType::OnTutorialMissionUpdateProgress,
                                OnTutorialMissionUpdateProgressArgs{mission->id(), ActionProgress, TargetOf(*mission)});
    }
}

void TutorialMissionUserData::OnLoadFailAndNew() {
    BaseUserData::OnLoadFailAndNew();
    // NextMission reports only the missions that follow, so the start of the first is reported
    // here.
    SetMissionStart(CurrentMissionOrder);
    SaveData(); // or each start would report it again
}

void TutorialMissionUserData::SetMissionStart(int order) {
    // A number past the table's end is passed over, which lets NextMission call this after the
    // last mission too.
    if (const TutorialMissionCfg* const mission = GameDataManager::TutorialMissionCfgs().GetMissionByOrder(order)) {
        MStatistics::OnMission_SideQuest_Start(mission->id(), mission->order());
    }
}

void TutorialMissionUserData::SetMissionComplete(int order) {
    if (const TutorialMissionCfg* const mission = GameDataManager::TutorialMissionCfgs().GetMissionByOrder(order)) {
        MStatistics::OnMission_SideQuest_Complete(mission->id(), mission->order());
    }
}

} // namespace cafe
