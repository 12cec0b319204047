/*
 * Checks how stamina comes back with time, is spent, is added and is won by watching films.
 * StaminaTest fixes the rules and the server time, so its tests can ask the controller for exact
 * points, countdowns and messages. The GameWorld tests play the game instead: they write the
 * user's hp record, move the clock or tap the view, then read the result back. Both kinds go
 * through singletons and the one hp record, so a test first writes the fields it depends on.
 */
#include "../GameWorld.h"
#include "../goods/GoodsWorld.h"

#include "branches/Subbranch.h"
#include "branches/stamina/SubbranchAddPKHPViewController.h"
#include "branches/stamina/SubbranchHpController.h"
#include "core/GetServerTime.h"

namespace cafe {
namespace {

using Info = SubbranchHpController::HpTimeRemainInfo;

constexpr std::int64_t kNow = 1'800'000'000;
constexpr std::int64_t kFull = IUserDataRecoverPointByTime::kFull;

// A point a minute, up to ten; films may lift them to twelve.
struct StaminaTest : GoodsWorld {
    StaminaTest() {
        Json("SubbranchSettingsCfgs", R"({"subbranchSettingsCfgs": [
            {"PowerRecoverTime": 60, "PowerLimit": 10, "PowerMaxValue": 12}]})");
        Text("体力+{0}", "+{0}");
        Text("体力-{0}", "-{0}");
        Text("Msg_ReleaseSubbranchHp_Format1", "{0} spent");
        NextRun();
        GetServerTime::Instance().Agree(kNow);
    }

    static Subbranch_Hp& Stamina() { return Subbranch::User().hp; }
    static SubbranchHpController& Controller() { return SubbranchHpController::Instance(); }
};

TEST_F(StaminaTest, ComesBackWhileNobodyLooks) {
    struct Case {
        float points;
        std::int64_t passed;
        Info seen;
    };
    // At 60 seconds a point, 150 seconds turn 3 into 5 and leave 30 over, so the next point is 30
    // seconds off. The same 150 seconds stop 9 at the limit of 10, with no countdown. 59 seconds
    // give nothing yet, and 11, already above the limit, neither grows nor falls.
    for (const Case& each :
         {Case{3, 150, {5, 10, 30}}, {9, 150, {10, 10, 0}}, {0, 59, {0, 10, 1}}, {11, 9000, {11, 10, 0}}}) {
        SCOPED_TRACE(each.points);
        Stamina().current = each.points;
        Stamina().lastRecoverTimestamp = kNow - each.passed;
        Info told;
        const SubbranchHpController::OnValueChanged listener(&Controller(), [&told](const Info& info) { told = info; });
        // told is read without a frame in between, so the callback has to run inside these two
        // calls.
        Controller().StartTrace(listener);
        Controller().EndTrace(listener);
        EXPECT_EQ(told, each.seen) << told.cur << " " << told.countdown;
    }
}

TEST_F(StaminaTest, IsPaidOrNot) {
    Stamina().current = 10;
    // kFull instead of a time means that no point is on its way. Spending 2 of 10 falls below the
    // limit, which has to start an interval at kNow.
    Stamina().lastRecoverTimestamp = kFull;
    EXPECT_FALSE(Controller().Release(11));
    EXPECT_EQ(Heard(), "");
    EXPECT_TRUE(Controller().Release(2));
    EXPECT_EQ(Heard(), "-2|");
    EXPECT_EQ(Stamina().lastRecoverTimestamp, kNow) << "the next point is on its way, though nobody watches";

    // 8 points are left: 9 is refused without a message, and 1 leaves 7. Heard forgets what it has
    // returned, or the -2 would turn up again here.
    EXPECT_FALSE(Controller().ReleasePoint(9));
    EXPECT_EQ(Heard(), "");
    EXPECT_TRUE(Controller().ReleasePoint(1));
    EXPECT_EQ(Heard(), "1 spent|");

    // 7 and 6 would make 13, but PowerMaxValue holds the count at 12. The message still names the
    // 6 that were asked for.
    EXPECT_TRUE(Controller().Add(6));
    EXPECT_EQ(SubbranchHpController::Count(), 12);
    EXPECT_EQ(Heard(), "+6|");
    ExpectError("appendValue=0");
    EXPECT_FALSE(Controller().Add(0));
    EXPECT_EQ(Heard(), "");
}

