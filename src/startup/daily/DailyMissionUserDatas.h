#pragma once

#include "core/OrderedMap.h"
#include "startup/daily/KeyValueDailyUserDatas.h"

namespace cafe {

// One of today's missions.
struct DailyMissionUserDatasArgs {
    std::string ID;
    std::int64_t ProgressValue = 0;
    bool HasClaimAward = false;
    bool HasMeetCondition = false;

    // Is it done? Then it stays so.
    bool CheckProgress();

    RECORD(DailyMissionUserDatasArgs, ID, ProgressValue, HasClaimAward, HasMeetCondition)
};

// Today's missions, in the order in which they were drawn.
struct DailyMissionUserDatas final : KeyValueDailyUserDatas<DailyMissionUserDatas> {
    OrderedMap<DailyMissionUserDatasArgs> _ExcuteMissions;

    // The draw needs conditions, which lie above this record. The missions' feature joins here and fills the empty set.
    static Listeners<DailyMissionUserDatas&>& OnDraw();

    void OnPassDay() override { GenNewMissions(); }
    void GenNewMissions();
    void Dev_GenNewMissions(); // another set for today
    // Their ids; the one that counts the others comes first.
    std::vector<std::string> GetMissions() const;
    // Null when it isn't one of today's.
    DailyMissionUserDatasArgs* FindMission(std::string_view id) { return _ExcuteMissions.Find(id); }

    RECORD(DailyMissionUserDatas, _ExcuteMissions, nextDayStamp)
};

} // namespace cafe
