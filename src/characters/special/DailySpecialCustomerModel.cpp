/*
 * Does the counting behind the special customers' visits, on top of the daily save record.
 * Visitors who come by themselves use up a daily limit and set the time for the next one, while
 * visits per id are counted separately, so the two numbers can differ. Each change is saved at
 * once.
 */
#include "characters/special/DailySpecialCustomerModel.h"

#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "engine/base/Random.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

DailySpecialCustomer& VisitorsOfToday() {
    return GameDataManager::Record<DailyUserData>()._DailySpecialCustomer;
}

} // namespace

int DailySpecialCustomerModel::GetLimitEnterTimes() {
    return GameDataManager::GameSetting().spcuscomelimitperday();
}

int DailySpecialCustomerModel::GetRemainTimes() {
    // A negative count is read as 0. The result itself may fall below zero, as with a limit of 5
    // and a count of 6, so callers test for <= 0.
    return GetLimitEnterTimes() - std::max(VisitorsOfToday().todayAutoApearCount, 0);
}

std::optional<std::int64_t> DailySpecialCustomerModel::GetNextCustomerApearTimeRemain() {
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return std::nullopt;
    }
    // Zero means that one is due now, which differs from no value, when the time isn't known.
    return std::max(VisitorsOfToday().nextCusComeTimestamp, now) - now;
}

bool DailySpecialCustomerModel::RecordSpCusEnter() {
    std::int64_t now = 0;
    if (GetRemainTimes() <= 0 || !GameDataManager::GetServerTimeStamp(now)) {
        return false;
    }
    const auto& range = GameDataManager::GameSetting().spcuscomepasssecondrange();
    const float delay = engine::Random::Get().Float(ExtendMethods::ToFloat(range[0]), ExtendMethods::ToFloat(range[1]));
    // The cast drops the fraction: at 1000, a delay of 90.7 seconds gives 1090.
    VisitorsOfToday().nextCusComeTimestamp = now + static_cast<std::int64_t>(delay);
    ++VisitorsOfToday().todayAutoApearCount;
    GameDataManager::Record<DailyUserData>().SaveData();
    return true;
}

void DailySpecialCustomerModel::CountVisit(const std::string& id) {
    // The entry is replaced as a whole; an id that isn't listed yet has 0 visits and so starts at
    // 1.
    VisitorsOfToday().dailySpCusInfo.insert_or_assign(id, {id, ComeTimes(id) + 1});
    GameDataManager::Record<DailyUserData>().SaveData();
}

int DailySpecialCustomerModel::ComeTimes(std::string_view id) {
    const DailySpecialCustomerArgs* const visits = VisitorsOfToday().dailySpCusInfo.Find(id);
    return visits != nullptr ? visits->ComeTimes : 0;
}

} // namespace cafe
