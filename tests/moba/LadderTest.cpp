/*
 * Plays the weekly ladder by taps and clock commands: rivals and the best ten, the end of a season
 * and its prizes, attacks during an absence, tries, strengths, names and old saves. The fixture
 * enters the ladder early in a week, so hours can pass without ending the season; tests that need
 * the end move the clock a week on. They change the saved record directly or through TakeRank,
 * open the pop, and then compare goods, ranks and nodes. Where a result must outlive the process,
 * KillAndStart writes the saves, restarts and enters again, so that the check reads what was
 * loaded.
 */
#include "MatchWorld.h"

#include "config/tables/GameSettings.h"
#include "config/tables/NewMOBASeasonBonusCfgs.h"
#include "core/TimeHelper.h"
#include "engine/text/Text.h"
#include "moba/ladder/MOBAOfflineController.h"
#include "moba/ladder/MOBARankRiseViewController.h"
#include "moba/ladder/MOBASeasonController.h"
#include "moba/ladder/Pop_MOBALadder.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/UserDataModel.h"
#include "ui/MessageText.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

#include <functional>
#include <set>

namespace cafe {
namespace {

namespace fs = std::filesystem;

constexpr std::int64_t kHour = 3600, kWeek = 7 * 24 * kHour;
constexpr int kNoRank = MOBAUserData::kNoRank;

struct LadderTest : MatchWorld {
    LadderTest() {
        Do(Format("clock {}", TimeHelper::GetNextWeek() + 36 * kHour)); // a Tuesday: the season goes on for days
        Do("enter ladder");
    }

