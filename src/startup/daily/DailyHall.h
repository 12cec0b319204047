#pragma once

#include "startup/daily/KeyValueDailyUserDatas.h"

namespace cafe {

// The player's days in the hall.
struct DailyHall final : KeyValueDailyUserDatas<DailyHall> {
    int loginDays = 1; // on which he has played, today among them
    bool hasShowWelcomeToday = true;

    void OnFirstInit() override {
        loginDays = 1;
        hasShowWelcomeToday = true;
    }
    void OnPassDay() override {
        ++loginDays;
        hasShowWelcomeToday = false;
    }
    void OnWelcomeShown() {
        hasShowWelcomeToday = true;
        SaveData();
    }

    RECORD(DailyHall, loginDays, hasShowWelcomeToday, nextDayStamp)
};

} // namespace cafe
