#pragma once

#include "startup/daily/DailyAllNight.h"
#include "startup/daily/DailyESportsMatch.h"
#include "startup/daily/DailyHall.h"
#include "startup/daily/DailyMissionUserDatas.h"
#include "startup/daily/DailySpecialCustomer.h"
#include "startup/daily/DailySponsor.h"
#include "startup/daily/DailySubbranchUserData.h"
#include "startup/daily/PastDays.h"
#include "startup/saves/BaseUserData.h"

namespace cafe {

// What begins anew each day, a part for each feature. The day is settled when the game is ready, before the observers
// look, and checked every second from then on. Each part announces its new day with OnDailyMissionReset.
struct DailyUserData final : BaseUserData<DailyUserData> {
    DailyHall _DailyHall;
    DailyMissionUserDatas _DailyMission;
    DailyESportsMatch _DailyESportsMatch;
    DailySponsor _DailySponsor;
    DailyAllNight _DailyAllNight;
    DailySpecialCustomer _DailySpecialCustomer;
    DailySubbranchUserData _DailySubbranch;
    PastDays pastDays;

    // Looks whether a new day has begun for any part, in their order.
    void CheckPassDay();
    void FitToTables(TableFit& fit) override;

    RECORD(DailyUserData, _DailyHall, _DailyMission, _DailyESportsMatch, _DailySponsor, _DailyAllNight,
           _DailySpecialCustomer, _DailySubbranch, pastDays)
};

} // namespace cafe
