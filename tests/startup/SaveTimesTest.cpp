#include "../core/CoreWorld.h"
#include "core/GetServerTime.h"
#include "startup/saves/UserDataCD.h"
#include "startup/saves/UserDataDuration.h"
#include "startup/saves/UserDataRecoverPoint.h"

#include <functional>

namespace cafe {
namespace {

constexpr std::int64_t kNow = 1700000000;
// The answer for a remaining time while the server time is unknown.
constexpr int kUnknown = std::numeric_limits<int>::max();

struct SaveTimesTest : CoreWorld {
    SaveTimesTest() { GetServerTime::Instance().Agree(kNow); }
    static void Agree(bool isKnown) { GetServerTime::Instance().SetKnown(isKnown); }
};

// Counts its saves, so that a row can tell a mere look from a change that was stored.
struct Pause final : IUserDataCD {
    std::int64_t GetCompleteTimestamp() const override { return end; }
    void SetCompleteTimestamp(std::int64_t value) override { end = value; }
    std::int64_t GetCDRecoverCycle() const override { return cycle; }
    void SetCDRecoverCycle(std::int64_t value) override { cycle = value; }
    void SaveData() override { ++saves; }

    std::int64_t end = 0, cycle = 0;
    int saves = 0;
};

TEST_F(SaveTimesTest, Pauses) {
    ExpectError("正处于冷却中");
    ExpectError("扣除CD填了负数");
    ExpectError("获取服务器时间失败");
    ExpectError("Null UserData");
    using Method = UserDataCDExtendMethod;
    struct Case {
        const char* what;
        // An end of -kNow gives the absolute time 0, which stands for a pause that never was.
        std::int64_t end, cycle; // counted from now; 0 and 0: never any
        std::function<void(Pause&)> act;
        std::int64_t newEnd, newCycle;
        int left, saves;
    };
    const auto set = [](std::int64_t seconds) {
        return [seconds](Pause& pause) { Method::SetIntoCD(&pause, seconds); };
    };
    // A length of 0 repeats the stored cycle: with 30 the new end is now + 30. A pause that ends
    // exactly now is over, but one second left refuses a new one. Shortening by 15 turns 20 into
    // 5; a negative amount leaves 20. More time left than the cycle means that the clock was put
    // back, so 86,400 s with a cycle of 30 become 30. With 31 days left the pause simply ends.
    const Case cases[] = {
        {"first", -kNow, 0, set(60), 60, 60, 60, 1},
        {"first without a length", -kNow, 0, set(0), 0, 0, 0, 1},
        {"as long as the last", -5, 30, set(0), 30, 30, 30, 1},
        {"in the last second of another", 0, 30, set(60), 60, 60, 60, 1},
        {"during another", 1, 30, set(60), 1, 30, 1, 0},
        {"cleared", 20, 30, [](Pause& pause) { Method::SetClearnCD(&pause); }, -kNow, 30, 0, 1},
        {"shortened", 20, 30, [](Pause& pause) { Method::SetReleaseCD(&pause, 15); }, 5, 30, 5, 1},
        {"shortened into the past", 20, 30, [](Pause& pause) { Method::SetReleaseCD(&pause, 25); }, -5, 30, 0, 1},
        {"lengthened", 20, 30, [](Pause& pause) { Method::SetReleaseCD(&pause, -25); }, 20, 30, 20, 1},
        {"the clock was put back", 86'400, 30, [](Pause& pause) { Method::GetCDTimeRemain(&pause); }, 30, 30, 30, 1},
        {"by more than a month", 31 * 86'400, 30, [](Pause& pause) { Method::GetCDTimeRemain(&pause); }, 0, 30, 0, 1},
        {"it wasn't", 20, 30, [](Pause& pause) { Method::GetCDTimeRemain(&pause); }, 20, 30, 20, 0},
        {"longer than any", 40 * 86'400, 1LL << 40, set(60), 60, 60, 60, 1},
        {"beyond all numbers", std::numeric_limits<std::int64_t>::max() - kNow, 30, set(60), 60, 60, 60, 1},
        {"nobody knows the time", -5, 30,
         [](Pause& pause) {
             Agree(false);
             // Without a known time no pause begins, and the stored end and cycle stay as they
             // were.
             EXPECT_FALSE(Method::SetIntoCD(&pause, 60));
         },
         -5, 30, kUnknown, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        Agree(true);
        Pause pause;
        // For the row beyond all numbers this adds up to exactly the largest 64-bit value, without
        // overflow.
        pause.end = kNow + each.end;
        pause.cycle = each.cycle;
        each.act(pause);
        EXPECT_EQ(pause.end, kNow + each.newEnd);
        EXPECT_EQ(pause.cycle, each.newCycle);
        // This is a second look for the rows that already looked. The saves are compared after it,
        // so a correction must be stored once and not again.
        EXPECT_EQ(Method::GetCDTimeRemain(&pause), each.left);
        EXPECT_EQ(pause.saves, each.saves);
    }
    // A null pointer is answered with false or 0 instead of being followed.
    EXPECT_FALSE(Method::SetIntoCD(nullptr, 1));
    EXPECT_EQ(Method::GetCDTimeRemain(nullptr), 0);
}

struct Benefit final : IUserDataDuration {
    std::int64_t GetBenefitEndTimestamp() const override { return end; }
    void SetBenefitEndTimestamp(std::int64_t value) override { end = value; }
    // The fraction is dropped when the limit is applied: the rows expect 100 seconds, not 100.5.
    float GetMaxBenefitTimeLimit() const override { return 100.5F; }
    void SaveData() override {}

    std::int64_t end = 0;
};

TEST_F(SaveTimesTest, Benefits) {
    using Methods = UserDataDurationExtendMethods;
    struct Case {
        const char* what;
        std::int64_t left;
        std::function<void(Benefit&)> act;
        std::int64_t newEnd, newLeft;
    };
    const auto set = [](std::int64_t seconds) { return [=](Benefit& it) { Methods::SetDuration(it, seconds); }; };
    const auto add = [](std::int64_t seconds) { return [=](Benefit& it) { Methods::AddDurationTime(it, seconds); }; };
    // Adding counts from the end while the benefit runs, so 5 + 50 gives 55, but from now once it
    // is over, so -500 and 50 give 50. 60 + 50 would be 110 and is cut to 100. An unknown time
    // leaves the end alone and answers 0, unlike the pauses.
    const Case cases[] = {
        {"over", -5, [](Benefit&) {}, -5, 0},
        {"above the limit", 300, [](Benefit&) {}, 100, 100},
        {"set", 5, set(50), 50, 50},
        {"ended", 5, set(0), 0, 0},
        {"set above the limit", 5, set(500), 100, 100},
        {"more", 5, add(50), 55, 55},
        {"more after the end", -500, add(50), 50, 50},
        {"more than fits", 60, add(50), 100, 100},
        {"nobody knows the time", 5,
         [&](Benefit& it) {
             Agree(false);
             add(50)(it);
         },
         5, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        Agree(true);
        Benefit benefit;
        benefit.end = kNow + each.left;
        each.act(benefit);
        // Must come before the end is compared, because the look itself lowers a stored end above
        // the limit, as in the row that goes from 300 to 100.
        EXPECT_EQ(Methods::GetDuration(benefit), each.newLeft);
        EXPECT_EQ(benefit.end, kNow + each.newEnd);
    }
}

struct Flyers final : IUserDataRecoverPointByTime {
    float GetRecoverCycle() const override { return cycle; }
    // Time brings points back only up to 5, while rewards may fill the store up to 8.
    float GetRecoverMax() const override { return 5; }
    float GetStoreMax() const override { return 8; }
    float GetCurrentValue() const override { return count; }
    void SetCurrentValue(float value) override { count = value; }
    std::int64_t GetLastRecoverTimestamp() const override { return last; }
    void SetLastRecoverTimestamp(std::int64_t value) override { last = value; }
    void SaveData() override { ++saves; }

    float count = 0, cycle = 600.9F;
    std::int64_t last = 0;
    int saves = 0;
};

TEST_F(SaveTimesTest, PointsComeBack) {
    using Methods = UserDataRecoverPointByTimeExtendMethods;
    // A mark kept in place of a timestamp: the points are full and no recovery is running.
    constexpr std::int64_t kFull = IUserDataRecoverPointByTime::kFull;
    struct Case {
        const char* what;
        float count;
        std::int64_t last;
        float cycle, newCount;
        std::int64_t newLast;
        int saves, next, full; // seconds to the next point and to the last, after the look
    };
    // The cycle loses its fraction, so 600.9 counts as 600. After 1500 s that makes two points,
    // and the remaining 300 s stay on the clock. After 10,000 s only the three missing points are
    // used: 10,000 - 1800 leaves 8200. Full means 5 less a tiny tolerance, so 4.9999995 is full
    // but isn't rounded. Points spent from a full store start the clock now, and a count of 9 is
    // cut to 8.
    const Case cases[] = {
        {"two in 1500 s", 2, kNow - 1500, 600.9F, 4, kNow - 300, 1, 300, 300},
        {"none yet", 2, kNow - 599, 600, 2, kNow - 599, 0, 1, 1201},
        {"all, and the clock stops at the next look", 2, kNow - 10000, 600, 5, kNow - 8200, 1, 0, 0},
        {"full", 5, kNow - 50, 600, 5, kFull, 1, 0, 0},
        {"full for long", 5, kFull, 600, 5, kFull, 0, 0, 0},
        {"a new player's", 5, 0, 600, 5, 0, 0, 0, 0},
        {"spent a moment ago", 3, kFull, 600, 3, kNow, 0, 600, 1200},
        {"never began", 3, 0, 600, 3, kNow, 0, 600, 1200},
        {"rewards lie above", 7, kFull, 600, 7, kFull, 0, 0, 0},
        {"but not above all", 9, kFull, 600, 8, kFull, 0, 0, 0},
        {"at once", 1, kNow, 0, 5, kNow, 1, 0, 0},
        {"almost full", 4.9999995F, kNow - 700, 600, 4.9999995F, kFull, 1, 0, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        Flyers flyers;
        flyers.count = each.count;
        flyers.last = each.last;
        flyers.cycle = each.cycle;
        Methods::UpdateInfo(flyers);
        EXPECT_EQ(flyers.count, each.newCount);
        EXPECT_EQ(flyers.last, each.newLast);
        // Compared before the two questions below, since RecoverTimeRemain can save as well.
        EXPECT_EQ(flyers.saves, each.saves);
        EXPECT_EQ(Methods::RecoverTimeRemain(flyers), each.next);
        // For two points with 599 s gone this is 1 s for the next and 2 * 600 s for the other two,
        // 1201 in all.
        EXPECT_EQ(Methods::RecoverFullTimeRemain(flyers), each.full);
    }
}

TEST_F(SaveTimesTest, PointsAreSpentAndGiven) {
    ExpectError("AddCurrentValue参数错误");
    using Methods = UserDataRecoverPointByTimeExtendMethods;
    Flyers flyers;
    flyers.cycle = 600;
    // Just below one point still pays for one. The second attempt then finds nothing left.
    flyers.count = 0.9999995F;
    EXPECT_TRUE(Methods::CanReleasePoint(flyers, 1));
    EXPECT_TRUE(Methods::ReleasePoint(flyers, 1));
    EXPECT_FALSE(Methods::ReleasePoint(flyers, 1));
    EXPECT_FALSE(Methods::AddCurrentValue(flyers, 0));
    EXPECT_TRUE(Methods::AddCurrentValue(flyers, 50));
    // 50 points are far more than fit, so the count stops at the store's limit.
    EXPECT_EQ(flyers.count, 8);
    EXPECT_EQ(flyers.saves, 1);

    // Spent from a full store, and not looked at since.
    flyers.last = IUserDataRecoverPointByTime::kFull;
    // 8 - 4 leaves 4, one below the recovery limit. The next point is therefore also the last, and
    // both answers are 600.
    EXPECT_TRUE(Methods::ReleasePoint(flyers, 4));
    EXPECT_EQ(Methods::RecoverTimeRemain(flyers), 600);
    EXPECT_EQ(Methods::RecoverFullTimeRemain(flyers), 600);

    Agree(false);
    Methods::UpdateInfo(flyers);
    // Without a known time no recovery is started, and both questions answer kUnknown.
    EXPECT_EQ(flyers.last, IUserDataRecoverPointByTime::kFull);
    EXPECT_EQ(Methods::RecoverTimeRemain(flyers), kUnknown);
    EXPECT_EQ(Methods::RecoverFullTimeRemain(flyers), kUnknown);

    // A countdown on the screen saves every five seconds.
    Agree(true);
    flyers.saves = 0;
    // No frames pass in this loop, so the calls themselves must be counted. At 60 a second, five
    // seconds are 300 calls, and 601 calls make two saves.
    for (int i = 0; i < 601; ++i) {
        Methods::RecoverTimeRemain(flyers);
    }
    EXPECT_EQ(flyers.saves, 2);
}

} // namespace
} // namespace cafe
