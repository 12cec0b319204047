/*
 * Joins a member's saved state with his rows in the table. TeamMemberLevels works on the rows
 * alone, while TeamMemberDataGroup looks a member up by ID and picks the rows for his level and
 * the next. Those row pointers do not follow a later change of Level, so after a level-up a new
 * group is needed.
 */
#include "esports/members/TeamMemberDataGroup.h"

#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendMethods.h"
#include "esports/scene/ESportsFactory.h"
#include "startup/GameDataManager.h"

namespace cafe {

const TeamMemberCfg_Lvs* TeamMemberLevels::FindLv(const TeamMemberCfg& member, int level) {
    // Matches the level column and not the position, so the order of the rows doesn't matter. The
    // result points into the table and is no copy.
    const auto row = std::ranges::find_if(
        member.lvs(), [level](const auto& each) { return ExtendMethods::ToInt(each.level()) == level; });
    return row != member.lvs().end() ? &*row : nullptr;
}

int TeamMemberLevels::MaxLevel(const TeamMemberCfg& member) {
    // A member without rows gets 0; levels 1, 3 and 2 give 3.
    int level = 0;
    for (const TeamMemberCfg_Lvs& row : member.lvs()) {
        level = std::max(level, ExtendMethods::ToInt(row.level()));
    }
    return level;
}

DefaultConditioin TeamMemberLevels::GetCondition(const TeamMemberCfg_Lvs& row) {
    return {row.upconditions(), {row.value().begin(), row.value().end()}};
}

std::vector<DefaultConsume> TeamMemberLevels::GetLvUpConsumes(const TeamMemberCfg_Lvs& row) {
    std::vector<DefaultConsume> costs;
    const auto add = [&costs](const std::string& id, const std::string& count) {
        // A slot without an ID, without a count or with the count "0" adds no entry. An empty list
        // therefore means that no goods are due.
        if (!id.empty() && !count.empty() && count != "0") {
            costs.emplace_back(id, count);
        }
    };
    add(row.needgoodsid1(), row.needgoodscount1());
    add(row.needgoodsid2(), row.needgoodscount2());
    add(row.needgoodsid3(), row.needgoodscount3());
    return costs;
}

TeamMemberDataGroup::TeamMemberDataGroup(std::string_view memberID)
    : config(GameDataManager::TeamMemberCfgs().FindConfig(memberID)),
      userData(GameDataManager::Record<TeamMemberUserData>().Find(memberID)) {
    // If either lookup failed, both rows stay null, which BattlePoints and Stars test for. At
    // level 7 rows 7 and 8 are fetched.
    if (IsEnable()) {
        configCurLv = TeamMemberLevels::FindLv(*config, userData->Level);
        configNextLv = TeamMemberLevels::FindLv(*config, userData->Level + 1);
    }
}

int TeamMemberDataGroup::BattlePoints() const {
    return configCurLv != nullptr ? ExtendMethods::ToInt(configCurLv->combat()) : 0;
}

std::string TeamMemberDataGroup::Stars() const {
    // Entries 0 and 1 are read below, so a row with another number of them shows no stars.
    if (configCurLv == nullptr || configCurLv->showstars_size() != 2) {
        return "";
    }
    return ESportsFactory::GetRankImageText(ExtendMethods::ToInt(configCurLv->showstars(0)),
                                            ExtendMethods::ToInt(configCurLv->showstars(1)));
}

} // namespace cafe
