#pragma once

#include "../game/SavedGame.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "esports/ESportsUserData.h"
#include "esports/areas/ESportsAreaLevelUpPurchaseOperation.h"
#include "esports/members/TeamMemberUserData.h"
#include "goods/bag/BagGoodsOperation.h"

namespace cafe {

// The whole game, with the areas and the team of its club as a test wants them.
struct ClubWorld : SavedGame {
    using Area = ESportsAreaTypeEnum;

    ClubWorld() { EXPECT_EQ(Enter(), ""); }

    static ESportsUserDataArgs& Entry(Area area) { return *Record<ESportsUserData>().FindDataByType(area); }
    static void Build(Area area, const std::string& state, int level = 1) {
        Entry(area) = {state, level};
        Record<ESportsUserData>().SaveData();
    }
    static TeamMemberUserDataArgs& Member(int place) { return Record<TeamMemberUserData>()._AllTeamMembers[place]; }

    // So many, not so many more.
    static void Have(std::string_view goods, std::int64_t count) {
        GoodsBagUtility::GetGoods(goods).Set(count, MathOperator::SetValue);
    }
};

} // namespace cafe