    static MOBAModel& Model() { return Match().model; }
    // Clears the rise view after the change, so that a rank set by a test isn't told as a rise
    // over the pop that is opened next.
    static void TakeRank(int rank) {
        Model().MOBALadderRank.SetValue(rank);
        MOBARankRiseViewController::Instance().Clear();
    }
    void Open() const {
        Do("tap Ladder");
        Do("step 0.6");
    }
    // One of the team's strengths.
    void OpenOperation() const {
        Open();
        Do("tap StrengthsTab");
        Do("tap Operation");
        Do("step 0.4");
    }
    // Takes two taps, as another pop may lie on the ladder: the first one closes that, the second
    // the ladder itself.
    void CloseAll() const {
        Do("tap 320 20"); // beside whatever lies on it
        Do("step 0.3");
        Do("tap Pop_MOBALadder/Panel/Close");
        Do("step 0.3");
    }
    using Bag = std::map<std::string, std::int64_t>;
    // What the last season has brought, and so much of each as the player has.
    static Bag Due() {
        Bag due;
        for (const auto& row : MOBASeasonController::Instance().model.GetSeasonBonusStateByLastRank()) {
            for (const DefaultGoods& goods : row.goodsInRank) {
                // A row that can't be claimed adds 0 but still makes an entry, which is why zeros
                // are erased below. Rows add up by goods: two claimable ones with 100 and 50 of
                // the same goods give 150.
                due[goods.GetGoodsID()] += row.canClaim ? goods.Count() : 0;
            }
        }
        std::erase_if(due, [](const auto& each) { return each.second == 0; });
        return due;
    }
    static Bag Owned(const Bag& goods) {
        Bag owned;
        for (const auto& [id, count] : goods) {
            owned[id] = Count(id);
        }
        return owned;
    }
    // The saves are written out before the kill, so what the next game finds doesn't depend on how
    // far the save thread had come.
    void KillAndStart() {
        GameDataSaveBufferHelper::WriteAll();
        Kill();
        Do("enter ladder");
    }
};

// ---- rivals

TEST_F(LadderTest, ThreeDifferentRivalsAreOfferedAndStayUntilAMatch) {
    // The edges are what counts here: nobody or hardly anybody is ahead of ranks 1 to 3, and 9 to
    // 11 lie around the end of the best ten.
    for (const int rank : {kNoRank, 1, 2, 3, 4, 5, 9, 10, 11, 14, 100, 999, 50000}) {
        for (int draw = 0; draw < 40; ++draw) {
            SCOPED_TRACE(testing::Message() << "rank " << rank << ", draw " << draw);
            Ladder().ranking = rank;
            Ladder().isRanking = rank != kNoRank;
            // An offer that is there is kept by the refresh, as the end of the loop checks, so
            // without the reset the 40 draws would all be the first one.
            Model().ladderEnemyInPop.reset();
            Model().RefreshEnemyInPop();
            const std::vector<MOBALadderPersonModel> offered = *Model().ladderEnemyInPop;
            std::set<std::string> names;
            std::set<int> ranks;
            for (const MOBALadderPersonModel& rival : offered) {
                EXPECT_FALSE(rival.isPlayer);
                EXPECT_GE(rival.rank, 1);
                names.insert(rival.name);
                ranks.insert(rival.rank);
            }
            // A set drops doubles, so two rivals with the same name or rank would leave fewer than
            // 3. It stops here because the lines below use the first of them.
            ASSERT_EQ(names.size(), 3);
            ASSERT_EQ(ranks.size(), 3);
            EXPECT_TRUE(std::ranges::is_sorted(offered, {}, &MOBALadderPersonModel::rank));
            Model().RefreshEnemyInPop();
            EXPECT_EQ(Model().ladderEnemyInPop->front().name, offered.front().name);
        }
    }
}

TEST_F(LadderTest, TheBestTenHaveRoomForThePlayer) {
    for (const int rank : {kNoRank, 11, 10, 3, 1, 7}) {
        SCOPED_TRACE(rank);
        Ladder().ranking = rank;
        std::vector<MOBALadderPersonModel> best = Model().GetTop10();
        ASSERT_EQ(best.size(), 10);
        std::set<std::string> names;
        for (int place = 1; const MOBALadderPersonModel& person : best) {
            EXPECT_EQ(person.rank, place);
            // With rank 3 the third person, and no other, has to be the player; with 11 no place
            // matches, so nobody in the list may be him.
            EXPECT_EQ(person.isPlayer, place == rank);
            names.insert(person.name);
            ++place;
        }
        EXPECT_EQ(names.size(), 10);
        // The player's own points needn't fit the place he was given, so he is taken out before
        // the others are checked to have no more points than whoever stands ahead of them.
        std::erase_if(best, std::mem_fn(&MOBALadderPersonModel::isPlayer));
        EXPECT_TRUE(std::ranges::is_sorted(best, std::greater(), &MOBALadderPersonModel::battlePoint));
    }
}

TEST_F(LadderTest, LookingAgainSavesNothing) {
    Open();
    CloseAll();
    // Whatever the first visit changed goes to the disk now, so a later write time can only come
    // from the second visit.
    GameDataSaveBufferHelper::WriteAll();
    const fs::path file = options.saves / "MOBAUserData";
    const auto before = fs::last_write_time(file);
    Open();
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_TRUE(fs::last_write_time(file) == before);
}

// ---- a week

TEST_F(LadderTest, AWeekOfTheLadder) {
    Open();
    Do("tap Persons/MOBALadderTargetEnemyRectView/Play");
    // Read after the tap on Play, which has already taken the try. The equal number after the win
    // shows that the end of the match doesn't take another.
    const int tries = Model().MOBALadderRremainTimes.Value();
    StepUntil(Turn::Turn1_Tactics);
    // A copy, because the rank of this rival is compared after the match, when the model may hold
    // somebody else.
    const MOBALadderPersonModel rival = *Model().ladderEnemy;
    EXPECT_FLOAT_EQ(Model().m_AwardMul, 1.1F);
    CompareStrengths();
    PlayOn(true);
    Do("tap Show/Win/Take");
    Do("step 3");
    EXPECT_EQ(Ladder().ranking, rival.rank);
    EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), tries);

