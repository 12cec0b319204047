/*
 * Checks when the hall's news may come up and how the hall's statistics are counted. Broadcast
 * sales and welcomes make news due, which then wait while a pop, a closed curtain or a tutorial is
 * in the way. What has not been shown is kept in the user data under Waiting and comes after the
 * next start. The statistics are fed through events and the goals interface, and read back after
 * the game was opened again.
 */
#include "../QuietCafe.h"
#include "GoalsWorld.h"

#include "characters/customers/CustomerController.h"
#include "characters/customers/CustomerUserData.h"
#include "core/events/HallEvents.h"
#include "goods/Goods.h"
#include "goods/GoodsID.h"
#include "guide/goals/InGameStatistics.h"
#include "guide/news/PopupEventUserData.h"
#include "moba/match/MOBAController.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/names/PopName.h"

#include <set>

namespace cafe {
namespace {

struct NewsTest : GoalsWorld {
    static void SellCoffee() { Happen<OnSoldCoffeeArgs>(MEventType::OnSoldCoffee, 25); }
    static void WelcomeGuests() { Happen<OnReceivingCustomerArgs>(MEventType::OnReceivingCustomer, 30); }
};

TEST_F(NewsTest, NewsWaitUntilThePlayerIsFreeAndComeOnceEachOneAfterTheOther) {
    Do("tap Missions");
    SellCoffee();
    WelcomeGuests();
    Do("step 2");
    EXPECT_FALSE(Has("Pop_PopupEvent"));
    // The first Close shuts the missions and lets the coffee news in, the second shuts those and
    // lets in the opening, so they come in the order in which they fell due.
    for (const char* const poster : {"news_coffee", "news_opening"}) {
        Do("tap Close");
        Do("step 0.7");
        EXPECT_TRUE(Has(poster));
    }
    Open();
    // The same sale after a new start brings nothing, as its news have been told.
    SellCoffee();
    Do("step 1");
    EXPECT_FALSE(Has("Pop_PopupEvent"));
}

// On the way from an arcade game to the wheel it would take the wheel's place.
TEST_F(NewsTest, NewsWaitUntilTheCurtainIsOpen) {
    // The curtain stays shut until Hide is called below, however long the steps before it take.
    TransitionTool::Instance()->Play({}, false);
    SellCoffee();
    Do("step 2");
    EXPECT_FALSE(Has("Pop_PopupEvent"));
    TransitionTool::Instance()->Hide({});
    Do("step 1.2");
    EXPECT_TRUE(Has("news_coffee"));
}

TEST_F(NewsTest, NewsGiveWayToATutorialAndWhatIsUntoldOutlastsTheGame) {
    struct Lesson : quiet::Guide {
        bool IsGuiding() const override { return true; }
    };
    SellCoffee();
    WelcomeGuests();
    Do("step 0.7");
    ASSERT_TRUE(Has("news_coffee"));
    {
        const api::StandIn<Lesson> lesson;
        Do("step 2");
        EXPECT_FALSE(Has("Pop_PopupEvent"));
        // The coffee news had been on the screen when the tutorial cut them short, so they count
        // as told and only the opening waits.
        EXPECT_EQ(Record<PopupEventUserData>().Waiting, std::vector<std::string>{"opening"});
        Close();
    }
    Open();
    EXPECT_NE(PopManager::Instance().GetActive(PopName::Pop_PopupEvent), nullptr) << "it has come up";
    EXPECT_TRUE(Record<PopupEventUserData>().Waiting.empty()) << "a script isn't surprised by it a moment later";
}

// The sign of the new day, a new guest and news: none of them covers another.
TEST_F(NewsTest, WhoeverPlaysAMatchPastMidnightIsToldOneThingAfterTheOther) {
    MOBAController& match = MOBAController::Instance();
    Do("cause match_1001");
    Do("step 4");
    ASSERT_TRUE(match.IsPlaying());
    SellCoffee();
    // Makes him a guest who has not come yet, whatever the save says, so that his coming is
    // something new.
    Record<CustomerUserData>().GetOrNewCustomer("cus_1005")->IsCome = false;
    CustomerController::Instance().SetCusCome("cus_1005");
    Do("clock +86400");
    Do("step 4.8");
    match.CloseView();
    std::set<std::string> told;
    // Looks ten times a second for 20 seconds. Pops are closed only at every twentieth look, so
    // one that comes too early would be caught beside the one still open.
    for (int i = 0; i < 200; ++i) {
        Do("step 0.1");
        int shown = 0;
        for (const char* const name : {"WelcomeAnim", "Pop_PopupEvent", "Pop_NewCusEnter"}) {
            if (Has(name)) {
                told.insert(name);
                ++shown;
            }
        }
        ASSERT_LE(shown, 1) << Do("tree");
        if (i % 20 == 0 && PopManager::Instance().HasPopOpenning()) {
            Tap("Close");
        }
    }
    EXPECT_EQ(told.size(), 3) << testing::PrintToString(told);
}

using StatisticsTest = GoalsWorld;
TEST_F(StatisticsTest, TimeFilmsAndMembersAreCountedByWhereTheyCameFrom) {
    // Each way gets a different number of these, one, two and three times 3 members, so that 3, 6
    // and 9 below show at once if two ways are mixed up. The coins must add to none of them.
    const DefaultGoods members(GoodsID::ID_VIP, 3), coins(GoodsID::ID_GOLD, 50);
    Happen(MEventType::OnPickUpDropNode, 1, OnPickUpDropNodeArgs{members});
    Happen(MEventType::OnPickUpDropNode, 1, OnPickUpDropNodeArgs{coins});
    api::Goals::Get().OnClaimBringGoods({members, coins, members});
    api::Goals::Get().OnClaimMOBAGameGoods("match_1003", {members, members, members});
    EXPECT_NE(Do("events").find("14"), std::string::npos);
    Do("advert skip");
    AdsPlayManager::Reward().Play({}, "Ads_Reward_BuySkin");
    Do("step 21");
    Open();
    const auto& statistics = Record<InGameStatistics>();
    EXPECT_EQ(statistics.pickVipInHall, 3);
    EXPECT_EQ(statistics.claimVipBySpCus, 6);
    EXPECT_EQ(statistics.claimVipByESportsMatch, 9);
    EXPECT_EQ(statistics.watchAdsCount, 1);
    EXPECT_NEAR(statistics.onLineTimeTotal, 20, 0.5);
    EXPECT_GT(statistics.receptionCusNum, 0);
}

} // namespace
} // namespace cafe
