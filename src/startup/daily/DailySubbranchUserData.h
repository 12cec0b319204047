#pragma once

#include "startup/daily/BaseDailyUserDatas.h"

namespace cafe {

// What the branch stores may still do for their managers today.
struct DailySubbranchUserData final : BaseDailyUserDatas {
    int freetimesRemain = 0;              // hirings for nothing
    int daytimesRemain = 0;               // hirings in all
    int adLevelUpShopManagerDayCount = 0; // levels for a film

    void OnPassDay() override;

    RECORD(DailySubbranchUserData, nextDayStamp, freetimesRemain, daytimesRemain, adLevelUpShopManagerDayCount)
};

} // namespace cafe