    // The rise is told once.
    Open();
    EXPECT_TRUE(Has("MOBARankRiseView"));
    Do("step 6");
    Do("tap 320 600");
    Do("step 0.2");
    EXPECT_FALSE(Has("MOBARankRiseView"));
    Do("tap Close");
    Open();
    EXPECT_FALSE(Has("MOBARankRiseView"));
    Do("tap Close");

    // He comes back after three weeks: one season is over, and its bonus waits.
    TakeRank(90);
    Do(Format("clock +{}", 3 * kWeek));
    Open();
    EXPECT_EQ(Ladder().ranking, kNoRank);
    EXPECT_EQ(Ladder().lastLadderRankingResult, 90);
    EXPECT_EQ(Ladder().ladderSeasonState, 2);
    for (const auto& row : MOBASeasonController::Instance().model.GetSeasonBonusStateByLastRank()) {
        // A row is open when its enterRank is no better than the rank that was reached: 90 opens
        // rows for 90 and 100, but not one for 50.
        EXPECT_EQ(row.canClaim, row.enterRank >= 90);
    }
    Bag due = Due();
    ASSERT_GT(due["goods_gold"], 0);

    // The game is killed before he takes it, and right after.
    KillAndStart();
    Open();
    Do("tap BestTab");
    Do("tap Prizes");
    Do("step 0.5");
    Bag before = Owned(due);
    Do("tap Claim");
    const auto* const message = UIManager::Instance()->floatText->GetNode().GetBelow<engine::Text>();
    // Relies on the message writing one x for each goods. Goods that come from several rows have
    // to be merged there, as Due merges them.
    EXPECT_EQ(std::ranges::count(message->Legible(), 'x'), std::ssize(due)) << "each goods is named once";
    KillAndStart();
    for (const auto& [id, count] : due) {
        EXPECT_EQ(Count(id), before[id] + count) << id;
    }
    EXPECT_EQ(Ladder().ladderSeasonState, 0);
    Open();
    Do("tap BestTab");
    Do("tap Prizes");
    Do("step 0.5");
    Do("tap Claim"); // the new season's, which only says when
    // The state is back at 0 after the first claim, so the second tap mustn't pay the gold again.
    EXPECT_EQ(Count("goods_gold"), before["goods_gold"] + due["goods_gold"]);
}

TEST_F(LadderTest, PrizesThatNobodyClaimedArePaidOnceWhenTheNextSeasonEnds) {
    Model().CheckAndRefreshSeasonIfNeed();
    TakeRank(90);
    Do(Format("clock +{}", kWeek));
    Open(); // he sees them, and closes the pop
    CloseAll();
    // The end of a season can be met by opening the ladder or by beginning a match of a series,
    // and both have to pay what was left lying.
    const char* const ends[] = {"tap Ladder", "cause match_1001", "tap Ladder"};
    // Each round pays the prizes of the rank before it and leaves its own waiting: the first pays
    // those of rank 90 and leaves those of 2000, the second pays these and leaves those of 6000,
    // and the third ends with 18000.
    for (int rank = 2000; const char* const end : ends) {
        SCOPED_TRACE(testing::Message() << end << " after rank " << Ladder().lastLadderRankingResult);
        const Bag due = Due();
        ASSERT_FALSE(due.empty());
        TakeRank(rank);
        KillAndStart();
        // Counted after the restart and before the season ends, so that adding the due goods gives
        // exactly what the player must have at the end of the round.
        Bag all = Owned(due);
        Do(Format("clock {}", Ladder().seasonEndTime + 2 * kWeek)); // a restart takes the clock back
        Do(end);
        Do("step 3");
        KillAndStart();
        for (const auto& [id, count] : due) {
            all[id] += count;
        }
        EXPECT_EQ(Owned(due), all);
        EXPECT_EQ(Ladder().lastLadderRankingResult, rank) << "whose prizes wait now";
        EXPECT_NE(Ladder().ladderSeasonState, 0);
        rank *= 3;
    }
}

