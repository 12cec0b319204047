#pragma once

#include "esports/members/TeamMemberUserData.h"
#include "goods/Goods.h"
#include "goods/conditions/DefaultConditioin.h"

class TeamMemberCfg;
class TeamMemberCfg_Lvs;

namespace cafe {

// The rows of a member, one a level. What a level-up costs stands in the row that it leaves; its condition, its wait
// and the ranks it brings stand in the one that it reaches.
struct TeamMemberLevels {
    static const TeamMemberCfg_Lvs* FindLv(const TeamMemberCfg& member, int level); // null when there is none
    static int MaxLevel(const TeamMemberCfg& member);
    // What it takes to reach the level.
    static DefaultConditioin GetCondition(const TeamMemberCfg_Lvs& row);
    // Beside the experience.
    static std::vector<DefaultConsume> GetLvUpConsumes(const TeamMemberCfg_Lvs& row);
};

// A member as he is now, with the rows of his level and of the next.
struct TeamMemberDataGroup {
    TeamMemberDataGroup() = default;
    explicit TeamMemberDataGroup(std::string_view memberID);

    // Otherwise nothing else may be asked.
    bool IsEnable() const { return config != nullptr && userData != nullptr; }
    int BattlePoints() const;  // what he brings into a match
    std::string Stars() const; // within his rank, as pictures in a text

    const TeamMemberCfg* config = nullptr;
    TeamMemberUserDataArgs* userData = nullptr;
    const TeamMemberCfg_Lvs* configCurLv = nullptr;
    const TeamMemberCfg_Lvs* configNextLv = nullptr; // null at the top
};

} // namespace cafe
