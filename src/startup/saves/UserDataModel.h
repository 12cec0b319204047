#pragma once

#include "startup/saves/BaseUserData.h"

namespace cafe {

// Income that grows while the player is busy elsewhere. How fast, the hall and the VIP room know.
struct PlaceAwardUserData {
    std::int64_t lastClaimTimestamp = 0;
    std::int64_t lastSyncAwardTimestamp = 0;
    std::int64_t awardCount = 0;
    float tempAwardCount = 0; // what has gathered of the next one

    RECORD(PlaceAwardUserData, lastClaimTimestamp, lastSyncAwardTimestamp, awardCount, tempAwardCount)
};

// The player himself.
struct UserDataModel final : BaseUserData<UserDataModel> {
    std::string Name;
    std::int64_t LastAFKTimeStamp = 0; // when he last left the app; 0: never
    int LoginTimes = 1;                // how often he started the game
    int InGameSecondOfDay = 0;         // on the café's own clock
    std::string beginBackupInfo;       // "unix seconds:members" of the last backup that was begun,
    std::string sucBackupInfo;         // and of the last that succeeded
    PlaceAwardUserData VIPPlaceAward;
    PlaceAwardUserData HallPlaceAward;

    // Has he been in the hall since the game was started? Set by the hall.
    bool hasEnterHall = false;

    // The player leaves the app. Noted only after he has been in the hall: at the title no time away begins.
    void RecordAFKTime();
    // When he last left; for one who never did, from now on. 0 while the clock isn't agreed.
    std::int64_t GetLastAFKTimeStamp();

    bool AfterLoaded() override;

    RECORD(UserDataModel, Name, LastAFKTimeStamp, LoginTimes, InGameSecondOfDay, beginBackupInfo, sucBackupInfo,
           VIPPlaceAward, HallPlaceAward)
};

} // namespace cafe
