#include "GoalsWorld.h"

#include "api/Goals.h"
#include "api/Guide.h"
#include "goods/Goods.h"
#include "guide/goals/InGameStatistics.h"
#include "guide/news/PopupEventUserData.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/PopManager.h"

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
    for (const char* const poster : {"news_coffee", "news_opening"}) {
        Do("tap Close");
        Do("step 0.7");
        EXPECT_TRUE(Has(poster));
    }
    Open();
    SellCoffee();
    Do("step 1");
    EXPECT_FALSE(Has("Pop_PopupEvent"));
}

TEST_F(NewsTest, NewsGiveWayToATutorialAndWhatIsUntoldOutlastsTheGame) {
    struct Lesson : api::Guide {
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
        EXPECT_EQ(Record<PopupEventUserData>().Waiting, std::vector<std::string>{"opening"});
        Close();
    }
    Open();
    EXPECT_NE(PopManager::Instance().GetActive(PopName::Pop_PopupEvent), nullptr) << "it has come up";
    EXPECT_TRUE(Record<PopupEventUserData>().Waiting.empty()) << "a script isn't surprised by it a moment later";
}

using StatisticsTest = GoalsWorld;
TEST_F(StatisticsTest, TimeFilmsAndMembersAreCountedByWhereTheyCameFrom) {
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
