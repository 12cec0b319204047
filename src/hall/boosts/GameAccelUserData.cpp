/*
 * Fits the stored speed-up time to the settings after loading, and lets it recover once a second.
 */
#include "hall/boosts/GameAccelUserData.h"

#include "config/tables/GameSettings.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(GameAccelUserData);

AT_MOMENT(EachSecond,
          [] { UserDataRecoverPointByTimeExtendMethods::UpdateInfo(GameDataManager::Record<GameAccelUserData>()); });

void GameAccelUserData::FitToTables(TableFit& fit) {
    // It reads the setting itself, since RecoverMax may still hold the value from the save.
    fit.Clamp(CurrentValue, 0, static_cast<float>(GameDataManager::GameSetting().gameaccelrecovermax()),
              "CurrentValue");
}

bool GameAccelUserData::AfterLoaded() {
    // The limits are saved too, so those from an older save are replaced here.
    InitUserData();
    return true;
}

void GameAccelUserData::InitUserData() {
    const auto& settings = GameDataManager::GameSetting();
    RecoverCycle = static_cast<float>(settings.gameaccelrecovercycle());
    RecoverMax = StoreMax = static_cast<float>(settings.gameaccelrecovermax());
    if (LastRecoverTimestamp <= 0) { // never used
        CurrentValue = RecoverMax;
    }
}

} // namespace cafe
