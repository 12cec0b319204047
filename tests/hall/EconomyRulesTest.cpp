/*
 * Checks the rules by which a café earns and spends: income that gathers with time, games,
 * computer scores, the café's own clock and double pay. Every test starts with the server clock at
 * one fixed moment, and those that need tables load small ones as text and call NextRun before
 * they use them. After that they set saved records or the clock by hand, call the controllers and
 * compare what comes back. The clock and the records are shared by all the code under test, so the
 * order of the steps within a test matters.
 */
#include "../goods/GoodsWorld.h"

#include "config/tables/PcGameCfgs.h"
#include "core/GetServerTime.h"
#include "core/TimerManager.h"
#include "core/events/HallEvents.h"
#include "hall/boosts/ExtraCoinsController.h"
#include "hall/boosts/ExtraCoinsUserData.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/PCRunScoreController.h"
#include "hall/computers/PcComponentUserData.h"
#include "hall/games/PcGameUserData.h"
#include "hall/income/PlaceAward.h"
#include "hall/time/InGameTime.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {
namespace {

// Expected timestamps are written as offsets from this moment, so no result depends on the day the
// tests run.
constexpr std::int64_t kNow = 1'800'000'000;

struct EconomyRules : GoodsWorld {
    EconomyRules() { Time(0); }

    // The offset counts from kNow and not from the last call, so a test can also move the clock
    // back.
    static void Time(std::int64_t sinceStart) { GetServerTime::Instance().Agree(kNow + sinceStart); }
    // The clock is set again after NextRun, so the test begins at kNow whatever the new run did to
    // the time.
    void Settings(const std::string& text) {
        Table<PB_GameSettings>("gameSettings { " + text + " }");
        NextRun();
        Time(0);
    }
};

// ---- idle income

struct Income final : IPlaceAward {
    PlaceAwardUserData& Data() const override { return data; }
    float GetPerSecondAward() const override { return rate; }
    std::int64_t GetLimitAwardCount() const override { return limit; }
    std::int64_t GetLimitPlaceSecond() const override { return limitSeconds; }
    void SaveData() const override {}

