/*
 * Starts the day's match count at zero and refills the ladder's tries from the MOBA settings.
 */
#include "startup/daily/DailyESportsMatch.h"

#include "config/tables/NewMOBAGameSettings.h"
#include "startup/GameDataManager.h"

namespace cafe {

void DailyESportsMatch::OnPassDay() {
    TodayHasPlayTimes = 0;
    ResetMobaUserData();
}

void DailyESportsMatch::ResetMobaUserData() {
    const NewMOBAGameSetting& setting = GameDataManager::MOBAGameSetting();
    MOBALadderRemainAdsTimes = setting.ladderchallengetimesadsperday();
    MOBALadderRemainTimes = setting.ladderchallengetimesperday();
    isLadderTryOwed = false;
    // Comes last, so that whoever is called finds the new counts already in place.
    onResetMOBALadder();
}

} // namespace cafe
