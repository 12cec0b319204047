/*
 * Drives the daily parts: once the game is initialised, and each second after that, every part is
 * asked whether its day has passed. Each has its own stamp, so one can move on while another
 * waits. After loading, FitToTables removes missions without a table entry and a visitor's time
 * that lies too far ahead.
 */
#include "startup/daily/DailyUserData.h"

#include "config/tables/DailyMissionCfgs.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"
#include "core/Saturating.h"
#include "core/TimeHelper.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {
namespace {

void CheckTheDay() {
    GameDataManager::Record<DailyUserData>().CheckPassDay();
}

} // namespace

SAVE_RECORD(DailyUserData);

AT_MOMENT(Prepare, [] { MEventCentre::AddListener(MEventType::OnGameInited_NoArgs, {&CheckTheDay}); });
AT_MOMENT(EachSecond, &CheckTheDay);

void DailyUserData::CheckPassDay() {
    for (BaseDailyUserDatas* const part :
         std::initializer_list<BaseDailyUserDatas*>{&_DailyHall, &_DailyMission, &_DailyESportsMatch, &_DailySponsor,
                                                    &_DailyAllNight, &_DailySpecialCustomer, &_DailySubbranch}) {
        part->CheckPassDay();
    }
}

void DailyUserData::FitToTables(TableFit& fit) {
    // Tomorrow brings others, so those that no table knows aren't worth keeping.
    for (auto& [id, mission] : std::exchange(_DailyMission._ExcuteMissions, {})) {
        if (GameDataManager::DailyMissionCfgs().FindConfig(id) != nullptr) {
            // The map's key is what was looked up, so the mission's own ID is made to agree with
            // it.
            mission.ID = id;
            _DailyMission._ExcuteMissions.Add(id, mission);
        } else {
            fit.Warn(Format("no table knows {}, one of today's missions", id));
        }
    }
    // The last entry of the range is taken as the longest wait, so the table has to be in rising
    // order and not empty.
    const auto& longest = *GameDataManager::GameSetting().spcuscomepasssecondrange().rbegin();
    std::int64_t& next = _DailySpecialCustomer.nextCusComeTimestamp;
    // With a longest wait of 600 seconds and a clock at 1000, a visit at 1600 stays and one at
    // 1700 becomes 0.
    if (Minus(next, TimeHelper::GetServerTime_Now()) > ExtendMethods::ToLong(longest)) {
        fit.Change(next, 0, "the next visitor's time"); // a clock was ahead
    }
}

} // namespace cafe
