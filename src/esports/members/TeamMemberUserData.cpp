/*
 * Keeps the saved state of the team and fits it to the tables. OnLoadFailAndNew fills in the
 * starting team, and FitToTables uses it again on a record that already has members. Members are
 * reached by ID through Find, and the parts of a member save by way of the whole record.
 */
#include "esports/members/TeamMemberUserData.h"

#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendMethods.h"
#include "core/Saturating.h"
#include "core/TimeHelper.h"
#include "esports/members/TeamMemberDataGroup.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"
#include "startup/saves/TableFit.h"

#include <array>

namespace cafe {
namespace {

constexpr std::array kTeam{"esports_teamMember_1001", "esports_teamMember_1002", "esports_teamMember_1003",
                           "esports_teamMember_1004", "esports_teamMember_1005"};

void SaveTeam() {
    GameDataManager::Record<TeamMemberUserData>().SaveData();
}

} // namespace

SAVE_RECORD(TeamMemberUserData);

// This and the next two parts have no record of their own, so saving one of them writes the whole
// team.
void TeamMemberTrainInfo::SaveData() {
    SaveTeam();
}
void TeamMemberTrainCD::SaveData() {
    SaveTeam();
}
void TeamMemberLevelUpInfo::SaveData() {
    SaveTeam();
}

bool TeamMemberUserDataArgs::IsRestTooLong() const {
    const TeamMemberCfg_Lvs* const level =
        TeamMemberLevels::FindLv(*GameDataManager::TeamMemberCfgs().FindConfig(ID), Level);
    const std::int64_t rest = level != nullptr ? ExtendMethods::ToLong(level->traincd()) : 0;
    // With a traincd of 600, a rest with 900 left is too long and one with 600 is not. Without a
    // row the limit is 0.
    return Minus(TrainCD.completeTimestamp, TimeHelper::GetServerTime_Now()) > rest;
}

TeamMemberUserDataArgs* TeamMemberUserData::Find(std::string_view memberID) {
    const auto found = std::ranges::find(_AllTeamMembers, memberID, &TeamMemberUserDataArgs::ID);
    return found != _AllTeamMembers.end() ? &*found : nullptr;
}

void TeamMemberUserData::AddTeamMember(std::string_view id) {
    // An ID that is already there changes nothing, so a loaded member keeps his level when the
    // starting team is added again.
    if (Find(id) == nullptr) {
        _AllTeamMembers.emplace_back().ID = id;
    }
}

void TeamMemberUserData::OnLoadFailAndNew() {
    for (const std::string_view id : kTeam) {
        if (GameDataManager::TeamMemberCfgs().FindConfig(id) != nullptr) {
            AddTeamMember(id);
        }
    }
}

// ---- reading

bool TeamMemberUserData::IsPlausible() const {
    // One member below level 1 makes the whole record implausible; an empty team passes.
    return std::ranges::all_of(_AllTeamMembers, [](const auto& member) { return member.Level >= 1; });
}

void TeamMemberUserData::FitToTables(TableFit& fit) {
    OnLoadFailAndNew(); // who is missing joins
    // Has to come before the loop, which dereferences the config of each member left.
    fit.SetAsideUnknown(&TeamMemberUserData::_AllTeamMembers, GameDataManager::TeamMemberCfgs());
    for (TeamMemberUserDataArgs& member : _AllTeamMembers) {
        const TeamMemberCfg& config = *GameDataManager::TeamMemberCfgs().FindConfig(member.ID);
        // Finds the member by ID in the record it is given instead of holding on to this one. The
        // level is fitted before the rest is checked, because IsRestTooLong takes its limit from
        // the row of that level.
        fit.ClampLevel<TeamMemberUserData>([id = member.ID](auto& all) -> int& { return all.Find(id)->Level; },
                                           TeamMemberLevels::MaxLevel(config), member.ID);
        if (member.IsRestTooLong()) {
            fit.Change(member.TrainCD.completeTimestamp, 0, member.ID + "'s rest");
        }
    }
}

} // namespace cafe
