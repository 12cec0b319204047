#pragma once

#include <string_view>

class TutorialMissionCfg;

namespace cafe {

// Takes the award of the chain's current mission, and moves on to the next.
class GetTutorialMissionAwardsOperation {
public:
    explicit GetTutorialMissionAwardsOperation(std::string_view missionID);

    // False when it isn't that mission's turn, or it isn't done.
    bool ClaimAwards() const;

private:
    void SendStatistics() const;

    const TutorialMissionCfg* missionCfg_;
};

} // namespace cafe
