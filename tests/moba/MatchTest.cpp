/*
 * Plays matches of a series and of the ladder by taps and checks what each outcome pays. A test
 * trains the team, opens a match and brings it to the wanted result, then leaves by a tap, through
 * a film, or by a kill and a restart. What a match brings is booked when it is decided, not when
 * the result is tapped away, so leaving must change nothing more, while a watched film doubles an
 * award or lets a defeat be played again.
 */
#include "MatchWorld.h"

#include "core/MAudioManager.h"
#include "core/kinds/MOBARuneEnum.h"
#include "engine/templates/Templates.h"
#include "guide/missions/AchievementUserData.h"
#include "moba/ladder/MOBARankRiseViewController.h"
#include "moba/match/GetCurrentESportsMOBAGameAwardsOperation.h"
#include "startup/AssetBundleManager.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"

#include <set>

// Whole matches, played by taps.
namespace cafe {
namespace {

struct MatchTest : MatchWorld {
    static std::string Music() {
        // Compares the clip itself and not its name, which needs the loader to return the same
        // clip for the same request. Other music gives an empty string.
        const auto clip = MAudioManager::Instance().GetNode().Find("BGM")->Get<SoundSource>()->clip;
        return clip == MAudioManager::MLoadResFromAB("BGM_InGame", "sounds")      ? "hall"
               : clip == MAudioManager::MLoadResFromAB("BGM_EsportsPK", "sounds") ? "match"
                                                                                  : "";
    }
    void ExpectInHall() const {
        Do("step 3");
        EXPECT_TRUE(IsHallSeen());
        EXPECT_EQ(Music(), "hall");
    }
    void SitOutFilm() const {
        // The film's screen needs a moment to appear; without this step the loop could find none
        // and end at once. The limit of 60 keeps a film that doesn't end from holding up the test.
        Do("step 0.1");
        for (int i = 0; i < 60 && Has("FilmScreen"); ++i) {
            Do("step 1");
        }
        Do("step 0.5");
    }

