#include "startup/daily/BaseDailyUserDatas.h"

#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

constexpr std::int64_t kSecondsOfDay = 86'400;
constexpr std::int64_t kEarliestStamp = 1'500'000'001;
// A player whose clock went back by less than this waits until it has caught up.
constexpr std::int64_t kLongestWait = 30 * kSecondsOfDay;

// Summer time and journeys move a midnight by some hours. It still ends the same day.
bool IsSameMidnight(std::int64_t a, std::int64_t b) {
    return a > b - kSecondsOfDay / 2 && a < b + kSecondsOfDay / 2;
}

} // namespace

void BaseDailyUserDatas::CheckPassDay() {
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now) || now < kEarliestStamp) {
        return;
    }
    const std::int64_t next = TimeHelper::GetServerTime_Next24();
    std::int64_t& abandoned = GameDataManager::Record<DailyUserData>().abandonedDayStamp;
    if (nextDayStamp == 0) {
        nextDayStamp = next;
        OnFirstInit();
        SaveData();
    } else if (nextDayStamp > next + kLongestWait) {
        LLog::w("下一天功能", Format("当前'下一天时间戳 {}' 小于等于本地储存的'下一天时间戳 {}'", next, nextDayStamp));
        abandoned = nextDayStamp;
        MoveStamp(next);
    } else if (nextDayStamp < kEarliestStamp) {
        LLog::w("下一天功能", Format("damaged stamp {}", nextDayStamp));
        MoveStamp(next);
    } else if (nextDayStamp < now) {
        if (IsSameMidnight(nextDayStamp, next) || IsSameMidnight(abandoned, next)) {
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
    nextDayStamp = next;
    OnPassDay();
    SaveData();
    MEventCentre::Broadcast(MEventType::OnDailyMissionReset, OnDailyMissionResetArgs{this});
}

void BaseDailyUserDatas::SaveData() {
    GameDataManager::Record<DailyUserData>().SaveData();
}

} // namespace cafe