// One on the tab of the best ten, one on the way there from the rivals.
TEST_F(LadderTest, DotsTellOfASeasonsPrizeUntilItIsSeenAndTaken) {
    TakeRank(90);
    // The first pass moves the clock by nothing and only lets a season begin; the second ends it
    // with rank 90, so that there is a prize to tell of.
    for (const std::int64_t later : {std::int64_t{0}, kWeek}) { // a season begins, and is over
        Do(Format("clock +{}", later));
        Model().CheckAndRefreshSeasonIfNeed();
    }
    Do("tap Way"); // to the hall, and back
    Do("step 1");
    Do("enter ladder");
    Open();
    Do("tap 320 20"); // the prize can wait
    Do("step 0.5");
    const auto hasDot = [](const char* place) {
        const engine::Node& pop = PopManager::Instance().GetActive(PopName::Pop_MOBALadder)->GetNode();
        return pop.Find(place)->IsActiveSelf();
    };
    constexpr const char *kTab = "Panel/Inner/Tabs/BestTab/Dot", *kWay = "Panel/Inner/Rivals/View/ToBest/Dot";
    EXPECT_TRUE(hasDot(kTab) && hasDot(kWay));
    Do("tap BestTab");
    // The two dots go out for different reasons: a look at the tab is enough for its own, while
    // the one on the way stays until the prize is claimed.
    EXPECT_TRUE(!hasDot(kTab) && hasDot(kWay));
    Do("tap Prizes");
    Do("step 0.5");
    Do("tap Claim");
    Do("step 0.5");
    EXPECT_FALSE(hasDot(kWay));
}

TEST_F(LadderTest, SomePrizesAreOnlyForWhoNeedsThem) {
    const auto hasDeskWood = [] {
        // Cleared before each look, so that the tiers are worked out from what the player owns now
        // and not taken from an earlier answer.
        Ladder().fixedRankAward.clear();
        const auto tiers = MOBASeasonController::Instance().model.GetSeasonBonusState(1);
        return std::ranges::any_of(tiers, [](const auto& tier) {
            return std::ranges::any_of(tier.goodsInRank,
                                       [](const auto& each) { return each.GetGoodsID() == "item3001"; });
        });
    };
    EXPECT_TRUE(hasDeskWood());
    BagGoodsOperation("item3001").Add(1000); // enough for all desks
    EXPECT_FALSE(hasDeskWood());
}

TEST_F(LadderTest, ASeasonWithoutARankHasNothingToClaim) {
    // The first visit begins a season, so that the week after it ends one in which the player had
    // no rank. Nothing waits then, and the state goes to 0 instead of 2.
    Open();
    Do("tap Close");
    Do(Format("clock +{}", kWeek));
    Open();
    EXPECT_FALSE(Has("StackPop_MOBASeasonBonusClaim"));
    EXPECT_EQ(Ladder().ladderSeasonState, 0);
}

TEST_F(LadderTest, AWrongClockNeitherEndsNorStopsTheSeason) {
    Model().CheckAndRefreshSeasonIfNeed();
    const std::int64_t end = Ladder().seasonEndTime;
    TakeRank(500);

    // Without a time the refresh can't tell whether the season is over, so it has to leave the end
    // as it is, and the best ten must still be complete.
    Do("clock off");
    Model().CheckAndRefreshSeasonIfNeed();
    EXPECT_EQ(Ladder().seasonEndTime, end);
    EXPECT_EQ(Model().GetTop10().size(), 10);

    Do("clock on");
    // An end 60 weeks too late would keep the season open for more than a year; the refresh has to
    // bring it back to the end that the present clock gives.
    Ladder().seasonEndTime = end + 60 * kWeek; // from when it ran ahead
    Model().CheckAndRefreshSeasonIfNeed();
    EXPECT_EQ(Ladder().seasonEndTime, end);

    // The two changes add up to nothing. The plus in the format writes the sign in front of both,
    // so a week goes out as +604800 and shifts the clock instead of setting it.
    for (const std::int64_t change : {-kWeek, kWeek}) { // for a while it was behind
        Do(Format("clock {:+}", change));
        Model().CheckAndRefreshSeasonIfNeed();
    }
    EXPECT_EQ(Ladder().ranking, 500);

    for (const std::int64_t change : {3 * kWeek, -3 * kWeek}) { // and once ahead, which ends a season
        Do(Format("clock {:+}", change));
        Model().CheckAndRefreshSeasonIfNeed();
    }
    EXPECT_EQ(Ladder().seasonEndTime, end) << "the next one isn't longer for that";
}

