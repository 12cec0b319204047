#include "esports/members/TeamMemberUserData.h"

#include "config/tables/TeamMemberCfgs.h"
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

void TeamMemberTrainInfo::SaveData() {
    SaveTeam();
}
void TeamMemberTrainCD::SaveData() {
    SaveTeam();
}
void TeamMemberLevelUpInfo::SaveData() {
    SaveTeam();
}

TeamMemberUserDataArgs* TeamMemberUserData::Find(std::string_view memberID) {
    const auto found = std::ranges::find(_AllTeamMembers, memberID, &TeamMemberUserDataArgs::ID);
    return found != _AllTeamMembers.end() ? &*found : nullptr;
}

void TeamMemberUserData::AddTeamMember(std::string_view id) {
    if (Find(id) == nullptr) {
        _AllTeamMembers.emplace_back().ID = id;
    }
}

void TeamMemberUserData::OnLoadFailAndNew() {
    for (const std::string_view id : kTeam) {
        AddTeamMember(id);
    }
}

// ---- reading

bool TeamMemberUserDataArgs::IsPlausible() const {
    constexpr std::int64_t kLatest = 1LL << 40; // two of them can still be added up
    const std::array times{TrainInfo.completeTimestamp, TrainCD.completeTimestamp, LevelUpInfo.CompleteTimestamp,
                           LevelUpInfo.CDRecoverCycle};
    return Level >= 1 && std::ranges::all_of(times, [](std::int64_t time) { return time >= 0 && time <= kLatest; });
}

bool TeamMemberUserData::IsPlausible() const {
    return std::ranges::all_of(_AllTeamMembers, &TeamMemberUserDataArgs::IsPlausible);
}

void TeamMemberUserData::FitToTables(TableFit& fit) {
    OnLoadFailAndNew(); // who is missing joins
    fit.SetAsideUnknown(&TeamMemberUserData::_AllTeamMembers, GameDataManager::TeamMemberCfgs());
    for (const TeamMemberUserDataArgs& member : _AllTeamMembers) {
        fit.ClampLevel<TeamMemberUserData>(
            [id = member.ID](auto& all) -> int& { return all.Find(id)->Level; },
            TeamMemberLevels::MaxLevel(*GameDataManager::TeamMemberCfgs().FindConfig(member.ID)), member.ID);
    }
}

} // namespace cafe
