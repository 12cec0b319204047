/*
 * Plays a film on the doubled-income screen and checks how far the end of the doubling moves, then
 * restarts the game under a clock set back and checks that the stored end stays put. The fixture
 * enters the game, has films watched to the end and runs the unlock check before either test
 * touches city 0. Both tests write the end through End() and measure it against the game's own
 * time.
 */
#include "../GameWorld.h"

#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchDoubleFloorAwardView.h"
#include "branches/map/SubbranchMapViewController.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

using Screen = SubbranchDoubleFloorAwardViewController;

struct DoubledIncomeTest : GameWorld {
    DoubledIncomeTest() {
        Do("enter");
        Do("advert watch");
        SubbranchMapViewController::CheckDeafultUnlock();
    }
    static std::int64_t& End() { return Subbranch::GetCityUserData(0)->doubleAwardEndTimeStamps; }
    static std::int64_t Left() { return End() - GameDataManager::NowTimeStamp(); }
};

// A film adds two hours, and there is room for eight.
TEST_F(DoubledIncomeTest, FilmsAddUpToALimit) {
    struct Case {
        const char* name;
        double hours, then; // left before and after the film
    };
    // An end that has passed counts as now, so -1 gives 2 and not 1, while a running one is
    // extended, 1 + 2 = 3. Past eight hours the sum is cut, 7 + 2 to 8, but 8.1 is left as it is.
    for (const Case& each : {Case{"it has never been doubled", -1e5, 2},
                             {"it ended an hour ago", -1, 2},
                             {"it still runs", 1, 3},
                             {"there is room for one film", 6, 8},
                             {"there is room for half a film", 7, 8},
                             {"there is room for a minute", 8 - 1.0 / 60, 8},
                             {"there is none", 8.1, 8.1}}) {
        SCOPED_TRACE(each.name);
        End() = GameDataManager::NowTimeStamp() + static_cast<std::int64_t>(each.hours * 3600);
        Screen::Instance().Open(0);
        Do("step 1");
        Do("tap Film");
        Do("step 20");
        // The slack covers the 21 seconds stepped since the end was set.
        constexpr double kFilm = 30;
        EXPECT_NEAR(static_cast<double>(Left()), each.then * 3600, kFilm);
        EXPECT_EQ(Screen::Instance().IsOpen(), each.then == each.hours) << "it stays open when there is no film";
        Screen::Instance().Close();
        Do("step 1");
    }
}

TEST_F(DoubledIncomeTest, AStartWithTheClockBehindTakesNothingAway) {
    constexpr std::int64_t kDay = 86'400, kBought = 7200;
    const std::int64_t now = GameDataManager::NowTimeStamp();
    End() = now + kBought;
    // Each pass of the loop starts the game anew, so the end has to be in the save first.
    Subbranch::User().SaveData();
    // The 0 comes last to show that the start 40 days behind, which treats the doubling as over,
    // did not erase it: with the right clock it runs again.
    for (const int days : {5, 40, 0}) {
        Start();
        Do(Format("clock {}", now - days * kDay));
        Do("enter");
        const std::int64_t left = Subbranch::GetCityUserData(0)->GetTargetCityDoubleAwardRemainTime();
        EXPECT_EQ(left > 0, days < 30) << "an end so far ahead can't be true";
        EXPECT_EQ(End(), now + kBought) << days;
    }
}

} // namespace
} // namespace cafe