// Whoever shows it counts down with the player, to the last point that comes back by itself.
TEST_F(GameWorld, StaminaIsToldUntilItIsFull) {
    Do("enter branches");
    Subbranch_Hp& stamina = Subbranch::User().hp;
    stamina.current = 9;
    // Puts the next point 2 seconds off, so that the five seconds of play run past it.
    stamina.lastRecoverTimestamp = GetServerTime::Now() - Subbranch::Setting().PowerRecoverTime + 2;
    std::vector<Info> told;
    SubbranchHpController& controller = SubbranchHpController::Instance();
    controller.StartTrace({&controller, [&told](const Info& info) { told.push_back(info); }});
    Do("step 5");
    ASSERT_GE(told.size(), 2U);
    EXPECT_EQ(told.front(), (Info{9, 10, 2}));
    EXPECT_EQ(told.back(), (Info{10, 10, 0}));
}

TEST_F(GameWorld, StaminaComesBackThoughTheClockWentBackAndNobodyLooks) {
    Do("enter");
    Subbranch_Hp& stamina = Subbranch::User().hp;
    stamina.current = 3;
    // The step gives the game time to notice a stamp that lies a day ahead. If it stayed there,
    // one interval forward would still fall before it and 3 would not become 4.
    stamina.lastRecoverTimestamp = GetServerTime::Now() + 86'400;
    Do("step 1.1");
    Do(Format("clock +{}", Subbranch::Setting().PowerRecoverTime));
    EXPECT_EQ(SubbranchHpController::Count(), 4);
}

// A film brings 10 while there are less than 10, five times a day.
TEST_F(GameWorld, AFilmBringsStamina) {
    Do("enter branches");
    Do("advert watch");
    struct Case {
        float points;
        int films;    // seen before,
        bool isToday; // or yesterday
        int then, filmsThen;
    };
    // 9 is still below 10, so a film takes it to 19. With 3 points, five films seen today close
    // the offer, while five from yesterday count as none: 13 points and one film. 10 points refuse
    // the film and leave its counter alone.
    for (const Case& each : {Case{0, 0, true, 10, 1},
                             {9, 4, true, 19, 5},
                             {3, 5, true, 3, 5},
                             {3, 5, false, 13, 1},
                             {10, 0, true, 10, 0}}) {
        SCOPED_TRACE(Format("{} points, {} films", each.points, each.films));
        constexpr std::int64_t kDay = 24 * 3600;
        Subbranch_Hp& stamina = Subbranch::User().hp;
        stamina.current = each.points;
        // Begins a new interval, so that a point that comes back by itself is as far off as it can
        // be and isn't taken for the film's.
        stamina.lastRecoverTimestamp = GetServerTime::Now();
        stamina.getHPTime = each.films;
        stamina.lastResetGetHPTimeTimestamp = GetServerTime::Now() - (each.isToday ? 0 : kDay);
        SubbranchAddPKHPViewController::Instance().Open();
        Do("step 1");
        Do("tap SubbranchAddPKHPView/Panel/Inner/Film");
        Do("step 20");
        EXPECT_EQ(SubbranchHpController::Count(), each.then);
        EXPECT_EQ(stamina.getHPTime, each.filmsThen);
        SubbranchAddPKHPViewController::Instance().Close();
        Do("step 1");
    }
}

TEST_F(GameWorld, TheOfferOfStaminaSeesMidnight) {
    Do("enter branches");
    const int films = Subbranch::Setting().DailyPowerTimes;
    Subbranch::User().hp.lastResetGetHPTimeTimestamp = GetServerTime::Now();
    Subbranch::User().hp.getHPTime = films;
    SubbranchAddPKHPViewController::Instance().Open();
    Do("step 1");
    EXPECT_TRUE(Has(Format("今日剩余次数:0/{}", films)));
    Do("clock +86400");
    // The view stays open over the change of day and has to renew its text by itself: with five
    // films a day, from 0/5 to 5/5.
    Do("step 1.1");
    EXPECT_TRUE(Has(Format("今日剩余次数:{0}/{0}", films)));
}

} // namespace
} // namespace cafe