    float rate = 1;
    // -1 means that there is no limit of this kind, while 0 is a real limit that leaves room for
    // nothing.
    std::int64_t limit = -1, limitSeconds = -1;
    // Mutable because the const Data() has to hand out a record that can be written to.
    mutable PlaceAwardUserData data;
};

TEST_F(EconomyRules, IdleIncomeGathersWithTheClockUntilItIsTaken) {
    // No value means that there is no answer yet, which is different from an answer of 0 coins.
    constexpr std::nullopt_t kLater = std::nullopt;
    // A float has 24 bits for its digits, so 16,777,217 would be rounded to 16,777,216.
    constexpr std::int64_t kMany = (1LL << 24) + 1; // more than a float can count
    struct Case {
        const char* name;
        float rate;
        std::int64_t limit;
        PlaceAwardUserData before; // claimed, counted up to, count, and what there is of the next one
        // Each look is a number of seconds after kNow and the count expected then. The looks of a
        // case share one income, so each starts from what the one before left behind.
        std::vector<std::pair<std::int64_t, std::optional<std::int64_t>>> looks;
    };
    // Some rows traced: 600 seconds at 0.05 make 30. At half a coin a second the first coin shows
    // at second 3, not 2, and the next at 5. After a claim 59 seconds give no answer, but the 60th
    // gives all 60 coins. 95 and 20 more stop at the limit of 100. If the time counted up to lies
    // ahead, one second's pay is given, here 2. A saved fraction of 1e30 adds one coin at most, so
    // 2 seconds make 3, and a negative one adds nothing.
    const Case cases[] = {
        {"a new café", 0.05F, 100, {}, {{0, 0}, {600, 30}}},
        {"less than a coin waits for more", 0.5F, 100, {}, {{0, 0}, {1, 0}, {2, 0}, {3, 1}, {4, 1}, {5, 2}}},
        {"a minute of silence after a claim", 1, 100, {kNow, kNow, 0}, {{59, kLater}, {60, 60}}},
        {"no more than there is room for", 1, 100, {0, kNow - 20, 95}, {{0, 100}}},
        {"no furniture, no room", 1, 0, {0, kNow - 20, 0}, {{0, 0}}},
        {"large sums are kept exactly", 1, 1LL << 40, {0, kNow - 2, kMany}, {{0, kMany + 2}}},
        {"the clock was set back", 2, 100, {0, kNow + 50, 0}, {{0, 2}, {1, 4}}},
        {"claimed in the future", 2, 100, {kNow + 99, kNow - 99, 7}, {{0, 7}, {10, 27}}},
        {"a saved half goes on", 0.5F, 100, {0, kNow - 2, 0, 0.5F}, {{0, 1}, {2, 2}}},
        {"a debt in a damaged file", 1, 100, {0, kNow - 2, 0, -1e30F}, {{0, 2}}},
        {"a fortune in a damaged file", 1, 1LL << 60, {0, kNow - 2, 0, 1e30F}, {{0, 3}}},
    };
    for (const Case& each : cases) {
        Income income;
        income.rate = each.rate;
        income.limit = each.limit;
        income.data = each.before;
        for (const auto& [seconds, count] : each.looks) {
            Time(seconds);
            EXPECT_EQ(PlaceAwardExtendMethod::CheckAwardCount(income), count) << each.name << " after " << seconds;
        }
    }
    // With no claim on record the first question fixes the present moment as the last claim, so
    // five seconds later the answer is still kNow.
    Income never;
    Time(0);
    EXPECT_EQ(PlaceAwardExtendMethod::GetLastClaimPlaceAwardTimeStamp(never), kNow);
    Time(5);
    EXPECT_EQ(PlaceAwardExtendMethod::GetLastClaimPlaceAwardTimeStamp(never), kNow) << "the first look counts";
    // Without a known server time nothing is counted and a claim is refused, because neither could
    // be dated.
    Income unknown;
    GetServerTime::Instance().SetKnown(false);
    EXPECT_EQ(PlaceAwardExtendMethod::CheckAwardCount(unknown), std::nullopt);
    EXPECT_FALSE(PlaceAwardExtendMethod::SetClaim(unknown));
}

TEST_F(EconomyRules, TheIncomeKnowsWhenItIsFull) {
    // The time is what is missing divided by the rate: (1000 - 400) / 10 = 60 seconds. A limit in
    // seconds wins if it is shorter, here 30. A rate of 0 gives 0 and no division by zero, no
    // limit at all gives -1, and a time too long for an int stops at 2147483647.
    struct {
        float rate;
        std::int64_t limit, limitSeconds, count;
        int seconds;
    } const cases[] = {
        {10, 1000, -1, 400, 60},
        {10, 1000, -1, 1000, 0},
        {0, 1000, -1, 0, 0},
        {10, 1000, 30, 400, 30},
        {10, -1, 30, 400, 30},
        {10, -1, -1, 400, -1},
        {0.001F, 1LL << 60, -1, 0, 2147483647},
    };
    for (const auto& each : cases) {
        Income income;
        income.rate = each.rate;
        income.limit = each.limit;
        income.limitSeconds = each.limitSeconds;
        // Counted up to the present, so no waiting time is added to the count of the row.
        income.data = {0, kNow, each.count};
        EXPECT_EQ(PlaceAwardExtendMethod::GetSecondToFull(income), each.seconds) << each.rate << " " << each.count;
    }
}

TEST_F(EconomyRules, IncomeIsPaidOnlyWhenTheClaimIsRecorded) {
    auto& income = GameDataManager::Record<UserDataModel>().HallPlaceAward;
    income.awardCount = 40;
    // One operation is used for all three claims: a refused one must not use it up, and a second
    // success must not pay again.
    GetPlaceAwardOperation twice(PlaceAwardType::Hall);
    twice.SetMul(2);
    GetServerTime::Instance().SetKnown(false);
    EXPECT_FALSE(twice.ClaimAwards());
    EXPECT_EQ(Held(), "goods_gold 500, goods_chip 20");
    GetServerTime::Instance().SetKnown(true);
    // 30 seconds is within the minute of silence after a claim, so exactly the 40 saved coins are
    // paid: 500 + 2 * 40 = 580.
    income.lastClaimTimestamp = kNow - 30; // nothing new yet, and no limit that cuts off the old
    EXPECT_TRUE(twice.ClaimAwards());
    EXPECT_TRUE(twice.ClaimAwards()); // finds nothing
    EXPECT_EQ(Held(), "goods_gold 580, goods_chip 20");
}

// ---- games

TEST_F(EconomyRules, GamesAreBoughtOnceAndRiseToTheirTop) {
    ExpectError("ID=nothing");
    // The rows are uneven on purpose: chess has level 2 twice and no level 3, go has a single
    // level, and the level of empty is not a number.
    Table<PB_PcGameCfgs>(R"(
        pcGameCfgs { ID: 'chess' GameLVs { Level: '1' PayCoins: '5' } GameLVs { Level: '2' PayCoins: '6' }
                     GameLVs { Level: '2' PayCoins: '7' } GameLVs { Level: '4' PayCoins: '9' } }
        pcGameCfgs { ID: 'go' GameLVs { Level: '1' PayCoins: '8' LevelUpType: 'needVIP' LevelUpValue: '30' } }
        pcGameCfgs { ID: 'empty' GameLVs { Level: 'x' } })");
    NextRun();
    // A function and not a reference, because the record has to be fetched anew after NextRun.
    const auto games = [] { return &GameDataManager::Record<PcGameUserData>(); };
    // The top is the highest level number and not the number of rows. A game without a readable
    // level has 0, and an unknown game -1.
    EXPECT_EQ(PcGameLevels::GetMaxLevel("chess"), 4);
    EXPECT_EQ(PcGameLevels::GetMaxLevel("empty"), 0);
    EXPECT_EQ(PcGameLevels::GetMaxLevel("nothing"), -1);
    const PcGameCfg& chess = *GameDataManager::PcGameCfgs().FindConfig("chess");
    // Of two rows for the same level the later one counts, so level 2 costs 7 and not 6. A gap
    // such as level 3 finds no row, just like a level below the first or above the last.
    for (const auto& [level, coins] : {std::pair{0, ""}, {1, "5"}, {2, "7"}, {3, ""}, {4, "9"}, {5, ""}}) {
        const GameLVs* const row = PcGameLevels::Find(chess, level);
        EXPECT_EQ(row != nullptr ? row->paycoins() : "", coins) << level;
    }

    // A first purchase is announced as a rise in level too, which is why go appears in the list as
    // well as chess.
    std::string heard;
    MEventCentre::AddListener<OnLevelUpSucArgs>(MEventType::OnLevelUpSuc,
                                                [&](const auto& args) { heard += args.ID + " "; });
    // A new café owns one game already. It is chess, since buying that fails while raising it
    // works.
    EXPECT_EQ(games()->GetAllPurchased().size(), 1);
    EXPECT_FALSE(games()->BuyItem("chess"));
    EXPECT_FALSE(games()->BuyItem("nothing"));
    EXPECT_TRUE(games()->BuyItem("go"));
    // Level 1 is the only one go has, so it is at its top as soon as it is bought.
    EXPECT_FALSE(games()->BuyLevelUp("go"));
    EXPECT_TRUE(games()->BuyLevelUp("chess"));
    EXPECT_EQ(heard, "go chess ");
    EXPECT_TRUE(TakeLog().find("ID=nothing") != std::string::npos);
    NextRun();
    EXPECT_EQ(games()->GetBuyLv("chess"), 2);
    EXPECT_EQ(games()->GetCurrentLevel("go", 0)->paycoins(), "8");
    EXPECT_EQ(games()->GetCurrentLevel("empty", 0), nullptr);
}

// ---- computers

TEST_F(EconomyRules, ComputersAreComparedWithThoseOfOtherCafes) {
    // The four parts of level 1 add up to 100 + 200 + 700 + 0 = 1000. The second disk has two
    // numbers, between which its score is drawn.
    Table<PB_PcComponentCfgs>(R"(
        pcComponentCfgs { ID: 'a' ItemType: 'CPU' Level: 1 ScoreRange: '100' }
        pcComponentCfgs { ID: 'b' ItemType: 'GPU' Level: 1 ScoreRange: '200' }
        pcComponentCfgs { ID: 'c' ItemType: 'Memory' Level: 1 ScoreRange: '700' }
        pcComponentCfgs { ID: 'd' ItemType: 'Disk' Level: 1 ScoreRange: '0' }
        pcComponentCfgs { ID: 'e' ItemType: 'Disk' Level: 2 ScoreRange: '10' ScoreRange: '12' })");
    // The row for the larger café comes first, so the right one must be found by NeedVIP and not
    // by its place in the table.
    Table<PB_PcComponentScoreCfgs>(R"(
        pcComponentScoreCfgs { ID: '2' NeedVIP: 50 Score: 2000 TargetScore1: '9' TargetScore1: '9' }
        pcComponentScoreCfgs { ID: '1' NeedVIP: 10 Score: 1000 TargetScore1: '9000' TargetScore1: '9000'
                               TargetScore2: '5000' TargetScore2: '5000' TargetScore3: '1000' TargetScore3: '1000' })");
    NextRun();
    PCRunScoreController& scores = PCRunScoreController::Instance();
    PCComponentController& buff = PCComponentController::Instance();
    EXPECT_EQ(buff.CurrentBuffState().buffMul, 0); // nobody has played yet
    buff.AddUpdateBuffListener();
    EXPECT_EQ(scores.GetMyScore(), 1000);
    // The index counts from 0. A score of 1000 misses 9000 and 5000 but reaches the third target,
    // since equal is enough.
    EXPECT_EQ(scores.GetPlayerRankIndex(), 2);
    EXPECT_FALSE(buff.CurrentBuffState().isDebuff);
    EXPECT_EQ(buff.CurrentBuffState().buffMul, 30);
    // Nothing is told to update here: the state has to follow the VIP points by itself. The 1000
    // that was enough before now stands against 2000.
    GoodsBagUtility::VIP().Add(50); // a larger café has to keep up
    EXPECT_TRUE(buff.CurrentBuffState().isDebuff);
    EXPECT_EQ(scores.GetAverageScore(), 2000);
    GameDataManager::Record<PcComponentUserData>().Find(PCComponentTypeEnum::Disk)->Level = 2;
    // The score is random, so it is drawn 50 times. The upper end of the range, 12, must not come
    // up.
    for (int i = 0; i < 50; ++i) {
        const std::int64_t disk = scores.GetTotalScore(PCComponentTypeEnum::Disk);
        EXPECT_TRUE(disk == 10 || disk == 11) << disk;
    }
}

TEST_F(EconomyRules, ATestThatFindsNothingEnds) {
    EXPECT_EQ(PCRunScoreController::Instance().GetTotalScore(), 0);
    EXPECT_FALSE(PCComponentController::Instance().UpdatePcComponentBuff().isDebuff);
}

// ---- time

TEST_F(EconomyRules, TheCafesClockCountsItsDays) {
    ExpectError("RateOf 时间参数异常");
    Settings("InGameTimeConvertMul: 60");
    InGameTimeController& clock = InGameTimeController::Instance();
    // The passed seconds are the café's own, so the factor 60 does not apply: 28,800 + 600 =
    // 29,400, or 8:10:0. The last row is the largest int, which is 24,855 days and 3:14:7. Another
    // minute would overflow, so the days go back to 0 while the time of day runs on to 3:15:7.
    struct {
        int saved, passed;
        const char* shown;
    } const cases[] = {
        {28'800, 600, "0 8:10:0"},
        {100'000, 0, "1 3:46:40"},
        {86'399, 1, "1 0:0:0"},
        {2'147'483'647, 60, "0 3:15:7"}, // it has run for so long that the days are counted anew
    };
    for (const auto& each : cases) {
        clock.SetTime(each.saved);
        clock.AddInGameSecond(each.passed);
        const InGameTime& now = clock.Now();
        EXPECT_EQ(Format("{} {}:{}:{}", now.Day, now.Hour, now.Minus, now.Second), each.shown);
    }
    // Both listeners write to one string, so their order is checked too: the time is announced
    // before the day.
    std::string heard;
    MEventCentre::AddListener(MEventType::OnInGameTimeChanged_NoArgs, [&] { heard += "time "; });
    MEventCentre::AddListener(MEventType::OnInGameTimePassDay_NoArgs, [&] { heard += "day "; });
    clock.SetTimeMorning();
    EXPECT_EQ(heard, "time day ");
    EXPECT_EQ(clock.NowSecondUserData(), 28'800);
    // Both ends belong to the span. The rate is the part of it that has passed, (36,000 - 28,800)
    // / 14,400 = 0.5, and it stays at 0 before the span and at 1 after it.
    for (const auto& [time, isIn, rate] : {std::tuple{28'799, false, 0.0F},
                                           {28'800, true, 0.0F},
                                           {36'000, true, 0.5F},
                                           {43'200, true, 1.0F},
                                           {43'201, false, 1.0F}}) {
        clock.SetTime(time);
        EXPECT_EQ(clock.IsRateOf(28'800, 43'200), isIn) << time;
        EXPECT_FLOAT_EQ(clock.RateOf(28'800, 43'200), rate) << time;
    }
    EXPECT_FALSE(clock.IsRateOf(72'000, 28'800)); // across midnight
}

TEST_F(EconomyRules, DoublePayLastsAsLongAsFilmsWereSeen) {
    Settings("ExtracCoinsAddtimeByAds: 600 ExtracCoinsTimeLimit: 1800");
    auto& record = GameDataManager::Record<ExtraCoinsUserData>();
    const ExtraCoinsController& buff = ExtraCoinsController::Instance();
    EXPECT_FALSE(buff.GetIfBuff());
    // A film adds 600 seconds, but never beyond 1800 from now, so the fourth one changes nothing.
    for (const std::int64_t left : {600, 1200, 1800, 1800}) {
        record.AddTimeByAds();
        EXPECT_EQ(record.benefitEndTimestamp, kNow + left);
    }
    // While the clock is behind, the end looks days away and must be left alone. If it were cut to
    // the limit then, double pay would already be over at 1799.
    for (const std::int64_t time : {-5 * 86'400, -6 * 86'400, 1799}) { // the clock is behind for a while
        Time(time);
        EXPECT_TRUE(buff.GetIfBuff()) << time;
    }
    Time(1801);
    EXPECT_FALSE(buff.GetIfBuff());
    // This end is more than eleven days ahead, too far for a clock that is only behind. Asking
    // GetIfBuff is enough to cut it to the limit from now, and the shorter end is written to the
    // record.
    record.benefitEndTimestamp = kNow + 1'000'000; // the limit was higher once
    EXPECT_TRUE(buff.GetIfBuff());
    EXPECT_EQ(record.benefitEndTimestamp, kNow + 1801 + 1800);
    // The first time is exactly the new end, which no longer counts. The second lies one second
    // before the old end, which must have no effect any more.
    for (const std::int64_t time : {1801 + 1800, 1'000'000 - 1}) { // he has seen its end, so it doesn't come back
        Time(time);
        record.NoticeEnd();
        EXPECT_FALSE(buff.GetIfBuff()) << time;
    }
}

} // namespace
} // namespace cafe
