#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataRecoverPoint.h"

class HallOutsideCfg;

namespace cafe {

// The flyers that the player holds. They come back with time, faster on a better street.
struct HallOutSideFlyer final : IUserDataRecoverPointByTime {
    float count = 10;
    std::int64_t lastRecoverTimestamp = 0;

    float GetRecoverCycle() const override;
    float GetRecoverMax() const override;
    float GetStoreMax() const override { return GetRecoverMax() * 3; }
    float GetCurrentValue() const override { return count; }
    void SetCurrentValue(float value) override { count = value; }
    std::int64_t GetLastRecoverTimestamp() const override { return lastRecoverTimestamp; }
    void SetLastRecoverTimestamp(std::int64_t value) override { lastRecoverTimestamp = value; }
    void SaveData() override;

    RECORD(HallOutSideFlyer, count, lastRecoverTimestamp)
};

// The street in front of the café.
struct HallOutSideUserData final : BaseUserData<HallOutSideUserData> {
    int Level = 1;
    HallOutSideFlyer Flyer;

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    RECORD(HallOutSideUserData, Level, Flyer)
};

// The street's level as it is when this is made, and the one after it.
struct HallOutsideDataGroup {
    HallOutsideDataGroup();

    const HallOutSideUserData* userData;
    const HallOutsideCfg* configLv;     // null where the table has a gap
    const HallOutsideCfg* configLvNext; // null at the top
};

} // namespace cafe
