/*
 * Decides for one daily part whether its day is over, by comparing the stored `nextDayStamp` with
 * server time and the coming midnight. Ended stamps go into `pastDays`, which the parts share
 * through `DailyUserData`; a midnight found there only moves the stamp. Otherwise PassDay lets the
 * part reset itself, saves the whole record and then tells the listeners.
 */
#include "startup/daily/BaseDailyUserDatas.h"

#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/GoalEvents.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

constexpr std::int64_t kEarliestStamp = 1'500'000'001;

} // namespace

void BaseDailyUserDatas::CheckPassDay() {
    std::int64_t now = 0;
    // Without a credible server time nothing is touched, not even a stamp of 0.
    if (!GameDataManager::GetServerTimeStamp(now) || now < kEarliestStamp) {
        return;
    }
    const std::int64_t next = TimeHelper::GetServerTime_Next24();
    PastDays& pastDays = GameDataManager::Record<DailyUserData>().pastDays;
    if (nextDayStamp == 0) {
        nextDayStamp = next;
        OnFirstInit();
        SaveData();
    } else if (nextDayStamp > next + PastDays::kLongestGap) { // a nearer one is waited for
        LLog::w("下一天功能", Format("当前'下一天时间戳 {}' 小于等于本地储存的'下一天时间戳 {}'", next, nextDayStamp));
        pastDays.Add(nextDayStamp);
        MoveStamp(next);
    } else if (nextDayStamp < kEarliestStamp) {
        LLog::w("下一天功能", Format("damaged stamp {}", nextDayStamp));
        MoveStamp(next);
    } else if (nextDayStamp < now) {
        pastDays.Add(nextDayStamp);
        // After a start ten days ahead and a return, the day ten days on is already known: it
        // moves the stamp but brings no reset.
        if (pastDays.Contains(next)) {
            MoveStamp(next);
        } else {
            PassDay(next);
        }
    }
}

// Today goes on until then, without the gifts of a new day.
void BaseDailyUserDatas::MoveStamp(std::int64_t next) {
    nextDayStamp = next;
    SaveData();
}

void BaseDailyUserDatas::PassDay(std::int64_t next) {
    // The stamp moves first, so that the save below holds it together with the reset counters.
    nextDayStamp = next;
    OnPassDay();
    SaveData();
    MEventCentre::Broadcast(MEventType::OnDailyMissionReset, OnDailyMissionResetArgs{this});
}

void BaseDailyUserDatas::SaveData() {
    GameDataManager::Record<DailyUserData>().SaveData();
}

} // namespace cafe
