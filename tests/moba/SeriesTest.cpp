/*
 * Plays cups of matches through the game's own screens and checks what is paid, saved and shown.
 * The fixture's helpers open the cup page, win a match and wait out an advert film, while the
 * tests set coins, history and the running cup straight in the saved records. Some tests go
 * through taps and clock steps, and others call the purchase operation or the step lookups
 * directly. Where a test is about saving, the buffers are written before the game is killed and
 * entered again, so that the new start sees just what was stored.
 */
#include "MatchWorld.h"

#include "characters/customers/CustomerFactory.h"
#include "config/tables/CustomerCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/scene/Scene.h"
#include "esports/series/ESportsMatchSteps.h"
#include "guide/missions/AchievementUserData.h"
#include "moba/series/ESportsMOBAGameEnrollPurchaseOperation.h"
#include "moba/series/Pop_ESportsSelectMatch.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

// From the row of cups to the trophy.
namespace cafe {
namespace {

struct SeriesTest : MatchWorld {
    // Replaces the count instead of adding to it, so a test knows the exact number of coins
    // whatever was earned before.
    static void Have(std::string_view goods, std::int64_t count) {
        GoodsBagUtility::GetGoods(goods).Set(count, MathOperator::SetValue);
    }
    static bool IsOpen(PopName pop) { return PopManager::Instance().IsOpening(pop); }
    static int SecondsOfBreak() { return UserDataCDExtendMethod::GetCDTimeRemain(&Series()._NextMatchCD); }
    static int EnrolmentsToday() {
        return GameDataManager::Record<DailyUserData>()._DailyESportsMatch.TodayHasPlayTimes;
    }