// ---- attacks

TEST_F(LadderTest, RivalsAttackWhoIsAwayForHours) {
    // Three full hours bring the first attack, a minute less brings none, and the fourth hour
    // brings the second. One more for each hour would make 8 after ten hours, but 5 are expected.
    // A clock that went back, or a player without a rank, brings none.
    const struct {
        int rank;
        std::int64_t away;
        int attacks;
    } cases[]{{400, 3 * kHour - 60, 0}, {400, 3 * kHour, 1},  {400, 4 * kHour, 2},
              {400, 10 * kHour, 5},     {400, -5 * kHour, 0}, {kNoRank, 10 * kHour, 0}};
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << each.rank << " away for " << each.away);
        Ladder().ranking = each.rank;
        Ladder().isRanking = each.rank != kNoRank;
        Do("pause");
        const std::int64_t left = Ladder().ladderOfflineTimestamp;
        // Counts from the moment that the pause noted, or from the present clock if it noted none,
        // and sets the clock to a fixed time. So the case of exactly three hours doesn't depend on
        // how long the test itself has taken.
        Do(Format("clock {}", (left != 0 ? left : std::stoll(Do("clock"))) + each.away));
        Do("resume");
        // The number may be below zero when there is no attack, so it is raised to 0 before it is
        // compared.
        EXPECT_EQ(std::max(0, MOBAOfflineController::GetSimulateBeattackTimes()), each.attacks);
    }
}

TEST_F(LadderTest, ALostDefenceCostsPlacesOnce) {
    Do(Format("clock {}", Ladder().seasonEndTime + 25 * kHour)); // or the season might end in the middle of it
    Model().CheckAndRefreshSeasonIfNeed();
    // Whether a defence holds is left to chance, so the rounds go on until three were lost, and
    // the test gives up after 40. Each round begins at 400 again; a rank beyond that is a defeat.
    for (int lost = 0, i = 0; lost < 3; ++i) {
        ASSERT_LT(i, 40);
        TakeRank(400);
        Do("pause");
        Do(Format("clock +{}", 8 * kHour));
        Do("resume");
        Open();
        ASSERT_TRUE(Has("StackPop_MOBALadderOffline"));
        ASSERT_TRUE(PopManager::Instance().IsOpening(PopName::Pop_MOBALadder));
        const int rank = Ladder().ranking;
        EXPECT_GE(rank, 400);
        lost += rank > 400 ? 1 : 0;
        CloseAll();
        // The second visit finds the same absence already settled: it shows no report, and the
        // rank stays where the first one left it.
        Open();
        EXPECT_FALSE(Has("StackPop_MOBALadderOffline"));
        EXPECT_EQ(Ladder().ranking, rank);
        Do("tap Close");
    }
}

TEST_F(LadderTest, NobodyAttacksForHoursOfTheSeasonBefore) {
    Model().CheckAndRefreshSeasonIfNeed();
    TakeRank(400);
    Do("pause");
    Do(Format("clock +{}", kWeek));
    Do("resume");
    Open();
    CloseAll();
    // Somebody without a rank isn't attacked anyway. Only with a rank in the new season does it
    // show that the hours noted in the old one are no longer counted.
    TakeRank(40000); // his first win
    EXPECT_LT(MOBAOfflineController::GetSimulateBeattackTimes(), 1);
}

