/*
 * Counts the starts of the game and notes when the player left, in memory only: nothing here saves
 * the record.
 */
#include "startup/saves/UserDataModel.h"

#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

#include <limits>

namespace cafe {

SAVE_RECORD(UserDataModel);

bool UserDataModel::AfterLoaded() {
    // Stops at the largest int, as going beyond it would be undefined behaviour.
    LoginTimes += LoginTimes < std::numeric_limits<int>::max() ? 1 : 0;
    return true;
}

std::int64_t UserDataModel::GetLastAFKTimeStamp() {
    std::int64_t now = 0;
    if (LastAFKTimeStamp == 0 && GameDataManager::GetServerTimeStamp(now)) {
        LastAFKTimeStamp = now;
    }
    return LastAFKTimeStamp;
}

void UserDataModel::RecordAFKTime() {
    std::int64_t now = 0;
    if (hasEnterHall && GameDataManager::GetServerTimeStamp(now)) {
        LastAFKTimeStamp = now;
    }
}

} // namespace cafe