    // Of all that hangs on a match and on nothing else.
    static std::string Standing() {
        std::string all = Format("series {} {} {}, break {}, cups {}, rank {} {}, tries {},",
                                 Series()._ExcutingMatcheID, Series()._OrderTimes, Series().WinMaxIndex,
                                 UserDataCDExtendMethod::GetCDTimeRemain(&Series()._NextMatchCD) > 0,
                                 Series()._MatchHistoryDic.size(), Ladder().ranking, Ladder().bestRanking,
                                 Match().model.MOBALadderRremainTimes.Value());
        for (const char* const id : {"goods_exp", "goods_mobadebris", "item1004", "item1005", "item3001", "item3002"}) {
            all += Format(" {} {}", id, Count(id));
        }
        return all;
    }
    static std::int64_t MatchesTold() { // to missions
        auto& told = GameDataManager::Record<AchievementUserData>();
        return told.Find("matches_1")->ProgressValue + told.Find("ladder_1")->ProgressValue;
    }
};

TEST_F(MatchTest, AWonStepPaysOnceAndTheSeriesGoesOn) {
    TrainTeam(180);
    const std::int64_t exp = Count("goods_exp");
    Do("cause match_1001");
    PlayMatch(true);
    EXPECT_EQ(Music(), "match");
    Do("tap Show/Win/Take");
    // A second tap on the same button, which mustn't pay the 30 again or take the series a step
    // further.
    Answer("tap Show/Win/Take");
    ExpectInHall();
    EXPECT_EQ(Count("goods_exp"), exp + 30);
    EXPECT_EQ(Series().GetOrderTimes(), 2);
    EXPECT_EQ(Series().GetWinMaxIndex(), 1);
    EXPECT_GT(UserDataCDExtendMethod::GetCDTimeRemain(&Series()._NextMatchCD), 500);
}

TEST_F(MatchTest, AFilmDoublesTheAwardsAndOneThatIsLeftChangesNothing) {
    TrainTeam(180);
    const std::int64_t exp = Count("goods_exp");
    Do("cause match_1001");
    PlayMatch(true);
    Do("advert skip");
    Do("tap Show/Win/Film");
    SitOutFilm();
    // The 30 were paid with the result. The film that was left adds nothing, and the one that is
    // watched adds another 30, which makes 60.
    EXPECT_EQ(Count("goods_exp"), exp + 30);
    Do("step 10"); // until there is another one
    Do("advert watch");
    Do("tap Show/Win/Film");
    SitOutFilm();
    ExpectInHall();
    EXPECT_EQ(Count("goods_exp"), exp + 60);
}

TEST_F(MatchTest, ALostOneCanBePlayedAgainForAFilmAndOtherwiseEndsTheSeries) {
    TrainTeam(180);
    const std::int64_t exp = Count("goods_exp");
    Series().SetEnroll("match_1001", 2);
    Do("cause match_1001");
    PlayMatch(false);
    // The defeat has ended the series before anything is tapped. The film brings it back at step
    // 2, and the second defeat, which is left by its button, ends it for good.
    EXPECT_FALSE(Series().IsMatching());
    Do("advert watch");
    Do("tap Show/Lose/Film");
    SitOutFilm();
    EXPECT_TRUE(Match().IsPlaying());
    EXPECT_EQ(Series().GetExcutingMatcheID(), "match_1001");
    EXPECT_EQ(Series().GetOrderTimes(), 2);
    PlayMatch(false);
    Do("tap Show/Lose/Leave");
    ExpectInHall();
    EXPECT_FALSE(Series().IsMatching());
    EXPECT_EQ(Count("goods_exp"), exp);
}

TEST_F(MatchTest, TheLastStepBringsTheTrophyAndAFreeSponsor) {
    auto& sponsors = GameDataManager::Record<DailyUserData>()._DailySponsor;
    const int free = sponsors._FreeTimesRemain;
    TrainTeam(180);
    Series().SetEnroll("match_1001");
    // Step 3 is the last of this series, so winning it ends the series: there is a trophy, and no
    // break before a next step.
    Series().SetOrderTimes(3);
    Do("cause match_1001");
    PlayMatch(true);
    LiftTrophy();
    ExpectInHall();
    EXPECT_TRUE(Series().MatchIsWin("match_1001"));
    EXPECT_FALSE(Series().IsMatching());
    EXPECT_EQ(sponsors._FreeTimesRemain, free + 1);
    EXPECT_EQ(UserDataCDExtendMethod::GetCDTimeRemain(&Series()._NextMatchCD), 0);
}

TEST_F(MatchTest, PracticeAndStepsThatWereWonBeforePayADraw) {
    const ESportsMatchCfg& series = *GameDataManager::ESportsMatchCfgs().FindConfig("match_1001");
    std::set<std::string> pool;
    for (const ESportsMatchCfg_Practice& entry : series.practice()) {
        pool.insert(entry.maygetgoods());
    }
    for (const bool isPractice : {true, false}) {
        SCOPED_TRACE(isPractice);
        Series().SetEnroll(series.id());
        // Step 1 lies below the 2 that were already won, so the enrolled case draws from the
        // practice pool as well. It still moves on to step 2, while practice stays at 1.
        Series().WinMaxIndex = 2;
        Series().isPractice = isPractice;
        Series()._PracticeMatcheID = series.id();
        Series()._PracticeOrderTimes = 1;
        GetCurrentESportsMOBAGameAwardsOperation operation;
        ASSERT_EQ(operation.GetCurrentAward().size(), 2U); // as many as the series allows
        for (const DefaultAward& award : operation.GetCurrentAward()) {
            EXPECT_TRUE(pool.contains(award.GetGoodsID())) << award.GetGoodsID();
        }
        EXPECT_TRUE(operation.ClaimAwards());
        EXPECT_EQ(Series().GetOrderTimes(), isPractice ? 1 : 2);
    }
}

// At each moment of a match: the series is still there, nothing was won, and the hall opens.
TEST_F(MatchTest, WhoeverLeavesInTheMiddleFindsHisSeriesAndTheHall) {
    const std::vector<std::function<void()>> way{
        [this] { Do("cause match_1001"); },
        [this] { Do("step 0.6"); }, // the curtain is closed
        [this] { StepUntil(Turn::Turn1_Tactics); },
        [this] { Choose("Draw"); },
        [this] { StepUntil(Turn::Turn2_Tactics); },
        [this] { PlayQuickGame(true); },
        [this] {
            StepUntil(Turn::Turn3_Tactics);
            PlayQuickGame(true);
            Do("step 3");
        },
    };
    // Each round goes one stop further than the one before: the third opens the match, waits for
    // the curtain and goes on to the first tactics, and then the game ends there.
    for (std::size_t end = 1; end <= way.size(); ++end) {
        SCOPED_TRACE(end);
        TrainTeam(180);
        const std::int64_t exp = Count("goods_exp");
        std::for_each_n(way.begin(), end, [](const auto& go) { go(); });
        // Both ways of beginning again take turns: rounds 2, 4 and 6 use the command, the others
        // call Start.
        if (end % 2 == 0) {
            Do("restart");
        } else {
            Start();
        }
        Do("enter");
        ExpectInHall();
        EXPECT_EQ(Series().GetExcutingMatcheID(), "match_1001");
        EXPECT_EQ(Series().GetOrderTimes(), 1);
        EXPECT_EQ(Count("goods_exp"), exp);
    }
}

TEST_F(MatchTest, WhoClosesTheGameOnAResultHasWhatATapWouldHaveLeftHim) {
    struct Case {
        const char* what;
        std::function<void()> begin;
        bool isWon;
        const char* leave; // none: the trophy
        int told;          // to missions
    };
    const auto playStep = [this](int step, bool isWon) {
        Series().SetEnroll("match_1001", step);
        Do("cause match_1001");
        Choose(isWon ? "Win" : "Lose");
    };
    const auto practise = [this] {
        Series().isPractice = true;
        Series()._PracticeMatcheID = "match_1001";
        Series()._PracticeOrderTimes = 1;
        Match().OpenView("match_1001");
        Choose("Win");
    };
    const auto challenge = [this] {
        Series().SetEnroll("match_1001", 2);
        Do("enter ladder");
        MOBARankRiseViewController::Instance().Clear(); // nobody has to see the last one's
        Do("tap Ladder");
        Do("step 0.6");
        Do("tap Persons/MOBALadderTargetEnemyRectView/Play");
        CompareStrengths();
    };
    TrainTeam(900);
    // The missions count won steps only, but on the ladder a lost match counts like a won one: the
    // defeat tells them of 0 matches, the better rival of 1.
    for (const Case& each :
         {Case{"a step", [&] { playStep(1, true); }, true, "Show/Win/Take", 1},
          Case{"the cup", [&] { playStep(3, true); }, true, nullptr, 1},
          Case{"a defeat", [&] { playStep(2, false); }, false, "Show/Lose/Leave", 0},
          Case{"practice", practise, true, "Show/Win/Take", 1}, Case{"a rival", challenge, true, "Show/Win/Take", 1},
          Case{"a better rival", challenge, false, "Show/Lose/Leave", 1}}) {
        for (const bool hasTapped : {true, false}) {
            SCOPED_TRACE(testing::Message() << each.what << (hasTapped ? ", tapped" : ", closed"));
            Do("enter"); // past news
            each.begin();
            const std::string before = Standing();
            const std::int64_t told = MatchesTold();
            PlayUntilDecided(each.isWon);
            // Taken before the result is touched. Both the tap and the kill have to end with this
            // same text, so neither may add or lose anything.
            const std::string decided = Standing();
            EXPECT_NE(decided, before);
            if (hasTapped) {
                SeeResult();
                // Do returns a text and LiftTrophy nothing, so the cast is needed to give both
                // branches the same type.
                each.leave != nullptr ? static_cast<void>(Do(Format("tap {}", each.leave))) : LiftTrophy();
                Do("step 3");
                EXPECT_FALSE(Match().IsPlaying());
            } else {
                GameDataSaveBufferHelper::WriteAll();
                Kill();
                Do("enter");
            }
            EXPECT_EQ(Standing(), decided);
            EXPECT_EQ(MatchesTold() - told, each.told);
            Series().isPractice = false;
            // A break left by this round would keep the next one from beginning its match.
            Series()._NextMatchCD = {};
        }
    }
}

// The kill comes while the save thread is at work, so the disk may hold the match before its end or after it.
TEST_F(MatchTest, AKillLeavesEitherTheMatchOrAllThatItBrings) {
    for (int round = 0; round < 3; ++round) {
        const std::int64_t exp = Count("goods_exp");
        const int step = std::max(1, Series().GetOrderTimes());
        // With no pause between its turns the save thread is likely to be writing when the kill
        // comes.
        GameDataSaveBufferHelper::Start(std::chrono::milliseconds(0));
        TrainTeam(180);
        Do("cause match_1001");
        Choose("Win");
        PlayUntilDecided(true);
        Kill();
        Do("enter");
        // The step and its award belong together: either both are on the disk or neither is. A new
        // step without its award, or the award without the step, fails here.
        const bool isCounted = Series().GetOrderTimes() > step;
        EXPECT_EQ(Count("goods_exp") > exp, isCounted);
        if (Series().GetOrderTimes() == 3) {
            break; // the last one ends otherwise
        }
        // The second shift has to be longer than the first: that round was played 900 seconds
        // ahead, and its break counts from there, while the restart has gone back to the real
        // time.
        Do(Format("clock +{}", (round + 1) * 900)); // past all breaks: a new game begins with the real time
    }
}

TEST_F(MatchTest, AWindowThatCannotOpenGivesTheHallBack) {
    // Loaded first, so that the bundle's own window is there to be replaced by the empty one and
    // can't come after it.
    AssetBundleManager::Instance().LoadAssetbundleAsync("newmoba");
    engine::Templates::Get().Add("Window_MOBA", engine::Doc::MakeMap({}));
    ExpectError("isn't a screen");
    ExpectError("加载资源失败");
    Answer("cause match_1001");
    Answer("step 4");
    ExpectInHall();
}

// ---- the ladder

TEST_F(MatchTest, ABeatenRivalGivesHisRankAndShards) {
    TrainTeam(900);
    Ladder().operation = 9;
    MOBALadderPersonModel rival = MOBAModel::CreateNewEnemyData(800);
    rival.battlePoint = 100;
    rival.operation = 3;
    // The rank of a beaten rival is taken only if it is better: somebody without a rank and the
    // 900th get 800, while the 500th keeps his own.
    const struct { int mine, rank; } cases[]{{MOBAUserData::kNoRank, 800}, {900, 800}, {500, 500}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.mine);
        Ladder().ranking = each.mine;
        Match().model.MOBALadderRank.SetValueNotListenter(each.mine);
        const std::int64_t shards = Count("goods_mobadebris");
        int hasClosed = 0;
        Match().OpenLadderView(rival, 1.1F, [&hasClosed] { ++hasClosed; });
        CompareStrengths();
        EXPECT_EQ(Match().model.tacticsResult, Tactics::PlayerWin);
        EXPECT_EQ(std::ranges::count(Match().model.QteTypePool, MOBARuneEnum::operation), 0);
        // Read before the match is played, so that the shards paid at the end are compared with
        // what was promised.
        const std::int64_t due = Match().model.GetLadderAwards(true).front().Count();
        PlayOn(true);
        Do("tap Show/Win/Take");
        ExpectInHall();
        EXPECT_EQ(hasClosed, 1);
        EXPECT_EQ(Ladder().ranking, each.rank);
        EXPECT_GT(due, 0);
        EXPECT_EQ(Count("goods_mobadebris"), shards + due);
    }
    // The 500 was written straight into the record and not won, so the best rank is the 800 from
    // the matches.
    EXPECT_EQ(Ladder().bestRanking, 800);
}

} // namespace
} // namespace cafe