// The best of all can only be attacked by those behind him, never by himself.
TEST_F(LadderTest, TheAttackersAreOthers) {
    for (const int rank : {1, 2, 9, 10, 40000}) {
        TakeRank(rank);
        for (int i = 0; i < 50; ++i) {
            const auto attacks = MOBAOfflineModel::Simulates(5, rank);
            ASSERT_FALSE(attacks.empty());
            for (const auto& attack : attacks) {
                EXPECT_FALSE(attack.enemy.isPlayer);
                // Only the last attack may be one that the enemy wins; those before it have all
                // been beaten off.
                EXPECT_EQ(attack.isEnemyWin && &attack != &attacks.back(), false);
                // The same rival may come more than once, but two different names mustn't stand at
                // one rank.
                EXPECT_FALSE(std::ranges::any_of(attacks, [&him = attack.enemy](const auto& other) {
                    return other.enemy.rank == him.rank && other.enemy.name != him.name;
                }));
            }
        }
    }
}

// A new season draws rivals for somebody without a rank, and this match gives him one.
TEST_F(LadderTest, AMatchThatBeginsASeasonBringsNewRivals) {
    Open();
    TakeRank(400);
    // The pop stays open while the week passes, so the rivals in it still come from the old season
    // when Play is tapped.
    Do(Format("clock +{}", kWeek));
    Do("tap Persons/MOBALadderTargetEnemyRectView/Play");
    StepUntil(Turn::Turn1_Tactics);
    EXPECT_EQ(Ladder().ranking, kNoRank);
    // Left empty, so that the next visit draws rivals for the rank that this match leaves him
    // with.
    EXPECT_FALSE(Model().ladderEnemyInPop);
}

// ---- tries

TEST_F(LadderTest, AFilmGivesOneMoreMatchAsOftenAsTheDayAllows) {
    Do("advert watch");
    Model().MOBALadderRremainTimes.SetValue(0);
    Model().MOBALadderRremainAdsTimes.SetValue(1);
    Open();
    Do("tap Persons/MOBALadderTargetEnemyRectView/Play");
    Do("step 0.5");
    // With no try left, Play must not begin a match; the film is offered instead.
    EXPECT_FALSE(Match().IsPlaying());
    Do("tap Film");
    Do("step 8");
    EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), 1);
    EXPECT_EQ(Model().MOBALadderRremainAdsTimes.Value(), 0);
    Do("tap Plus");
    Do("step 0.5");
    Do("tap Film");
    Do("step 8");
    // The second film finds no further one allowed for the day, so neither number moves: still 1
    // try and 0 films.
    EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), 1);
    EXPECT_EQ(Model().MOBALadderRremainAdsTimes.Value(), 0);
    EXPECT_EQ(GameDataManager::Record<DailyUserData>()._DailyESportsMatch.MOBALadderRemainTimes, 1);

    EXPECT_TRUE(Has("今天的加场用完了，明天再来吧。"));
    Do("clock +86400");
    Do("step 1.1");
    EXPECT_FALSE(Has("今天的加场用完了，明天再来吧。")) << "the open pop has seen midnight";
    Do("tap Film");
    Do("step 8");
    // The new day brings the full number of tries and its own films, so the film adds one to the
    // full number, not to the 1 of yesterday.
    EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), MOBAModel::GetGameSettings().ladderchallengetimesperday() + 1);
}

TEST_F(LadderTest, ATryIsSpentOnceAndOnlyOnAMatchThatHasBroughtSomething) {
    const int tries = Model().MOBALadderRremainTimes.Value();
    const std::int64_t shards = Count("goods_mobadebris");
    // The empty one stands for a kill in the middle of the match, the others for a win and a
    // defeat that were played to the end.
    for (const char* const end : {"", "Show/Win/Take", "Show/Lose/Leave"}) {
        SCOPED_TRACE(end);
        const int left = Model().MOBALadderRremainTimes.Value();
        const bool isFinished = *end != '\0';
        Open();
        Do("tap Persons/MOBALadderTargetEnemyRectView/Play");
        EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), left - 1);
        CompareStrengths();
        if (isFinished) {
            PlayOn(end == std::string_view("Show/Win/Take"));
            Do(Format("tap {}", end));
        }
        KillAndStart();
        // A match that was broken off gives its try back after the restart. Beginning with 5
        // tries, the three rounds would leave 5, 4 and 3, which is the difference of 2 checked at
        // the end.
        EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), isFinished ? left - 1 : left);
    }
    EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), tries - 2);
    EXPECT_GT(Count("goods_mobadebris"), shards);
}

