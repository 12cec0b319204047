#pragma once

#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataCD.h"
#include "startup/saves/UserDataDuration.h"
#include "startup/saves/UserDataRecoverPoint.h"

#include <map>

namespace cafe {

// Shift and rest, one after the other. Times are unix seconds.
struct StaffSkill final : IUserDataDuration, IUserDataCD {
    std::int64_t benefitEndTimestamp = 0; // of the shift
    std::int64_t benefitEndCD = 0;        // the length of the rest that follows it; 0 once that has begun
    std::int64_t cdEndTimestamp = 0;      // of the rest
    std::int64_t cdRecoverCycle = 0;

    std::int64_t GetBenefitEndTimestamp() const override { return benefitEndTimestamp; }
    void SetBenefitEndTimestamp(std::int64_t value) override { benefitEndTimestamp = value; }
    float GetMaxBenefitTimeLimit() const override { return 500; }
    std::int64_t GetCompleteTimestamp() const override { return cdEndTimestamp; }
    void SetCompleteTimestamp(std::int64_t value) override { cdEndTimestamp = value; }
    std::int64_t GetCDRecoverCycle() const override { return cdRecoverCycle; }
    void SetCDRecoverCycle(std::int64_t value) override { cdRecoverCycle = value; }
    void SaveData() override;

    RECORD(StaffSkill, benefitEndTimestamp, benefitEndCD, cdEndTimestamp, cdRecoverCycle)
};

// The wait between two levels.
struct StaffLevelUpCD final : IUserDataCD {
    std::int64_t CanLevelUpTime = 0;
    std::int64_t LevelUpCDCycle = 0;

    std::int64_t GetCompleteTimestamp() const override { return CanLevelUpTime; }
    void SetCompleteTimestamp(std::int64_t value) override { CanLevelUpTime = value; }
    std::int64_t GetCDRecoverCycle() const override { return LevelUpCDCycle; }
    void SetCDRecoverCycle(std::int64_t value) override { LevelUpCDCycle = value; }
    void SaveData() override;

    RECORD(StaffLevelUpCD, CanLevelUpTime, LevelUpCDCycle)
};

struct StaffUserDataArgs {
    std::string ID;
    int Level = 0; // 0 until hired
    bool IsPurchased = false;
    std::int64_t FirstGainTimeStamp = 0;
    StaffSkill Skill;
    StaffLevelUpCD LevelUp;

    RECORD(StaffUserDataArgs, ID, Level, IsPurchased, FirstGainTimeStamp, Skill, LevelUp)
};

// How many repairs the repairman has in him. A new café has none; they come with time, also before he is hired.
struct StaffUserData_Xiuligong final : IUserDataRecoverPointByTime {
    float CurrentValue = 0;
    std::int64_t LastRecoverTimestamp = 0;

    float GetRecoverCycle() const override;
    float GetRecoverMax() const override;
    float GetStoreMax() const override { return GetRecoverMax(); }
    float GetCurrentValue() const override { return CurrentValue; }
    void SetCurrentValue(float value) override { CurrentValue = value; }
    std::int64_t GetLastRecoverTimestamp() const override { return LastRecoverTimestamp; }
    void SetLastRecoverTimestamp(std::int64_t value) override { LastRecoverTimestamp = value; }
    void SaveData() override;

    RECORD(StaffUserData_Xiuligong, CurrentValue, LastRecoverTimestamp)
};

// Who is hired, on which level, and where he is in his day. StaffController changes it.
//
//     GameDataManager::Record<StaffUserData>().GetBuyLv("staff_1001")
struct StaffUserData final : BaseUserData<StaffUserData> {
    // Null when no table knows him. An entry stays where it is for the whole game.
    StaffUserDataArgs* Find(std::string_view id);
    int GetBuyLv(std::string_view id); // 0: not hired
    // Seconds until the next level may be bought; -1: not hired.
    std::int64_t GetLvUpTime(std::string_view id);
    bool IsLevelMax(std::string_view staffID);

    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    std::map<std::string, StaffUserDataArgs, std::less<>> staffDatas;
    StaffUserData_Xiuligong xiuligong;

    RECORD(StaffUserData, staffDatas, xiuligong)
};

} // namespace cafe
