#include "services/notifications/LocalNotificationObserver.h"

#include "api/Club.h"
#include "api/Customers.h"
#include "api/Expatriates.h"
#include "api/Income.h"
#include "api/Matches.h"
#include "api/Staff.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/AppEvents.h"
#include "engine/time/Clock.h"
#include "services/notifications/MLocalNotificationManager.h"
#include "startup/GameObserverManager.h"

namespace cafe {

GAME_OBSERVER(LocalNotificationObserver, 14);

void LocalNotificationObserver::Init() {
    MEventCentre::AddListener<OnAppAFKArgs>(this, MEventType::OnAppAFK, {this, &LocalNotificationObserver::OnAFK});
}

void LocalNotificationObserver::Clear() {
    MEventCentre::RemoveListener(this);
}

void LocalNotificationObserver::OnAFK(const OnAppAFKArgs& args) {
    MLocalNotificationManager& manager = MLocalNotificationManager::Instance();
    if (!args.IsLeave) {
        manager.RemoveAll();
        return;
    }
    const auto lunchBreakIn = [](int days) { return GetOrderTime(days, 12, 10); };
    manager.Add("notify1001", api::Income::Get().SecondsToFull());
    manager.Add("notify1002", api::Expatriates::Get().SecondsUntilFirstReturns().value_or(-1));
    manager.Add("notify1003", api::Customers::Get().NextSpecialCustomerSeconds().value_or(-1));
    manager.Add("notify1004", api::Staff::Get().LongestLevelUpCD());
    manager.Add("notify1005", lunchBreakIn(3));
    manager.Add("notify1007", lunchBreakIn(5));
    manager.Add("notify1008", lunchBreakIn(7));
    manager.Add("notify1009", lunchBreakIn(15));
    manager.Add("notify1010", api::Club::Get().LongestLevelUpCD());
    manager.Add("notify1011", api::Matches::Get().GetMinAttackDelaySecond());
}

std::int64_t LocalNotificationObserver::GetOrderTime(int offsetDay, int orderHour, int orderMin) {
    if (orderHour < 0 || orderHour > 23 || orderMin < 0 || orderMin > 59) {
        LLog::e("GetOrderTime", Format("offsetDay={} orderHour={} orderMin={}", offsetDay, orderHour, orderMin));
        return -1;
    }
    const std::int64_t now = engine::Clock::Get().Utc();
    std::tm date = engine::Clock::Get().Local(now);
    date.tm_mday += offsetDay;
    date.tm_hour = orderHour;
    date.tm_min = orderMin;
    date.tm_sec = 0;
    return DateTimeExtension::ToTimestamp(date, true) - now;
}

} // namespace cafe