TEST_F(LadderTest, AFilmTakesADefeatBack) {
    Match().model.MOBALadderRremainTimes.SetValue(2);
    // A series under way is part of the test: the defeat on the ladder ends it, and the film has
    // to bring back the same match at the same step.
    Series().SetEnroll("match_1003", 2);
    const std::int64_t shards = Count("goods_mobadebris");
    Open();
    Do("tap Persons/MOBALadderTargetEnemyRectView/Play");
    CompareStrengths();
    PlayOn(false);
    EXPECT_GT(Count("goods_mobadebris"), shards);
    EXPECT_FALSE(Series().IsMatching());
    Do("advert watch");
    Do("tap Show/Lose/Film");
    Do("step 8");
    StepUntil(Turn::Turn1_Tactics);
    // The defeat has already paid shards. Playing it again takes them back, or else one try would
    // pay twice.
    EXPECT_EQ(Count("goods_mobadebris"), shards);
    EXPECT_EQ(Series().GetExcutingMatcheID(), "match_1003");
    EXPECT_EQ(Series().GetOrderTimes(), 2);
    KillAndStart(); // in the middle of the second try
    // Play had taken one of the 2 tries. The match played again isn't finished, so the restart
    // gives that one back.
    EXPECT_EQ(Match().model.MOBALadderRremainTimes.Value(), 2);
}

TEST_F(LadderTest, ATryOfYesterdayIsNotGivenBackToday) {
    Open();
    Do("tap Persons/MOBALadderTargetEnemyRectView/Play");
    CompareStrengths();
    PlayOn(false);
    Do("clock +86400"); // the result is still there
    Do("step 2");
    const int tries = Model().MOBALadderRremainTimes.Value();
    EXPECT_EQ(tries, MOBAModel::GetGameSettings().ladderchallengetimesperday());
    Do("advert watch");
    Do("tap Show/Lose/Film");
    Do("step 8");
    StepUntil(Turn::Turn1_Tactics);
    KillAndStart();
    // A match that is broken off usually returns its try, but this one was taken from the day
    // before. Returning it now would leave one more than the day allows.
    EXPECT_EQ(Model().MOBALadderRremainTimes.Value(), tries);
}

// ---- strengths

TEST_F(LadderTest, ALevelIsPaidForOnce) {
    OpenOperation();
    const std::int64_t shards = Count("goods_mobadebris");
    Do("tap Lift");
    Answer("tap Lift"); // a double tap
    EXPECT_EQ(Ladder().operation, 2);
    EXPECT_EQ(Count("goods_mobadebris"), shards - 5);
    Do("step 0.5");
    // Spends exactly what the first level has left, so the next tap finds no shards and must not
    // lift anything.
    BagGoodsOperation("goods_mobadebris").ReleaseItem(shards - 5);
    Do("tap Lift");
    EXPECT_EQ(Ladder().operation, 2);
}

TEST_F(LadderTest, EveryTenthLevelTakesMoreThanShards) {
    Ladder().operation = 10;
    BagGoodsOperation("goods_mobadebris").Add(1000);
    const BagGoodsOperation balls("item1002");
    balls.Set(0, MathOperator::SetValue);
    OpenOperation();
    const std::int64_t shards = Count("goods_mobadebris");
    Do("tap Lift");
    // Without the second goods the step from 10 to 11 fails as a whole: the level stays, and no
    // shards are taken for it.
    EXPECT_EQ(Ladder().operation, 10);
    EXPECT_EQ(Count("goods_mobadebris"), shards);
    balls.Add(7);
    Do("tap Lift");
    EXPECT_EQ(Ladder().operation, 11);
    // The step takes 5 of the 7 that were added.
    EXPECT_EQ(Count("item1002"), 2);
}

