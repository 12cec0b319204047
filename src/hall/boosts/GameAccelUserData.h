/*
 * Holds the player's store of speed-up time and opens it, through getters and setters, to the
 * shared code that refills points over time. Both a new record and a loaded one pass through
 * InitUserData, which takes the limits from the settings.
 */
#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataRecoverPoint.h"

namespace cafe {

// For how many more seconds the player can speed the hall up.
struct GameAccelUserData final : BaseUserData<GameAccelUserData>, IUserDataRecoverPointByTime {
    // Zero or less means that the store was never used, and InitUserData then fills it.
    std::int64_t LastRecoverTimestamp = 0;
    // In seconds. The button lowers it directly, while recovery can go through SetCurrentValue.
    float CurrentValue = 0;
    // A change to these doesn't last: they are set again at each load.
    float RecoverCycle = 0, RecoverMax = 0, StoreMax = 0; // as the settings say

    float GetRecoverCycle() const override { return RecoverCycle; }
    float GetRecoverMax() const override { return RecoverMax; }
    float GetStoreMax() const override { return StoreMax; }
    float GetCurrentValue() const override { return CurrentValue; }
    void SetCurrentValue(float value) override { CurrentValue = value; }
    std::int64_t GetLastRecoverTimestamp() const override { return LastRecoverTimestamp; }
    void SetLastRecoverTimestamp(std::int64_t value) override { LastRecoverTimestamp = value; }
    void SaveData() override { AnyUserData::SaveData(); }

    void OnLoadFailAndNew() override { InitUserData(); }
    void FitToTables(TableFit& fit) override;
    bool AfterLoaded() override;

    RECORD(GameAccelUserData, LastRecoverTimestamp, CurrentValue, RecoverCycle, RecoverMax, StoreMax)

private:
    void InitUserData();
};

} // namespace cafe
