/*
 * Draws the sponsors' gifts from small tables, then plays their visits in the whole game. Accept
 * takes an offer and waits for the gifts, and Left reads the two counters that decide what is free
 * and when the exclusive offer comes back. The clock is moved to pass the pause between visits and
 * to reach the next day, partly with the pop open. Double taps, leaving during a visit and an
 * unknown time must neither lose gifts nor give them twice.
 */
#include "../goods/GoodsWorld.h"
#include "ClubWorld.h"

#include "config/tables/SponsorCfgs.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "esports/sponsors/ESportsSponsorAnimation.h"
#include "esports/sponsors/NewSponsorController.h"
#include "esports/sponsors/Pop_NewSponsor.h"
#include "esports/sponsors/SponsorDraw.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {
namespace {

// ---- what they bring

struct SponsorDrawTest : GoodsWorld {};

// Contracts are drawn a thousand times as often as the rest.
TEST_F(SponsorDrawTest, ThreePlacesAreFilledFromAnyTable) {
    // With other goods in the table, a visit brings at most one contract, whichever row it comes
    // from. If contracts are all there is, they fill the three places. In the last case the balls
    // can't be drawn, because 'often' and '1000.5' aren't whole numbers, so contracts fill the
    // places again.
    const struct {
        const char *name, *table;
        int places, mostContracts;
    } cases[] = {
        {"nobody", "", 0, 0},
        {"only the other kind", "sponsorCfgs { ID: '1' SponsorType: 'ExclusiveSponsor' GoodsID: 'ball' Pow: '1' }", 0,
         0},
        {"one thing", "sponsorCfgs { ID: '1' SponsorType: 'NormalSponsor' GoodsID: 'ball' GoodsCount: '2' Pow: '1' }",
         3, 0},
        {"one contract",
         "sponsorCfgs { ID: '1' SponsorType: 'NormalSponsor' GoodsID: 'contract' GoodsCount: '1' Pow: '1' }", 3, 3},
        {"contracts among others",
         "sponsorCfgs { ID: '1' SponsorType: 'NormalSponsor' GoodsID: 'contract' GoodsCount: '1' Pow: '1000' }"
         "sponsorCfgs { ID: '2' SponsorType: 'NormalSponsor' GoodsID: 'contract' GoodsCount: '5' Pow: '1000' }"
         "sponsorCfgs { ID: '3' SponsorType: 'NormalSponsor' GoodsID: 'ball' GoodsCount: '1' Pow: '1' }",
         3, 1},
        {"others that never come",
         "sponsorCfgs { ID: '1' SponsorType: 'NormalSponsor' GoodsID: 'contract' GoodsCount: '1' Pow: '1' }"
         "sponsorCfgs { ID: '2' SponsorType: 'NormalSponsor' GoodsID: 'ball' GoodsCount: '1' Pow: 'often' }"
         "sponsorCfgs { ID: '3' SponsorType: 'NormalSponsor' GoodsID: 'ball' GoodsCount: '1' Pow: '1000.5' }",
         3, 3},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        if (each.places == 0) {
            ExpectError("没有赞助商");
        }
        Table<PB_SponsorCfgs>(each.table);
        NextRun();
        int most = 0;
        // Contracts have 2000 of 2001 parts of the weight, so without the limit a second one would
        // show up almost at once in fifty visits.
        for (int visit = 0; visit < 50; ++visit) {
            const auto goods = SponsorDraw::GetSponsorAwards(ESportsSponsorType::NormalSponsor);
            ASSERT_EQ(goods.size(), each.places);
            most = std::max(most, static_cast<int>(std::ranges::count(goods, "contract", &DefaultGoods::GetGoodsID)));
        }
        EXPECT_EQ(most, each.mostContracts);
    }
}

// ---- when they come

struct SponsorsTest : ClubWorld {
    SponsorsTest() { Do("enter club"); }

