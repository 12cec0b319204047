/*
 * Takes the pace and the limit of recovering plays from the game settings, and checks a record
 * against the tables.
 */
#include "hall/hunt/HardwareGameUserData.h"

#include "config/tables/GameSettings.h"
#include "config/tables/InBagItemCfgs.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(HardwareGameUserData);

float HardwareGameUserData::GetRecoverCycle() const {
    return static_cast<float>(GameDataManager::GameSetting().hardwaregametimesrecovercycle());
}

float HardwareGameUserData::GetRecoverMax() const {
    return static_cast<float>(GameDataManager::GameSetting().hardwaregametimesrecoverlimit());
}

bool HardwareGameUserData::IsPlausible() const {
    // One negative count makes the whole record implausible; zero passes.
    return std::ranges::none_of(unclaimed, [](const HardwareGameFind& find) { return find.Count < 0; });
}

void HardwareGameUserData::FitToTables(TableFit& fit) {
    // Should the limit in the settings drop to 3, a record with 5 plays comes down to 3.
    fit.Clamp(remainTimes, 0, static_cast<int>(GetRecoverMax()), "remainTimes");
    fit.SetAsideUnknown(&HardwareGameUserData::unclaimed, GameDataManager::InBagItemCfgs());
}

} // namespace cafe
