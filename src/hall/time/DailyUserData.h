#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// The player's days in the hall.
struct DailyHall {
    int loginDays = 1; // on which he has played, today among them
    bool hasShowWelcomeToday = true;
    std::int64_t nextDayStamp = 0; // when the next one begins; 0: he has never been in the hall

    RECORD(DailyHall, loginDays, hasShowWelcomeToday, nextDayStamp)
};

// What begins anew each day.
struct DailyUserData final : BaseUserData<DailyUserData> {
    DailyHall _DailyHall; // by this name in the files

    // Once the game is ready, and from then on now and again. However long the player was away, it is one new day.
    void CheckPassDay();

    RECORD(DailyUserData, _DailyHall)
};

} // namespace cafe
