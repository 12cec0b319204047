/*
 * Checks the street in front of the hall: flyers for passers-by, how flyers come back, what a
 * level costs, the time of day and the ways back into the hall. Commands through Do play the
 * player's part, while the helpers reach straight into records, table rows and nodes to set up an
 * exact case. Some tests change the loaded settings or table rows themselves, and such a change
 * holds for whoever reads them afterwards.
 */
#include "HallPlayer.h"

#include "characters/customers/CustomerFactory.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallOutsideCfgs.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/HallEvents.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/draw/SortingGroup.h"
#include "hall/scene/HallCounterNode.h"
#include "hall/scene/HallSceneNode.h"
#include "hall/street/HallOutSideUserData.h"
#include "hall/street/OutsideController.h"
#include "hall/street/OutsideLevelupPurchaseOperation.h"
#include "hall/time/InGameTime.h"
#include "mainview/street/GameView_Outside.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/ScenesNavigation.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"

namespace cafe {
namespace {

struct StreetTest : HallPlayer {
    StreetTest() {
        Do("visitors off");
        Do("cause regulars");
    }

    // The tables are handed out as const. The cast lets a test change the loaded settings in
    // place, so the game reads the changed value.
    static ::GameSetting& Settings() { return const_cast<::GameSetting&>(GameDataManager::GameSetting()); }
    static HallOutSideUserData& Street() { return GameDataManager::Record<HallOutSideUserData>(); }
    static const HallOutsideCfg& Row(int level) { return *GameDataManager::HallOutsideCfgs().GetLevel(level); }
    static QueueUpNode& Line() {
        return *HallSceneNode::GetNode<HallCounterNode>(HallDecorateTypeEnum::Counter)
                    ->GetNode()
                    .GetBelow<QueueUpNode>();
    }
    static int Flyers() { return OutsideController::Instance().GetFlyerCount(); }
    static GameView_Outside& View() {
        return *GameViewManager::Instance().GetActive<GameView_Outside>(GameViewName::GameView_Outside);
    }
    static float CameraHeight() { return UIManager::UiCamera().GetNode().WorldPosition().y; }

