/*
 * Checks when special visitors come to the cafe and which of them may. The fixture stocks
 * goods_vip and switches the visitors on. A test then either lets game time pass until somebody
 * turns up, or calls Next, which asks the observer for one arrival and removes him, so that an
 * earlier visitor cannot hold up the next call. DailySpecialCustomerModel keeps the day's counts,
 * which is why repeated calls to Next run dry.
 */
#include "VisitorsWorld.h"

#include "api/Customers.h"
#include "characters/special/DailySpecialCustomerController.h"
#include "characters/special/DailySpecialCustomerModel.h"
#include "characters/special/HallSpecialCustomerObserver.h"
#include "core/MEventCentre.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "hall/seats/HallPCController.h"
#include "startup/GameObserverManager.h"

#include <map>

namespace cafe {
namespace {

struct VisitorScheduleTest : VisitorsWorld {
    VisitorScheduleTest() {
        Do("goods goods_vip +1000");
        Do("visitors on");
    }

    // Who comes when it is time, and is shown the door at once; empty for nobody.
    static std::string Next() {
        if (!GameObserverManager::Find<HallSpecialCustomerObserver>()->GenericSpCustomer()) {
            return "";
        }
        const Visitor visitor = Visitors().back();
        const std::string id = visitor->ReadID();
        visitor->GetNode().DestroyNow();
        return id;
    }
    void ComeBack() {
        Start();
        Do("visitors on");
        Do("enter");
        Do("step 1");
    }
};

TEST_F(VisitorScheduleTest, TheWaitForTheNextRunsOnlyInAHallWithoutTheLast) {
    // The first wait ends a second short of the least, and both together make (least - 1) + (most
    // - least + 2) = most + 1 seconds, so an arrival may fall anywhere in the range.
    const double least = std::stod(Setting().spcuscomepasssecondonlinerange(0)),
                 most = std::stod(Setting().spcuscomepasssecondonlinerange(1));
    const auto isOneHere = [] { return !Visitors().empty(); };
    EXPECT_FALSE(Until(isOneHere, least - 1));
    ASSERT_TRUE(Until(isOneHere, most - least + 2));
    Do("step 1");
    View().Close(); // so he stays
    // This is long enough for a second visitor if the wait ran beside the first one. That only one
    // is there afterwards shows that it did not.
    Do(Format("step {}", most));
    View().Open({}, false);
    Do("step 2");
    ASSERT_EQ(Visitors().size(), 1U);
    Visitors().front()->GetNode().DestroyNow();
    EXPECT_FALSE(Until(isOneHere, least - 1));
    EXPECT_TRUE(Until(isOneHere, most - least + 2));
}

TEST_F(VisitorScheduleTest, OneComesAtTheStartWhenHeIsDueAndOneInTheMorning) {
    ComeBack();
    EXPECT_EQ(Visitors().size(), 1U) << "the first of a day is due at once";
    const std::int64_t wait = api::Customers::Get().NextSpecialCustomerSeconds().value();
    // Five seconds of slack allow for the time that has run since the wait was set.
    EXPECT_GE(wait, std::stoi(Setting().spcuscomepasssecondrange(0)) - 5);
    EXPECT_LE(wait, std::stoi(Setting().spcuscomepasssecondrange(1)));
    // Starting again before that wait is over brings nobody.
    ComeBack();
    EXPECT_TRUE(Visitors().empty());

    MEventCentre::Broadcast(MEventType::OnInGameTimePassDay_NoArgs);
    EXPECT_EQ(Visitors().size(), 1U);

    Do("clock off");
    EXPECT_EQ(Next(), "");
    EXPECT_FALSE(api::Customers::Get().NextSpecialCustomerSeconds());
}

TEST_F(VisitorScheduleTest, VisitorsComeUnlessAScriptKeepsThemAway) {
    Start();
    DailySpecialCustomerController::Dispose(); // forgets the driver's word, which a player's game never hears
    Do("enter");
    Do("step 1");
    EXPECT_EQ(Visitors().size(), 1U);
}

TEST_F(VisitorScheduleTest, EachKindAndEachDayHaveTheirLimit) {
    std::map<std::string, int> came;
    std::vector<std::string> order;
    for (std::string id = Next(); !id.empty(); id = Next()) {
        ++came[id];
        order.push_back(id);
    }
    // adjacent_find returns its end if no two neighbours are equal. Only the first eight arrivals
    // are compared, because later one kind may be all that the day has left.
    EXPECT_EQ(std::adjacent_find(order.begin(), order.begin() + 8), order.begin() + 8) << "twice in a row";
    EXPECT_FALSE(came.contains("special_cus_2010") || came.contains("special_cus_2011"));
    for (const auto& [id, times] : came) {
        EXPECT_EQ(times, GameDataManager::CustomerCfgs().FindConfig(id)->dailycometimeslimit()) << id;
    }

    Do("clock +86400");
    Do("step 2");
    // Uses up the day's total until one visit remains, so the first Next succeeds and the second
    // finds nothing.
    while (DailySpecialCustomerModel::GetRemainTimes() > 1) {
        ASSERT_TRUE(DailySpecialCustomerModel::RecordSpCusEnter());
    }
    EXPECT_NE(Next(), "");
    EXPECT_EQ(Next(), "");
}

TEST_F(VisitorScheduleTest, TheMagnetManSparesARuinedHall) {
    using enum HallDecorateTypeEnum;
    for (const HallDecorateTypeEnum place : {PC1, PC2, PC3}) {
        HallPCController::Instance().SetIsDamaged(place, HallPCOrientationEnum::Top, true);
        HallPCController::Instance().SetIsDamaged(place, HallPCOrientationEnum::Bottom, true);
    }
    // With both sides of three places and one side of the fourth, 3 * 2 + 1 = 7 seats are broken;
    // repairing one makes it 6, and he comes again.
    HallPCController::Instance().SetIsDamaged(PC4, HallPCOrientationEnum::Top, true);
    // Spends the visits of all the others, so that he alone can answer the calls after the repair.
    for (std::string id = Next(); !id.empty(); id = Next()) {
        EXPECT_NE(id, "special_cus_2007");
    }
    HallPCController::Instance().SetRepare(PC4, HallPCOrientationEnum::Top);
    EXPECT_EQ(Next(), "special_cus_2007");
    EXPECT_EQ(Next(), "special_cus_2007") << "nobody else is left for today";
}

TEST_F(VisitorScheduleTest, AnUnknownVisitorIsNotCounted) {
    ExpectError("特殊客人读取配置失败，ID=special_cus_9");
    EXPECT_EQ(Customers().SpawnSpecialCustom("special_cus_9"), nullptr);
    EXPECT_EQ(DailySpecialCustomerModel::ComeTimes("special_cus_9"), 0);
}

} // namespace
} // namespace cafe
