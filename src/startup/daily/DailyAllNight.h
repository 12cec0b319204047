#pragma once

#include "startup/daily/BaseDailyUserDatas.h"

namespace cafe {

// How often the café may still stay open through the night today.
struct DailyAllNight final : BaseDailyUserDatas {
    int RemainTimes = 0;

    void OnPassDay() override;

    RECORD(DailyAllNight, RemainTimes, nextDayStamp)
};

} // namespace cafe