    static DailySponsor& Today() { return Record<DailyUserData>()._DailySponsor; }
    static int Pause() { return NewSponsorController::GetRecoverNextTimeRemain(); }
    // Free ones left, and ordinary ones until the exclusive offer.
    static std::string Left() { return Format("{} {}", Today()._FreeTimesRemain, Today()._SpecialSponsorNeedNormal); }
    void Open() const {
        Do("tap Sponsor");
        Do("step 0.5");
    }
    // Returns while the visitor is still there with his gifts. The caller sends him off with a
    // tap.
    void Accept(const std::string& offer) const {
        Do(Format("tap {}/Accept", offer));
        Do("step 0.5");
        Do("await Visit/Stage/Gifts"); // after the film, if there is one
        Do("step 1");
    }
};

TEST_F(SponsorsTest, ThreeAreFreeADayWithAPauseThatOutlastsTheGame) {
    Open();
    Accept("Normal");
    Do("tap 320 200");
    // An ordinary visit takes one free one and lowers the second counter even below zero: -1 now,
    // -2 after the next. A new day restores the free ones alone.
    EXPECT_EQ(Left(), "2 -1");
    // The pause is 600 seconds, and the tolerance covers the time the test itself has used. After
    // the restart below it is wider.
    EXPECT_NEAR(Pause(), 600, 10);

    Do("step 1");
    Close();
    ASSERT_EQ(Enter(), "");
    Do("enter club");
    EXPECT_EQ(Left(), "2 -1");
    EXPECT_NEAR(Pause(), 600, 20);
    Open();
    // 20 seconds more than the pause, and then time for the open pop to look at the clock again.
    Do("clock +620");
    Do("step 1.5");
    EXPECT_TRUE(Has("免费领取 (2/3)")) << "the open pop has seen the end of the pause";

    Accept("Normal");
    Do("tap 320 200");
    Do("clock +86400");
    Do("step 2");
    EXPECT_EQ(Left(), "3 -2") << "a new day";

    // Set directly, to spare the test three visits with their pauses.
    Today()._FreeTimesRemain = 0;
    Do("enter club");
    Open();
    EXPECT_TRUE(Has("明天又有免费赞助"));
    Do("clock +86400");
    Do("step 2");
    EXPECT_FALSE(Has("明天又有免费赞助")) << "the open pop has seen midnight";
    EXPECT_TRUE(Has("免费领取 (3/3)"));
}

TEST_F(SponsorsTest, TheExclusiveOneComesForAFilmAndThenAfterFiveOthers) {
    Do("advert watch");
    Open();
    Accept("Special");
    Do("tap 320 200");
    // The exclusive visit costs no free one and sets the second counter to five.
    EXPECT_EQ(Left(), "3 5");
    EXPECT_TRUE(Tap("Normal/Accept")) << "a double tap";
    Do("step 0.5");
    EXPECT_FALSE(Has("Gifts"));
    // Five ordinary visits bring the counter from 5 to 0. The first three use up the free ones,
    // and ClearCD removes the pause that would hold up the next.
    for (int visit = 0; visit < 5; ++visit) {
        Do("step 1");
        EXPECT_TRUE(Tap("Special/Accept")) << "it says what is missing";
        Accept("Normal"); // the fourth for a film
        Do("tap 320 200");
        NewSponsorController::Instance().ClearCD();
    }
    EXPECT_EQ(Left(), "0 0");
}

TEST_F(SponsorsTest, ATapSendsHimOffAtAnyTimeButNoDoubleTap) {
    Open();
    const auto& button = *engine::Scene::Get().FindFirst<Pop_NewSponsor>()->NormalSponsor()._MainButton;
    // Worked out before the first tap, while the pop is open, so that all the taps land on the
    // very same point of the screen.
    const engine::Vec2 place = engine::Camera::Main().ToScreen(button.GetNode().WorldRect().Center());
    const std::string tap = Format("tap {} {}", place.x, place.y);
    Do(tap);
    Do(tap);
    EXPECT_TRUE(Has("Visit")) << "the second tap was meant for the button, too";
    Do("step 0.5");
    // Half a second later the same tap counts as meant for the visitor and sends him off.
    Do(tap);
    EXPECT_FALSE(Has("Visit"));
    EXPECT_EQ(Left(), "2 -1");
}

// What he shows is the player's already, once. The café earns a little meanwhile.
TEST_F(SponsorsTest, LeavingDuringAVisitLosesNothing) {
    Do("advert watch");
    for (const char* const offer : {"Normal", "Special"}) {
        SCOPED_TRACE(offer);
        std::map<std::string, std::int64_t> before, shown;
        // Notes each kind of goods a sponsor could bring, since the gifts aren't known before he
        // comes.
        for (const SponsorCfg& entry : GameDataManager::SponsorCfgs().DesList()) {
            before[entry.goodsid()] = Count(entry.goodsid());
        }
        Open();
        Accept(offer);
        const engine::Node& visit = engine::Scene::Get().FindFirst<ESportsSponsorAnimation>()->GetNode();
        for (const GoodsItems* const gift : visit.GetAllBelow<GoodsItems>()) {
            // Two gifts may be of the same kind, so their counts are added up.
            shown[gift->Goods().GetGoodsID()] += gift->Goods().Count();
        }
        EXPECT_FALSE(shown.empty());
        // Enters anew without sending the visitor off, so the gifts must have been saved by now.
        ASSERT_EQ(Enter(), "");
        Do("enter club");
        for (const auto& [id, count] : shown) {
            // At least one full gift more means nothing was lost, and less than two means it
            // wasn't given twice.
            EXPECT_GE(Count(id), before[id] + count) << id;
            EXPECT_LT(Count(id), before[id] + 2 * count) << id;
        }
    }
    // The ordinary visit used one free one, and the exclusive one set the counter back to 5.
    EXPECT_EQ(Left(), "2 5");
}

TEST_F(SponsorsTest, NobodyComesWhileNobodyKnowsTheTime) {
    Open();
    Do("clock off");
    // The offer must stay open after the refusal, because Accept takes the same one as soon as the
    // clock is back.
    Do("tap Normal/Accept");
    Do("step 1");
    EXPECT_FALSE(Has("Gifts"));
    Do("clock on");
    Accept("Normal");
}

} // namespace
} // namespace cafe
