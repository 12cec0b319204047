/*
 * Answers questions about the club's areas and team that are asked through api::Club. Levels,
 * ranks and countdowns are read from the records at each call and nothing is kept here, so an
 * answer is as fresh as the record. Nodes of items come from the page that is open at that moment.
 * What can't be found is told as nullopt or null, not as a made-up value.
 */
#include "api/Club.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "esports/ESportsUserData.h"
#include "esports/areas/Pop_ESports_AreaAndTeamMember.h"
#include "esports/members/TeamMemberDataGroup.h"
#include "esports/members/TeamMemberUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

TeamMemberUserData& Team() {
    return GameDataManager::Record<TeamMemberUserData>();
}

struct ClubAnswers final : api::Club {
    bool IsUnlock() const override { return GameDataManager::Record<ESportsUserData>().GetIsUnlock(); }

    // ---- its areas
    std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum area) const override {
        // The area must have a record before its data group is built. No record and a group
        // without `_Intensify` both give nullopt.
        if (GameDataManager::Record<ESportsUserData>().FindDataByType(area) == nullptr) {
            return std::nullopt;
        }
        const ESportsAreaDataGroup data(area);
        return data._Intensify != nullptr ? std::optional(data._Intensify->totallevel()) : std::nullopt;
    }
    void OpenAreaPage() const override { Pop_ESports_AreaAndTeamMember::ShowAreas(); }
    // Null when no page is open as well as when the page has no item for the area; a caller can't
    // tell the two apart.
    engine::Node* AreaItem(ESportsAreaTypeEnum area) const override {
        const auto* const office = Pop_ESports_AreaAndTeamMember::GetOpen();
        const auto* const item = office != nullptr ? office->AreaPage().Find(area) : nullptr;
        return item != nullptr ? &item->GetNode() : nullptr;
    }

    // ---- the team
    std::optional<TeamMemberRankEnum> MemberRank(std::string_view id) const override {
        const TeamMemberUserDataArgs* const member = Team().Find(id);
        return member != nullptr ? std::optional(member->GetRank()) : std::nullopt;
    }
    std::optional<int> MemberLevel(std::string_view id) const override {
        const TeamMemberUserDataArgs* const member = Team().Find(id);
        // A member with level 0 still gives a value; nullopt means that the team has nobody with
        // this id.
        return member != nullptr ? std::optional(member->Level) : std::nullopt;
    }
    int LongestLevelUpCD() const override {
        // The longest countdown, not their sum: 30, 120 and 45 give 120. An empty team gives 0.
        int longest = 0;
        for (TeamMemberUserDataArgs& member : Team()._AllTeamMembers) {
            longest = std::max(longest, UserDataCDExtendMethod::GetCDTimeRemain(&member.LevelUpInfo));
        }
        return longest;
    }
    void OpenMemberPage() const override { Pop_ESports_AreaAndTeamMember::ShowMembers(); }
    engine::Node* MemberItem(std::string_view id) const override {
        const auto* const office = Pop_ESports_AreaAndTeamMember::GetOpen();
        const auto* const item = office != nullptr ? office->TeamMemberPage().GetMemberItem(id) : nullptr;
        return item != nullptr ? &item->GetNode() : nullptr;
    }
};
ANSWERS(Club, ClubAnswers);

} // namespace
} // namespace cafe
