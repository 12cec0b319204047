/*
 * Empties the day's missions, has the listeners of OnDraw fill them again, and judges each
 * mission's progress against its table entry.
 */
#include "startup/daily/DailyMissionUserDatas.h"

#include "config/tables/DailyMissionCfgs.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "startup/GameDataManager.h"

namespace cafe {

bool DailyMissionUserDatasArgs::CheckProgress() {
    if (HasMeetCondition) {
        return true;
    }
    const DailyMissionCfg* const mission = GameDataManager::DailyMissionCfgs().FindConfig(ID);
    if (mission == nullptr) {
        Log::e("NullMissionData Error " + ID);
        return false;
    }
    // The result is kept in the record, so a later change of the table can't undo it. With an
    // `actionvalue` of 5, a progress of 5 is enough.
    HasMeetCondition = ProgressValue >= mission->actionvalue();
    return HasMeetCondition;
}

Listeners<DailyMissionUserDatas&>& DailyMissionUserDatas::OnDraw() {
    static Listeners<DailyMissionUserDatas&> onDraw; // joined before `main`, in any order of files
    return onDraw;
}

void DailyMissionUserDatas::GenNewMissions() {
    _ExcuteMissions.clear();
    OnDraw()(*this);
}

// Does what PassDay does but leaves `nextDayStamp` alone, so the day still ends at its usual time.
void DailyMissionUserDatas::Dev_GenNewMissions() {
    OnPassDay();
    SaveData();
    MEventCentre::Broadcast(MEventType::OnDailyMissionReset, OnDailyMissionResetArgs{this});
}

std::vector<std::string> DailyMissionUserDatas::GetMissions() const {
    std::vector<std::string> ids;
    for (const auto& [id, mission] : _ExcuteMissions) {
        // Drawn as a, b, all, c, they are returned as all, a, b, c.
        ids.insert(GameDataManager::DailyMissionCfgs().IsCompleteAllMission(id) ? ids.begin() : ids.end(), id);
    }
    return ids;
}

} // namespace cafe
