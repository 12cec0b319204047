#pragma once

#include <cstdint>
#include <string>

// Records of missions, achievements and errands.
namespace cafe {

class BaseDailyUserDatas;

// ---- daily missions

// Sent for every part of the daily record; a listener knows his by its address.
struct OnDailyMissionResetArgs {
    const BaseDailyUserDatas* data = nullptr;
};
struct OnMissionProgressUpdateArgs {
    std::string MissionID;
    bool IsComplete = false;
};
struct OnMissionClaimAwardArgs {
    std::string MissionID;
};

// ---- achievements

struct OnAchievementProgressUpdateArgs {
    std::string AchievementID;
    bool IsComplete = false;
};
struct OnAchievementClaimAwardArgs {
    std::string AchievementID;
};

// ---- the mission chain

struct OnTutorialMissionUpdateProgressArgs {
    std::string MissionID;
    std::int64_t Current = 0;
    std::int64_t Max = 0;
};

// ---- errands and assignments

struct OnExpatriatesAcceptArgs {
    std::string ID;
};
struct OnExpatriatesCompleteArgs {
    std::string ID;
};
struct OnSpawnAssignmentArgs {
    std::string id;
};
struct OnSelectAssignmentCusArgs {
    std::string id;
};
struct OnGetAssignmentAwardArgs {
    std::string id;
};

} // namespace cafe
