#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataRecoverPoint.h"

namespace cafe {

struct HardwareGameFind {
    std::string ID;
    std::int64_t Count = 0;

    RECORD(HardwareGameFind, ID, Count)
};

// How many hunts the player has left, and what the last one still owes him.
struct HardwareGameUserData final : BaseUserData<HardwareGameUserData>, IUserDataRecoverPointByTime {
    int remainTimes = 0;
    std::int64_t lastRecoverTimestamp = 0;
    // With these two a hunt may be cut short at any moment.
    bool isPlayOwed = false;                 // a play was spent, and has neither brought anything nor come to its end
    std::vector<HardwareGameFind> unclaimed; // dug up, and not in the bag yet

    float GetRecoverCycle() const override;
    float GetRecoverMax() const override;
    float GetStoreMax() const override { return GetRecoverMax(); }
    float GetCurrentValue() const override { return static_cast<float>(remainTimes); }
    void SetCurrentValue(float value) override { remainTimes = static_cast<int>(value); }
    std::int64_t GetLastRecoverTimestamp() const override { return lastRecoverTimestamp; }
    void SetLastRecoverTimestamp(std::int64_t value) override { lastRecoverTimestamp = value; }
    void SaveData() override { AnyUserData::SaveData(); }

    void OnLoadFailAndNew() override { SetCurrentValue(GetRecoverMax()); }
    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    RECORD(HardwareGameUserData, remainTimes, lastRecoverTimestamp, isPlayOwed, unclaimed)
};

} // namespace cafe
