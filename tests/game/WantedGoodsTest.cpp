/*
 * Checks that IsWanted turns false for goods once nothing is left that the player could need them
 * for, and that the gifts of sponsors and of practice matches are wanted even then. Both tests get
 * there in the same way: they put a huge amount into the bag and, where training matters, raise
 * the team members' levels in the record.
 */
#include "../GameWorld.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/InBagItemCfgs.h"
#include "core/kinds/ESportsSponsorType.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/sponsors/SponsorDraw.h"
#include "goods/GoodsTaker.h"
#include "goods/PracticeAwards.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/GameDataManager.h"

// Films bring nothing that the player can no longer spend.
namespace cafe {
namespace {

struct WantedGoodsTest : GameWorld {
    WantedGoodsTest() { Do("enter"); }

    static void HoldMoreThanAllCosts(std::string_view goods) {
        constexpr std::int64_t kMoreThanAllCosts = 1'000'000'000;
        GoodsBagUtility::GetGoods(goods).Add(kMoreThanAllCosts);
    }
    static void TeachEverything() {
        // Taken by reference, so that the level is written into the record itself and not into a
        // copy.
        for (TeamMemberUserDataArgs& member : GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers) {
            member.Level = 35;
        }
    }
};

TEST_F(WantedGoodsTest, GoodsAreWantedUntilTheBagPaysForAllThatTakesThem) {
    // Strengths, the team, computers and club, furniture of both rooms.
    for (const char* const goods : {"goods_mobadebris", "goods_exp", "goods_chip", "item3004", "item4001"}) {
        EXPECT_TRUE(IsWanted(goods)) << goods;
        HoldMoreThanAllCosts(goods);
        EXPECT_FALSE(IsWanted(goods)) << goods;
    }
    // A full bag alone doesn't settle this item: it stays wanted until the members' levels are
    // raised as well.
    HoldMoreThanAllCosts("item1003");
    EXPECT_TRUE(IsWanted("item1003")); // there is always a training to shorten
    TeachEverything();
    EXPECT_FALSE(IsWanted("item1003"));
}

TEST_F(WantedGoodsTest, WhoComesForAFilmBringsNothingElse) {
    TeachEverything();
    // Fills the bag with every item of its table, so a gift that the bag could already pay for
    // would fail below.
    for (const InBagItemCfg& item : GameDataManager::InBagItemCfgs().DesList()) {
        HoldMoreThanAllCosts(item.id());
    }
    // Asks thirty times, so that gifts which differ from draw to draw are covered by more than one
    // result.
    for (int visit = 0; visit < 30; ++visit) {
        std::vector<DefaultGoods> gifts = SponsorDraw::GetSponsorAwards(ESportsSponsorType::ExclusiveSponsor);
        // Only the first of the practice awards joins the sponsor's gifts.
        gifts.push_back(
            PracticeAwards::ZhuBoDaiHuoGetPracticeAwards(*GameDataManager::ESportsMatchCfgs().FindConfig("match_1007"))
                .at(0));
        for (const DefaultGoods& gift : gifts) {
            EXPECT_TRUE(IsWanted(gift.GetGoodsID())) << gift.GetGoodsID();
        }
    }
}

} // namespace
} // namespace cafe
