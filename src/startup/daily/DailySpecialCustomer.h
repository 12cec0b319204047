/*
 * Holds the visits of special guests for one day; a new day clears the counts and the waiting time
 * together.
 */
#pragma once

#include "core/OrderedMap.h"
#include "startup/daily/KeyValueDailyUserDatas.h"

namespace cafe {

struct DailySpecialCustomerArgs {
    std::string ID;
    int ComeTimes = 0;

    RECORD(DailySpecialCustomerArgs, ID, ComeTimes)
};

// The special guests who have come today.
struct DailySpecialCustomer final : KeyValueDailyUserDatas<DailySpecialCustomer> {
    // Server time in seconds. `DailyUserData::FitToTables` sets it back to 0 when it lies further
    // ahead than the longest configured wait.
    std::int64_t nextCusComeTimestamp = 0;
    int todayAutoApearCount = 0; // those who came by themselves
    OrderedMap<DailySpecialCustomerArgs> dailySpCusInfo;

    void OnPassDay() override {
        nextCusComeTimestamp = 0;
        todayAutoApearCount = 0;
        dailySpCusInfo.clear();
    }

    RECORD(DailySpecialCustomer, nextCusComeTimestamp, todayAutoApearCount, dailySpCusInfo, nextDayStamp)
};

} // namespace cafe
