#pragma once

#include "startup/daily/KeyValueDailyUserDatas.h"

namespace cafe {

// The matches that the team has played today, and may still play on the ladder.
struct DailyESportsMatch final : KeyValueDailyUserDatas<DailyESportsMatch> {
    int TodayHasPlayTimes = 0;
    int MOBALadderRemainTimes = 0;
    int MOBALadderRemainAdsTimes = 0; // for a film each
    Callback<> onResetMOBALadder;

    void OnPassDay() override;
    void ResetMobaUserData(); // the ladder's two counts only

    RECORD(DailyESportsMatch, TodayHasPlayTimes, nextDayStamp, MOBALadderRemainTimes, MOBALadderRemainAdsTimes)
};

} // namespace cafe
