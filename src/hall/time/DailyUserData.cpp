/*
 * Counts the days on which the player comes, by server time, and answers for them through
 * api::Days.
 */
#include "hall/time/DailyUserData.h"

#include "api/Days.h"
#include "core/TimeHelper.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(DailyUserData);

void DailyUserData::CheckPassDay() {
    DailyHall& hall = _DailyHall;
    // Without server time no day can be judged, so nothing changes until a later call.
    if (!TimeHelper::IsServerTimeSynced() || hall.nextDayStamp >= TimeHelper::GetServerTime_Now()) {
        return;
    }
    // On the very first visit only the stamp is set: loginDays stays 1 and no welcome is due.
    if (hall.nextDayStamp != 0) {
        ++hall.loginDays;
        hall.hasShowWelcomeToday = false;
    }
    hall.nextDayStamp = TimeHelper::GetServerTime_Next24();
    SaveData();
}

namespace {

struct DailyAnswers final : api::Days {
    int LoginDays() const override { return GameDataManager::Record<DailyUserData>()._DailyHall.loginDays; }
    void OnWelcomeShown() const override {
        auto& daily = GameDataManager::Record<DailyUserData>();
        daily._DailyHall.hasShowWelcomeToday = true;
        daily.SaveData();
    }
};
ANSWERS(Days, DailyAnswers);

} // namespace
} // namespace cafe