    // The news has to be out of the way before the page is opened, and the page gets a second to
    // appear before a test taps on it.
    void Open() const {
        Do("enter"); // past news
        MOBAController::OpenSelectPop();
        Do("step 1");
    }
    // Waits for as long as the film is on the screen, but for 60 steps at most, so that a film
    // which never closes fails the test's later checks instead of hanging it.
    void SitOutFilm() const {
        Do("step 0.1");
        for (int i = 0; i < 60 && Has("FilmScreen"); ++i) {
            Do("step 1");
        }
        Do("step 0.5");
    }
    void Win() const {
        Do("tap Start/Button");
        PlayMatch(true);
    }
    void WinAndTake() const {
        Win();
        Do("tap Show/Win/Take");
        Do("step 3");
    }
};

// The fee is 2000: with 1999 coins nothing happens, with exactly 2000 the purchase goes through
// and leaves 0. Each refusal must leave coins, event, daily count and running cup as they were,
// which is why all of them are checked in each case.
TEST_F(SeriesTest, EnrolmentAsksForWhatThePageSays) {
    struct Case {
        const char *series, *won;
        int coins;
        bool isRunning, isEnrolled;
    };
    int enrolments = 0;
    MEventCentre::AddListener<OnESportsMatchEnrollArgs>(MEventType::OnESportsMatchEnroll,
                                                        [&](const auto&) { ++enrolments; });
    for (const Case& each : {Case{"match_1001", "", 1999, false, false}, Case{"match_1001", "", 2000, false, true},
                             Case{"match_1001", "", 9000, true, false}, Case{"match_1002", "", 90000, false, false},
                             Case{"match_1002", "match_1001", 90000, false, false}, // there is no screen in the club
                             Case{"no_such_match", "", 90000, false, false}}) {
        SCOPED_TRACE(testing::Message() << each.series << ' ' << each.coins);
        Series()._MatchHistoryDic.clear();
        // Indexing creates the entry, and its ID is filled in to match the key, as for a cup that
        // was won.
        if (*each.won != 0) {
            Series()._MatchHistoryDic[each.won].ID = each.won;
        }
        // Another cup that is still running refuses the purchase, even with 9000 coins at hand.
        Series()._ExcutingMatcheID = each.isRunning ? "match_1003" : "";
        Have("goods_gold", each.coins);
        enrolments = 0;
        const int before = EnrolmentsToday();
        EXPECT_EQ(ESportsMOBAGameEnrollPurchaseOperation(each.series).Purchase(), each.isEnrolled);
        EXPECT_EQ(Count("goods_gold"), each.coins - (each.isEnrolled ? 2000 : 0));
        EXPECT_EQ(enrolments, each.isEnrolled);
        EXPECT_EQ(EnrolmentsToday() - before, each.isEnrolled);
        // The refused cases hold no running cup or a different one, so this comparison is true
        // only after an enrolment.
        EXPECT_EQ(Series().GetExcutingMatcheID() == each.series, each.isEnrolled);
    }
}

TEST_F(SeriesTest, WhoOnlyLooksAtTheCupsIsAskedForNothing) {
    Have("goods_gold", 100);
    Open();
    EXPECT_FALSE(Has("x2000")); // in a message
}

// Coins and enrolment have to reach the save together. If just one of them did, the player would
// lose 2000 coins for nothing or get the cup for free.
TEST_F(SeriesTest, TheFeeIsPaidOnceAcrossAKill) {
    Have("goods_gold", 5000);
    Do("step 0.1");
    ASSERT_TRUE(ESportsMOBAGameEnrollPurchaseOperation("match_1001").Purchase());
    GameDataSaveBufferHelper::WriteAll(); // what was saved in this frame, and no later one
    Kill();
    Do("enter");
    EXPECT_EQ(Count("goods_gold"), 3000);
    EXPECT_TRUE(Series().IsMatching());
}

TEST_F(SeriesTest, APlayerWinsACupAndPractisesForItAgain) {
    TrainTeam(180);
    Have("goods_gold", 5000);
    Open();
    Do("tap Enter/Button");
    // A second tap lands where the button was before the page had time to change. The 3000 coins
    // left show that it neither paid again nor started anything.
    Do("tap 320 900"); // the same place
    Do("step 1");
    EXPECT_EQ(Count("goods_gold"), 3000);
    ASSERT_TRUE(IsOpen(PopName::Pop_ESportsInMatch));
    WinAndTake();

    // A film ends the first break, and time the second.
    Open();
    EXPECT_GT(SecondsOfBreak(), 500);
    // A skipped film must not shorten the break, so tapping the button afterwards still leaves
    // more than 500 seconds. The watched one below brings it to 0, but doesn't start the match by
    // itself.
    Do("advert skip");
    Do("tap Start/Button");
    SitOutFilm();
    EXPECT_GT(SecondsOfBreak(), 500);
    Do("step 10"); // until there is another film
    Do("advert watch");
    Do("tap Start/Button");
    SitOutFilm();
    EXPECT_EQ(SecondsOfBreak(), 0);
    EXPECT_FALSE(Match().IsPlaying());
    WinAndTake();
    Open();
    // The button's text is missing during the break. It has to come back while the page stays
    // open, without the player opening it again.
    EXPECT_FALSE(Has(ExtendMethods::ToLanguage("UI_ESportsInMatch_Button")));
    Do("clock +600"); // while he looks at it
    Do("step 0.5");
    EXPECT_TRUE(Has(ExtendMethods::ToLanguage("UI_ESportsInMatch_Button")));
    Win();
    LiftTrophy();
    Do("step 3");
    EXPECT_EQ(Series()._MatchHistoryDic.at("match_1001").CompleteTimes, 1);
    EXPECT_EQ(SecondsOfBreak(), 0);

    // The second streamer has heard of it.
    const auto visitors = GameFactoryManager::Find<CustomerFactory>()->SpecialCustomerFilter().GetSpCusRandList(
        [](std::string_view) { return 0; });
    // The filter's callback answers 0 for whoever it is asked about, so the visitor's presence
    // depends on the cup that was just won.
    EXPECT_TRUE(std::ranges::count(visitors, "special_cus_2008", &CustomerCfg::id)) << visitors.size();

    // The next cup is in the middle now. Back to the first one.
    Open();
    const auto& pop = *PopManager::Instance().GetActive<Pop_ESportsSelectMatch>(PopName::Pop_ESportsSelectMatch);
    EXPECT_EQ(pop.FocusIndex(), 1);
    EXPECT_TRUE(Has("(2/7)"));
    Do("tap Last");
    Do("step 1");
    Have("goods_gold", 5000);
    Do("tap Enter/Button");
    // A cup that was won before can be entered for practice. That costs 1000 instead of 2000,
    // hence 4000 of the 5000 coins are left.
    Answer("tap Enter/Button");
    EXPECT_EQ(Count("goods_gold"), 4000);
    PlayMatch(true);
    Do("tap Show/Win/Take");
    Do("step 3");
    EXPECT_TRUE(IsHallSeen());
    EXPECT_FALSE(Series().IsMatching());
    EXPECT_EQ(SecondsOfBreak(), 0);
    // Practice is a single match: it ends without a running cup or a break, and the number of
    // completions stays at 1.
    EXPECT_EQ(Series()._MatchHistoryDic.at("match_1001").CompleteTimes, 1);
}

// Without a known time the start button must do nothing, since the break after a win couldn't be
// measured. If the clock is lost only during the match, the win still counts once: the order goes
// from 1 to 2.
TEST_F(SeriesTest, NoStepIsPaidTwiceWhileNobodyKnowsTheTime) {
    TrainTeam(180);
    Series().SetEnroll("match_1001");
    Do("clock off");
    Open();
    Do("tap Start/Button");
    Do("step 1");
    EXPECT_FALSE(Match().IsPlaying());
    EXPECT_TRUE(IsOpen(PopName::Pop_ESportsInMatch));

    Do("clock on");
    Do("tap Start/Button");
    Do("step 1");
    Do("clock off"); // during the match
    PlayMatch(true);
    Do("tap Show/Win/Take");
    Do("step 3");
    EXPECT_EQ(Series().GetOrderTimes(), 2);
    EXPECT_EQ(Series().GetWinMaxIndex(), 1);
}

TEST_F(SeriesTest, PracticeIsNeverAFinal) {
    const ESportsMatchCfg& series = *GameDataManager::ESportsMatchCfgs().FindConfig("match_1002");
    std::set<std::string> steps;
    // The choice is random, so 200 draws make it practically certain that each of the three
    // allowed matches turns up, and that a final would be noticed.
    for (int i = 0; i < 200; ++i) {
        steps.insert(ESportsMatchSteps::GetRandomMathcByID(series)->matchtimes());
    }
    EXPECT_EQ(steps, (std::set<std::string>{"1", "2", "3"}));
    ESportsMatchCfg single = series;
    // Keeps the first match alone. With nothing else to choose from, that one is given although it
    // is also the last.
    single.mutable_matches()->DeleteSubrange(1, single.matches_size() - 1);
    EXPECT_EQ(ESportsMatchSteps::GetRandomMathcByID(single)->matchtimes(), "1");
}

TEST_F(SeriesTest, TheFeeForPracticeComesBackWhenTheGameEndsBeforeTheMatch) {
    TrainTeam(180);
    // This progress counts earned gold. A returned fee is the player's own money, so it must not
    // move it.
    const auto earned = [] { return GameDataManager::Record<AchievementUserData>().Find("gold_3")->ProgressValue; };
    const auto closeAndStart = [this] {
        GameDataSaveBufferHelper::WriteAll();
        Kill();
        Do("enter");
    };
    enum End { InTheMiddle, Won, Lost, InTheSecondTry };
    for (const End end : {InTheMiddle, Won, Lost, InTheSecondTry}) {
        SCOPED_TRACE(end);
        // The entry in the history makes the next enrolment a practice, with its fee of 1000.
        Series()._MatchHistoryDic["match_1001"].ID = "match_1001";
        Have("goods_gold", 5000);
        Open();
        Do("tap Last");
        Do("step 1");
        Do("tap Enter/Button");
        EXPECT_EQ(Count("goods_gold"), 4000);
        if (end == InTheMiddle) {
            StepUntil(Turn::Turn1_Tactics);
        } else {
            PlayMatch(end == Won);
        }
        // After a defeat the film gives another try. The match is then open once more, so the fee
        // is due back just as in the middle of the first try.
        if (end == InTheSecondTry) {
            Do("advert watch");
            Do("tap Show/Lose/Film");
            SitOutFilm();
        }
        const std::int64_t coins = Count("goods_gold"), before = earned(); // a victory may have brought some
        closeAndStart();
        const bool isBack = end == InTheMiddle || end == InTheSecondTry;
        EXPECT_EQ(Count("goods_gold"), coins + (isBack ? 1000 : 0));
        // The second start finds the fee already returned. Without a save of that fact, 1000 coins
        // would come with each start.
        closeAndStart();
        EXPECT_EQ(Count("goods_gold"), coins + (isBack ? 1000 : 0)) << "once";
        EXPECT_EQ(earned(), before) << "he had it before";
    }
}

TEST_F(SeriesTest, ANumberThatTheTableLeavesOutIsPassedOver) {
    const ESportsMatchCfg& whole = *GameDataManager::ESportsMatchCfgs().FindConfig("match_1002");
    const struct {
        int missing; // of four
        const char* played;
    } cases[] = {{1, "2 3 4!"}, {2, "1 3 4!"}, {4, "1 2 3!"}};
    for (const auto& each : cases) {
        ESportsMatchCfg series = whole;
        series.mutable_matches()->DeleteSubrange(each.missing - 1, 1);
        std::string played;
        // Steps are counted through without gaps, whatever numbers the table has. With number 2
        // missing there are three steps, which play 1, 3 and 4, and the last of them is marked as
        // the final.
        for (int step = 1; step <= ESportsMatchSteps::MatchesCount(series); ++step) {
            const ESportsMatchCfg_Matches& match = *ESportsMatchSteps::FindMatch(series, step);
            EXPECT_EQ(ESportsMatchSteps::OrderOf(series, match), step);
            played += (step > 1 ? " " : "") + match.matchtimes();
            played += ESportsMatchSteps::IsLastMatch(series, match) ? "!" : "";
        }
        EXPECT_EQ(played, each.played);
    }
}

TEST_F(SeriesTest, TheWayToTheCupShowsEachStepThatIsLeft) {
    for (const char* const id : {"match_1001", "match_1003", "match_1005", "match_1007"}) {
        const int steps = ESportsMatchSteps::MatchesCount(*GameDataManager::ESportsMatchCfgs().FindConfig(id));
        for (int step = 1; step <= steps; ++step) {
            Series().SetEnroll(id, step);
            Open();
            const engine::Node* const small = engine::Scene::Get().Root().FindDeep("Road")->Find("More");
            int further = 0;
            for (std::size_t i = 0; i < small->ChildCount(); ++i) {
                further += small->Child(i)->IsActive() ? 1 : 0;
            }
            // The board holds three steps, so its last one is the first plus 2, and the small
            // marks stand for the rest. At step 1 of 5 the board shows 1 to 3 and two marks are
            // active: 1 + 2 + 2 = 5.
            EXPECT_EQ(ESportsMatchSteps::FirstOnBoard(step, steps) + 2 + further, steps) << id << " " << step;
        }
    }
}

TEST_F(SeriesTest, ABoardShowsTheComingStepAndItsNeighbours) {
    struct Case {
        int step, steps, first;
    };
    // The coming step stands in the middle where it can: at 3 of 5 the board starts with 2. At
    // either end it stops moving, so steps 4 and 5 both start with 3.
    for (const Case& each : {Case{1, 5, 1}, Case{3, 5, 2}, Case{4, 5, 3}, Case{5, 5, 3}, Case{3, 3, 1}}) {
        EXPECT_EQ(ESportsMatchSteps::FirstOnBoard(each.step, each.steps), each.first) << each.step;
    }
}

} // namespace
} // namespace cafe
