#pragma once

#include "startup/daily/KeyValueDailyUserDatas.h"

namespace cafe {

// The matches that the team has played today, and may still play on the ladder.
struct DailyESportsMatch final : KeyValueDailyUserDatas<DailyESportsMatch> {
    int TodayHasPlayTimes = 0; // enrolments in a series
    int MOBALadderRemainTimes = 0;
    int MOBALadderRemainAdsTimes = 0; // for a film each
    bool isLadderTryOwed = false;     // while a ladder match has brought nothing yet
    Callback<> onResetMOBALadder;

    static constexpr int kLimitTimes = 999999999;

    bool IsLimited() const { return TodayHasPlayTimes >= kLimitTimes; }
    void OnPassDay() override;
    void ResetMobaUserData(); // the ladder's two counts only

    RECORD(DailyESportsMatch, TodayHasPlayTimes, nextDayStamp, MOBALadderRemainTimes, MOBALadderRemainAdsTimes,
           isLadderTryOwed)
};

} // namespace cafe