    // The first passer-by has just come into sight, and the line at the bar has room.
    void MeetSomebody(int percentInterested) const {
        // Set before the street opens, so the first passer-by already goes by it: 100 makes him
        // take a flyer, 0 makes him refuse.
        Settings().set_outsidecustominterestingprob(percentInterested);
        Line().SetMaxQueue(99);
        Do("tap Street");
        Do("step 2.5");
    }
};

TEST_F(StreetTest, AFlyerIsSpentOnceAndOnlyOnWhoTakesIt) {
    Object listener;
    int guests = 0;
    MEventCentre::AddListener<OnPublicitySucArgs>(MEventType::OnPublicitySuc,
                                                  {&listener, [&](const auto&) { ++guests; }});
    // Somebody interested takes one of five flyers; somebody not interested leaves all five; with
    // no flyer left even an interested one gets none, and the player is told that they have run
    // out.
    const struct {
        int percent;
        float flyers;
        int taken;
        const char* seen;
    } cases[] = {{100, 5, 1, "street_smile"}, {0, 5, 0, "street_refuse"}, {100, 0, 0, "传单发完了"}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.seen);
        guests = 0;
        Street().Flyer.count = each.flyers;
        MeetSomebody(each.percent);
        // Turns false when the passer-by is destroyed, which the check below uses to see that he
        // has gone in.
        const Ref<Agent_OutsideChar> walker = View().Goes().front();
        Do("tap AgentOutChar_1/Touch");
        // The second tap on the same person must change nothing: from 5 flyers 4 are left, not 3.
        Do("tap AgentOutChar_1/Touch");
        EXPECT_EQ(guests, each.taken) << "at the tap, not at the door";
        EXPECT_EQ(Flyers(), static_cast<int>(each.flyers) - each.taken);
        Do("step 1.1");
        EXPECT_TRUE(Has(each.seen));
        Do("step 2");
        EXPECT_EQ(!walker, each.taken == 1) << "who took one has gone in";
        Do("tap Hud/Bottom/Back");
    }
}

TEST_F(StreetTest, NoFlyerIsSpentWhileTheLineAtTheBarIsFull) {
    MeetSomebody(100);
    // Has to come after MeetSomebody, which sets the limit to 99.
    Line().SetMaxQueue(0); // whatever the bar that is on its way has room for
    ASSERT_TRUE(CustomerFactory::IsCustomerQueueFull(false));
    Do("tap AgentOutChar_1/Touch");
    EXPECT_EQ(Flyers(), 10);
    EXPECT_EQ(View().Goes().front()->CurEmoji(), Agent_OutsideChar_Emoji::Nil);
}

TEST_F(StreetTest, FlyersComeBackWhileTheGameIsClosedButNotWithoutTheTime) {
    const std::int64_t cycle = Row(1).outsideflyerrecovercyclesecond();
    // Seven of the ten flyers are given away, which leaves 3.
    for (int i = 0; i < 7; ++i) {
        OutsideController::Instance().ReleaseFlyer();
    }
    // Two and a half cycles later. The multiplication comes first, so an odd cycle loses at most
    // half a second.
    const std::int64_t later = TimeHelper::GetServerTime_Now() + cycle * 5 / 2;
    Open();
    Do(Format("clock {}", later));
    // With the clock off the time isn't known, so nothing may be added yet and the count stays at
    // 3. Once it is on, the two whole cycles bring 2 flyers, which makes 5, and at most half a
    // cycle is left until the next.
    Do("clock off");
    EXPECT_EQ(Flyers(), 3);
    Do("clock on");
    EXPECT_EQ(Flyers(), 5);
    EXPECT_LE(OutsideController::GetRecoverNextTimeRemain(), cycle / 2) << "the begun cycle counts";
    EXPECT_TRUE(Has("\"5/10\""));
}

TEST_F(StreetTest, OnlyAWholeFilmBringsFlyersAndTheyAreKept) {
    // With 10 flyers a whole film adds nothing, and a skipped one never does. With 9 a whole film
    // adds 10, and the 19 may stand above the usual 10.
    const struct {
        const char* film;
        float before;
        int after;
    } cases[] = {{"watch", 10, 10}, {"skip", 9, 9}, {"watch", 9, 19}};
    for (const auto& each : cases) {
        Do("step 2"); // the next film has to load
        Street().Flyer.count = each.before;
        Do(Format("advert {}", each.film));
        Do("tap Street");
        Do("tap MoreFlyers");
        Do("step 1");
        Do("enter");
        EXPECT_EQ(Flyers(), each.after) << each.film;
    }
    // Opens the game again to see that the flyers above 10 were saved and not cut back.
    Open();
    EXPECT_EQ(Flyers(), 19);
}

TEST_F(StreetTest, ALevelCostsWhatTheOneBeforeItAsksAndIsPaidOnce) {
    // Brings the number of members to the wanted one by adding the difference, then taps the
    // button and tells whether the pop opened.
    const auto offer = [this](std::int64_t members) {
        Do(Format("goods goods_vip +{}", members - std::stoll(Do("goods goods_vip"))));
        Tap("Hud/Bottom/LevelUp");
        Do("step 0.5");
        return PopManager::Instance().IsOpening(PopName::Pop_OutsideLevelUp);
    };
    Do("tap Street");
    // The exact number is not enough to open the pop; it takes one member more.
    EXPECT_FALSE(offer(Settings().outsidelevelupneedvip()));
    ASSERT_TRUE(offer(Settings().outsidelevelupneedvip() + 1));
    Do("goods goods_gold +100000000");
    const std::int64_t before = Coins();
    // The pop may open before the level can be bought: money is there, but the members stay below
    // what Row(1) asks, so the level remains 1.
    Do("tap Zone/Buy");
    EXPECT_EQ(Street().Level, 1) << "too few members";

    ASSERT_TRUE(offer(Row(1).needvip())) << "the tutorial opens the pop with just so many";
    Do("goods goods_vip +100000");
    Do("tap Zone/Buy");
    // The button must be gone after the purchase, so a second tap finds nothing to pay for.
    EXPECT_FALSE(Tap("Zone/Buy"));
    EXPECT_TRUE(Has("Outside_2"));
    EXPECT_FALSE(Has("Outside_1"));
    Open();
    EXPECT_EQ(Street().Level, 2);
    // The price stands in the row of the level that is left, so going from 1 to 2 costs what
    // Row(1) says, and just once.
    EXPECT_EQ(Coins(), before - Row(1).consumecoin());

    // At the highest level there is nothing to buy: Purchase refuses and the coins stay as they
    // were.
    Street().Level = GameDataManager::HallOutsideCfgs().MaxLevel();
    EXPECT_FALSE(OutsideLevelupPurchaseOperation().Purchase());
    EXPECT_EQ(Coins(), before - Row(1).consumecoin());
}

TEST_F(StreetTest, NobodyPaysForALevelThatTheTableLacks) {
    // Level 2 can no longer be found in the table. From level 1 the next row is missing, and at
    // level 2 the player's own; in both cases the purchase must fail before a coin is taken.
    const_cast<HallOutsideCfg&>(Row(2)).set_level(0);
    Do("goods goods_vip +9000");
    Do("goods goods_gold +9000000");
    const std::int64_t before = Coins();
    for (const int level : {1, 2}) { // below the gap, and in it
        Street().Level = level;
        Street().Flyer.count = 3;
        EXPECT_FALSE(OutsideLevelupPurchaseOperation().Purchase());
        EXPECT_EQ(Street().Level, level);
        EXPECT_EQ(Coins(), before);
        // Lets the recovery of flyers run without a row to read the cycle from: the count must
        // stay at 3.
        Do("step 0.1");
        EXPECT_EQ(Flyers(), 3);
    }
    ExpectError("null config");
    EXPECT_ANY_THROW(Do("tap Street")); // the driver passes the error on
    Do("step 2.5");
    // Although opening the street ended in an error, the first passer-by still comes after 2.5
    // seconds.
    EXPECT_EQ(View().Goes().size(), 1U);
}

TEST_F(StreetTest, ItHasTheHallsTimeOfDayWheneverItWasSeenLast) {
    // Day and night take turns, so a street that kept the look of the last visit would fail at the
    // next. Hour 2 shows that the night goes on past midnight.
    const struct {
        int hour;
        float night;
    } visits[] = {{12, 0}, {22, 1}, {9, 0}, {2, 1}};
    for (const auto& each : visits) {
        InGameTimeController::Instance().SetTime(each.hour * 3600);
        Do("tap Street");
        EXPECT_EQ(View().GetNode().FindDeep("Night")->Get<engine::AlphaGroup>()->Alpha(), each.night) << each.hour;
        Do("tap Hud/Bottom/Back");
    }
}

TEST_F(StreetTest, EveryWayOutEndsInAHallThatCanBeSeen) {
    // What a usable hall needs after the street: the camera back at height 0, dragging allowed, no
    // passer-by left over and the bottom bar on show.
    const auto expectHall = [this](const char* way) {
        SCOPED_TRACE(way);
        EXPECT_EQ(CameraHeight(), 0);
        EXPECT_TRUE(ScenesNavigation::DragEnable());
        EXPECT_FALSE(Has("AgentOutChar"));
        EXPECT_TRUE(Has("BottomBar"));
    };
    MeetSomebody(100);
    Do("tap AgentOutChar_1/Touch");
    Do("tap Hud/Bottom/Back");
    Do("step 2");
    expectHall("while somebody thinks");

    MeetSomebody(100);
    // The game begins anew with the street still open, so the camera and dragging must be put
    // right without the Back button.
    Do("restart");
    Do("step 1");
    Do("enter");
    expectHall("the game begins anew");

    Do("goods goods_vip +9000");
    Do("goods goods_gold +9000000");
    MeetSomebody(50);
    // Makes one random move per seed until a tap happens to leave the street. If 1999 moves don't,
    // the check below fails, as the hall isn't there.
    for (int seed = 1; seed < 2000 && View().IsOpen(); ++seed) {
        Do(Format("monkey 0.01 {}", seed)); // one move
    }
    expectHall("random taps");
}

} // namespace
} // namespace cafe
