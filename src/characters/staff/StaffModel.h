#pragma once

#include "characters/staff/StaffUserData.h"

class StaffCfg;

namespace cafe {

// On shift, at rest, or for a moment between the two.
enum class StaffSkillStateEnum { Nil = 0, Using = 1, InCD = 2 };
BOOST_DESCRIBE_ENUM(StaffSkillStateEnum, Nil, Using, InCD)

// The rules of shifts, rests and levels. All that they know stands in StaffUserData.
struct StaffModel {
    // ---- who there is; null when no table knows him
    static const StaffCfg* FindStaffConfig(std::string_view staffID);
    static StaffUserDataArgs* FindStaffUserData(std::string_view staffID);
    static bool GetIfPurchased(std::string_view staffID);
    static std::vector<StaffUserDataArgs*> GetAllPurchasedStaffUserData();
    static void SaveData();

    // ---- shift and rest
    static StaffSkillStateEnum GetStaffSkillState(std::string_view staffID);
    static std::int64_t GetStaffSkillRemainTime(std::string_view staffID); // seconds of the shift
    static std::int64_t GetStaffSkillCD(std::string_view staffID);         // and of the rest
    // A shift begins, unless he is on one, rests, or has a rest to come. Its level says how long that rest will be.
    static bool SetStaffSkillUse(std::string_view staffID);
    // The rest begins, if the shift is over.
    static void TrySetStaffSkillIntoCD(StaffUserDataArgs& entry);
    static bool SetStaffClearSkillCD(std::string_view staffID);

    // ---- levels; the first one hires him. False at the top, and while nobody knows the time.
    static bool SetStaffLevelUp(std::string_view staffID);
    static bool SetStaffClearLevelUpCD(std::string_view staffID);

    // ---- the repairman's points; 0 until the game has its tables and records
    static std::int64_t GerRepareManRecoverCycle();
    static std::int64_t GerRepareManRecoverMax();
    static void SetAddepareManCount(float value);
};

} // namespace cafe
