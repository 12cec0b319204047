#pragma once

#include "core/Common.h"

namespace cafe {

// A part of `DailyUserData`: counters of one feature that begin anew each day. The feature says what a day begins with;
// when a day begins is decided here, for all.
class BaseDailyUserDatas {
public:
    virtual ~BaseDailyUserDatas() = default;

    virtual void OnFirstInit() { OnPassDay(); }
    virtual void OnPassDay() = 0;
    virtual void Save() const {} // this part alone; see `KeyValueDailyUserDatas`

    // Begins the first day, or a new one when its time has come. However long the player was away, that is one day.
    void CheckPassDay();

    static void SaveData(); // the whole record

    std::int64_t nextDayStamp = 0; // the last second of today; 0: there has been no day yet

private:
    void MoveStamp(std::int64_t next);
    void PassDay(std::int64_t next);
};

} // namespace cafe