// ---- names and old saves

TEST_F(LadderTest, ThePlayersNameIsShownAsHeTypedIt) {
    const std::string name = "<size=90>Big</size>";
    GameDataManager::Record<UserDataModel>().Name = name;
    Open();
    const auto texts =
        PopManager::Instance().GetActive(PopName::Pop_MOBALadder)->GetNode().GetAllBelow<engine::Text>(true);
    const auto shown = std::ranges::count_if(texts, [&](const engine::Text* text) { return text->Legible() == name; });
    EXPECT_GE(shown, 3);
    // Legible is what the player can read, GetText what was put in. Equal numbers mean that the
    // tags are shown as typed without the name being rewritten for it.
    EXPECT_EQ(shown, std::ranges::count_if(texts, [&](const engine::Text* text) { return text->GetText() == name; }));
}

TEST_F(LadderTest, TheWidestNameHasRoom) {
    auto& name = GameDataManager::Record<UserDataModel>().Name;
    name.clear();
    // Counted in signs and not by the size of the string, because one of these takes three bytes
    // in UTF-8.
    for (int i = 0; i < GameDataManager::GameSetting().inputnamelimit(); ++i) {
        name += "网";
    }
    // Rank 2 puts the name among the best ten too, so both tabs are checked for room.
    TakeRank(2);
    Open();
    Do("misfits");
    Do("tap BestTab");
    Do("step 0.6");
    Do("misfits");
}

TEST_F(LadderTest, TheBestTenAreCalledAsThePlayerSpeaks) {
    const LanguageManager& words = LanguageManager::Instance();
    const auto& ids = GameDataManager::GameSetting().cafenames();
    std::set<std::string> known;
    // Fills the list first, so that the nine places changed below exist.
    Model().GetTop10();
    for (int i = 0; i < 9; ++i) { // as older games saved them
        const auto language = i % 2 == 0 ? MultiLanguageType::Chinese : MultiLanguageType::German;
        Ladder().top10.at(i).name = words.GetText(ids[i], language);
        known.insert(ids[i]);
    }
    for (int draw = 0; draw < 60; ++draw) {
        // Dropping the tenth makes the next call draw somebody new. He mustn't be one of the nine,
        // although these are saved as words in two languages and he as an id; 60 draws give chance
        // enough to meet a double.
        Ladder().top10.resize(9);
        const std::string shown = Model().GetTop10().back().name, saved = Ladder().top10.back().name;
        ASSERT_FALSE(known.contains(saved)) << shown;
        ASSERT_EQ(shown, words.GetText(saved));
        ASSERT_NE(shown, saved);
    }
    // Names from older saves stay in the language in which they were written; only an id is put
    // into the player's own.
    EXPECT_EQ(Model().GetTop10().at(1).name, words.GetText(ids[1], MultiLanguageType::German));
}

TEST_F(LadderTest, AnOlderSaveIsBroughtUpToDate) {
    MOBAUserData& old = Ladder();
    old = {};
    old.ranking = 7;
    old.isRanking = true;
    old.top10 = {MOBAUserData_SimulateEnemyArgs(MOBAModel::CreateNewEnemyData(1))}; // there were fewer
    old.ladderSeasonState = 1; // of a season before it was kept how it went
    old.SaveData();
    KillAndStart();
    Open();
    // Rank 7 is index 6, far beyond the single entry that was saved, so the list has to be filled
    // up around the player.
    EXPECT_EQ(Model().GetTop10().at(6).isPlayer, true);
    EXPECT_EQ(Ladder().ladderSeasonState, 0);
    EXPECT_GT(Ladder().seasonEndTime, 0);

    Ladder().ranking = -1; // as older games noted that there was none
    Ladder().SaveData();
    KillAndStart();
    EXPECT_FALSE(Ladder().isRanking);
}

} // namespace
} // namespace cafe
