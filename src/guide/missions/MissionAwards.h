#pragma once

#include <string>

// Taking the award of a goal. The mark and the goods are saved in one frame, so an award comes exactly once.
namespace cafe {

class GetDailyMissionAwardOperation {
public:
    explicit GetDailyMissionAwardOperation(std::string missionID) : missionID_(std::move(missionID)) {}

    // False, and the player is told why, when it isn't done, or is taken, or isn't one of today's.
    bool ClaimAwards() const;

private:
    std::string missionID_;
};

class GetAchievementAwardsOperation {
public:
    explicit GetAchievementAwardsOperation(std::string achievementID) : achievementID_(std::move(achievementID)) {}

    bool ClaimAwards() const;

    bool showMessage = true;

private:
    std::string achievementID_;
};

} // namespace cafe
