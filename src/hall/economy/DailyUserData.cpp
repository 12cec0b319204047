/*
 * Counts the days on which the player was there, by comparing a saved stamp with server time, and
 * gives that count to other features through a reader.
 */
#include "hall/economy/DailyUserData.h"

#include "core/TimeHelper.h"
#include "goods/conditions/FeatureReaders.h"
#include "startup/GameDataManager.h"
#include "startup/GameSteps.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(DailyUserData);

GAME_STEP(DailyHall_hasShowWelcomeToday, [] {
    auto& daily = GameDataManager::Record<DailyUserData>();
    daily._DailyHall.hasShowWelcomeToday = true;
    daily.SaveData();
});

void DailyUserData::CheckPassDay() {
    DailyHall& hall = _DailyHall;
    if (!TimeHelper::IsServerTimeSynced() || hall.nextDayStamp >= TimeHelper::GetServerTime_Now()) {
        return;
    }
    // A stamp of 0 means no day was recorded yet, so only the stamp is set. After three days away
    // the count still rises by 1, as the new stamp is taken from the present time.
    if (hall.nextDayStamp != 0) {
        ++hall.loginDays;
        hall.hasShowWelcomeToday = false;
    }
    hall.nextDayStamp = TimeHelper::GetServerTime_Next24();
    SaveData();
}

namespace {

struct DailyAnswers final : DailyReader {
    int LoginDays() const override { return GameDataManager::Record<DailyUserData>()._DailyHall.loginDays; }
};
FEATURE_READER(DailyReader, DailyAnswers);

} // namespace
} // namespace cafe
