#pragma once

#include "core/kinds/TeamMemberRankEnum.h"
#include "startup/saves/BaseUserData.h"
#include "startup/saves/UserDataCD.h"

#include <vector>

namespace cafe {

// A member's training. Its end and its length share one number, as saves have always had it: start it only for a length
// above 0, since SetIntoCD takes the last one otherwise.
struct TeamMemberTrainInfo final : IUserDataCD {
    std::int64_t completeTimestamp = 0;
    std::string trainTargetType;     // name of the area that he is assigned to
    std::string hasAwardsInAreaType; // name of the area whose award he will have, or has, to claim
    std::int64_t lvMaxTime = 0;      // no more than this is left, whatever the clock says; 0 and less: unset

    std::int64_t GetCompleteTimestamp() const override { return completeTimestamp; }
    void SetCompleteTimestamp(std::int64_t value) override { completeTimestamp = value; }
    std::int64_t GetCDRecoverCycle() const override { return completeTimestamp; }
    void SetCDRecoverCycle(std::int64_t value) override { completeTimestamp = value; }
    void SaveData() override;

    RECORD(TeamMemberTrainInfo, completeTimestamp, trainTargetType, hasAwardsInAreaType, lvMaxTime)
};

// His rest after a training; the same holds for its number.
struct TeamMemberTrainCD final : IUserDataCD {
    std::int64_t completeTimestamp = 0;

    std::int64_t GetCompleteTimestamp() const override { return completeTimestamp; }
    void SetCompleteTimestamp(std::int64_t value) override { completeTimestamp = value; }
    std::int64_t GetCDRecoverCycle() const override { return completeTimestamp; }
    void SetCDRecoverCycle(std::int64_t value) override { completeTimestamp = value; }
    void SaveData() override;

    RECORD(TeamMemberTrainCD, completeTimestamp)
};

// The wait between two levels.
struct TeamMemberLevelUpInfo final : IUserDataCD {
    std::int64_t CompleteTimestamp = 0;
    std::int64_t CDRecoverCycle = 0;

    std::int64_t GetCompleteTimestamp() const override { return CompleteTimestamp; }
    void SetCompleteTimestamp(std::int64_t value) override { CompleteTimestamp = value; }
    std::int64_t GetCDRecoverCycle() const override { return CDRecoverCycle; }
    void SetCDRecoverCycle(std::int64_t value) override { CDRecoverCycle = value; }
    void SaveData() override;

    RECORD(TeamMemberLevelUpInfo, CompleteTimestamp, CDRecoverCycle)
};

struct TeamMemberUserDataArgs {
    std::string ID;
    int Level = 1;
    int Rank = static_cast<int>(TeamMemberRankEnum::TheHeroicBronze);
    TeamMemberTrainInfo TrainInfo;
    TeamMemberTrainCD TrainCD;
    TeamMemberLevelUpInfo LevelUpInfo;

    // His record doesn't say how long a rest is, only his level does. A longer one was noted under another clock.
    bool IsRestTooLong() const;

    TeamMemberRankEnum GetRank() const { return static_cast<TeamMemberRankEnum>(Rank); }
    void SetRank(TeamMemberRankEnum rank) { Rank = static_cast<int>(rank); }

    RECORD(TeamMemberUserDataArgs, ID, Level, Rank, TrainInfo, TrainCD, LevelUpInfo)
};

// The team: five members, who are there from the start and stay. TeamMemberDataGroup reads one with his table rows.
struct TeamMemberUserData final : BaseUserData<TeamMemberUserData> {
    TeamMemberUserDataArgs* Find(std::string_view memberID); // null when he isn't in the team
    void AddTeamMember(std::string_view id);

    void OnLoadFailAndNew() override;
    bool IsPlausible() const override;
    void FitToTables(TableFit& fit) override;

    std::vector<TeamMemberUserDataArgs> _AllTeamMembers;

    RECORD(TeamMemberUserData, _AllTeamMembers)
};

} // namespace cafe
