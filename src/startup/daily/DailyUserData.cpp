#include "startup/daily/DailyUserData.h"

#include "core/MEventCentre.h"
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

} // namespace cafe
