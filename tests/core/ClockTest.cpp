#include "core/DeviceClock.h"
#include "core/TimeCountdownMgr.h"
#include "core/TimeHelper.h"

#include "CoreWorld.h"

#include "engine/files/Preferences.h"

namespace cafe {
namespace {

constexpr std::int64_t kSpring = 1711670400; // 2024-03-29 00:00 UTC, a Friday; clocks in Europe change on the 31st

struct Owner final : Object {};

struct ClockTest : CoreWorld {
    ~ClockTest() override { Clock().SetZone(""); }

    Owner owner;

    // The player begins here and now.
    static void Begin(const std::string& zone, std::int64_t now) {
        Singletons::DisposeAll();
        engine::Preferences::Get().Remove("utcOffset");
        Clock().SetZone(zone);
        Clock().SetUtc(now);
    }
};

TEST_F(ClockTest, TheNextDayAndWeekAreAlwaysAhead) {
    const std::pair<const char*, std::int64_t> zones[] = {
        {"UTC0", 0},         {"CST-8", 28800},    {"CET-1CEST,M3.5.0,M10.5.0/3", 3600},
        {"IST-5:30", 18000}, {"NST3:30", -10800}, {"<+14>-14", 50400},
    };
    for (const auto& [zone, offset] : zones) {
        Begin(zone, kSpring);
        EXPECT_EQ(GetServerTime::UTC_Offset(), offset) << zone;
        for (std::int64_t now = kSpring; now < kSpring + 9 * 86400; now += 1799) {
            GetServerTime::Instance().Agree(now);
            const std::int64_t day = GetServerTime::GetNow24TimeStamp(), week = GetServerTime::GetNextWeekMondayTime();
            EXPECT_GT(day, now);
            EXPECT_LE(day, now + 86401);
            EXPECT_EQ((day + offset) % 86400, 1);
            EXPECT_GT(week, now);
            EXPECT_LE(week, now + 7 * 86400);
            EXPECT_EQ(TimeHelper::GetWeek(week + offset), 1);
            EXPECT_EQ((week + offset) % 86400, 0);
        }
    }
}

TEST_F(ClockTest, TurningTheDevicesClockChangesNothing) {
    Begin("UTC0", kSpring);
    EXPECT_EQ(GetServerTime::Now(), kSpring);
    EXPECT_FALSE(GetServerTime::IsGetServerTime());
    GetServerTime::Instance().Agree(kSpring + 500);
    Clock().SetUtc(kSpring + 90000);
    Frames(120);
    EXPECT_EQ(GetServerTime::Now(), kSpring + 502);
}

// Staff would rest for a year, and nothing would arrive.
TEST_F(ClockTest, AClockThatIsSetBackBetweenTwoRunsDoesNotStopTheCafe) {
    constexpr std::int64_t kHour = 3600, kYear = 365 * 86400;
    Begin("UTC0", kSpring + kYear); // it is a year fast
    const struct {
        std::int64_t device, now; // since spring
    } runs[] = {
        {kYear, kYear},
        {9 * kHour, kYear + kHour},      // somebody has put it right
        {17 * kHour, kYear + 9 * kHour}, // eight hours later
        {5 * kHour, kYear + 10 * kHour}, // and it was wrong after all
        {2 * kYear, 2 * kYear},          // nothing is left of it
        {2 * kYear + 8 * kHour, 2 * kYear + 8 * kHour},
    };
    for (const auto& run : runs) {
        Singletons::DisposeAll();
        Clock().SetUtc(kSpring + run.device);
        EXPECT_EQ(GetServerTime::Now(), kSpring + run.now);
        Clock().SetUtc(kSpring + run.device + kHour); // he plays for an hour
        DeviceClock::Remember(GetServerTime::Now() + kHour);
    }
}

// What files say of the time may be damaged or forged, and must not move the café's clock for good.
TEST_F(ClockTest, ATimeFarAheadOfTheDeviceDoesNotCount) {
    constexpr std::int64_t kDay = 86'400, kYear = 365 * kDay, kNow = 1'830'000'000; // 2027
    const struct {
        const char* what;
        std::int64_t device, lastSeen, behind, now;
    } cases[] = {
        {"a clock that a traveller sets by hand", kNow - kDay, kNow, kDay, kNow},
        {"29 days back", kNow - 29 * kDay, kNow, 0, kNow},
        {"31 days back", kNow - 31 * kDay, kNow, 0, kNow - 31 * kDay},
        {"a wild number", kNow, 2'000'000'000'000, 0, kNow},
        {"the largest", kNow, INT64_MAX, INT64_MAX, kNow},
        {"a wild distance", kNow - kDay, kNow, INT64_MAX, kNow},
        {"the smallest", kNow, INT64_MIN, INT64_MIN, kNow},
        {"a dead battery", 0, kNow, kNow, kNow},
        {"a dead battery, years after", 946'684'800, kNow + 9 * kYear, 0, kNow + 9 * kYear},
        {"a dead battery and a wild number", 0, 2'000'000'000'000, 0, 0},
    };
    for (const auto& [what, device, lastSeen, behind, now] : cases) {
        engine::Preferences::Get().Set("lastSeenTime", std::to_string(lastSeen));
        engine::Preferences::Get().Set("clockBehind", std::to_string(behind));
        Begin("UTC0", device);
        EXPECT_EQ(GetServerTime::Now(), now) << what;
    }
}

TEST_F(ClockTest, AJourneyEndsAtHome) {
    const std::pair<const char*, const char*> stories[] = {
        // where he begins, and whose days he has there, in the east, and at home again
        {"EST5", "-18000 28800 -18000 "},
        {"UTC0", "0 28800 0 "},
        {"CET-1", "3600 3600 3600 "},
    };
    for (const auto& [home, offsets] : stories) {
        Begin(home, kSpring);
        std::string seen = Format("{} ", GetServerTime::UTC_Offset());
        for (const char* const zone : {"CST-8", home}) {
            Singletons::DisposeAll();
            Clock().SetZone(zone);
            seen += Format("{} ", GetServerTime::UTC_Offset());
        }
        EXPECT_EQ(seen, offsets) << home;
    }
}

TEST_F(ClockTest, ANewDayIsNoticedOnceEachTime) {
    Begin("UTC0", kSpring + 80000);
    int days = 0;
    const auto start = [&] {
        TimeCountdownMgr::Instance().register24TimeCheck(&owner, {&owner, [&] { ++days; }});
        TimeCountdownMgr::Instance().Init();
        Frames(120);
    };
    start();
    EXPECT_EQ(days, 1); // the first run of all
    GetServerTime::Instance().Agree(kSpring + 86399);
    Frames(60);
    EXPECT_EQ(days, 1);
    Frames(180);
    EXPECT_EQ(days, 2);
    GetServerTime::Instance().Agree(kSpring + 2 * 86400 + 5);
    Frames(120);
    EXPECT_EQ(days, 3);

    TimeCountdownMgr::Instance().Clear(); // the game starts again
    start();
    EXPECT_EQ(days, 3);
    TimeCountdownMgr::Instance().Clear(); // and once more, on another day
    GetServerTime::Instance().Agree(kSpring + 9 * 86400);
    start();
    EXPECT_EQ(days, 4);
}

TEST_F(ClockTest, ADayBeginsOnceWhateverTheClockDoes) {
    constexpr std::int64_t kDay = 86400;
    struct Run {
        const char* zone; // where the player is
        std::int64_t now; // when the game starts; it runs for 5 s
        int days;         // that begin meanwhile
    };
    const std::vector<Run> stories[] = {
        // The sources of two runs differ a little, around midnight.
        {{"UTC0", kSpring + 60, 1}, {"UTC0", kSpring - 30, 0}, {"UTC0", kSpring - 2, 0}, {"UTC0", kSpring + 60, 0}},
        // The device was set a day ahead and back again, without a network.
        {{"UTC0", kSpring, 1}, {"UTC0", kSpring + kDay, 1}, {"UTC0", kSpring, 0}, {"UTC0", kSpring + kDay + 9, 0}},
        // It was years ahead: from the next midnight on all is well.
        {{"UTC0", kSpring + 900 * kDay, 1}, {"UTC0", kSpring, 0}, {"UTC0", kSpring + kDay, 1}},
        // West of Greenwich, in the hour after midnight when summer time has begun: late, but not left out.
        {{"EST5", kSpring + 9 * 3600, 1},
         {"EDT4", kSpring + kDay + 4 * 3600 + 1800, 0},
         {"EDT4", kSpring + kDay + 18001, 1}},
        // Half an hour off.
        {{"NST3:30", kSpring, 1}, {"NST3:30", kSpring + 3 * 3600 - 3, 1}, {"NST3:30", kSpring + 12600, 0}},
    };
    for (const std::vector<Run>& story : stories) {
        engine::Preferences::Get().Remove("GameTimeStamp");
        for (const Run& run : story) {
            Begin(run.zone, run.now);
            int days = 0;
            TimeCountdownMgr::Instance().register24TimeCheck(&owner, {&owner, [&] { ++days; }});
            TimeCountdownMgr::Instance().Init();
            Frames(300);
            EXPECT_EQ(days, run.days) << run.zone << " " << run.now - kSpring;
            TimeCountdownMgr::Instance().Clear();
        }
    }
}

TEST_F(ClockTest, Dates) {
    ExpectError("时间戳转本地时间错误");
    for (const auto& [moment, utc, east] :
         {std::tuple{std::int64_t{0}, 4, 4}, {1700000000, 2, 3}, {-1, 3, 4}, {kSpring, 5, 5}}) {
        EXPECT_EQ(TimeHelper::GetWeek(moment), utc);
        EXPECT_EQ(TimeHelper::GetWeek(moment, true), east);
    }
    EXPECT_EQ(TimeHelper::GetWeek(2024, 3, 29), 5);
    for (const auto& [days, hour, stamp] : {std::tuple{1, 0, 57600}, {0, 5, -10800}, {-1, 0, -115200}}) {
        EXPECT_EQ(TimeHelper::GetPassDayTimeStamp(0, 28800, days, hour), stamp);
    }
    Clock().SetZone("CET-1CEST,M3.5.0,M10.5.0/3");
    const auto date = DateTimeExtension::ToDateTime(kSpring + 5 * 86400, true);
    ASSERT_TRUE(date);
    EXPECT_EQ(DateTimeExtension::ToText(*date), "2024-04-03 02:00:00"); // in summer time, though 1970 was not
    EXPECT_EQ(DateTimeExtension::ToTimestamp(*date, true), kSpring + 5 * 86400);
    EXPECT_EQ(DateTimeExtension::ToText(*DateTimeExtension::ToDateTime(4102444800)), "2100-01-01 00:00:00");
    const auto before1970 = DateTimeExtension::ToDateTime("-1", false, true); // a thousandth of a second
    ASSERT_TRUE(before1970);
    EXPECT_EQ(DateTimeExtension::ToText(*before1970), "1969-12-31 23:59:59");
    EXPECT_EQ(DateTimeExtension::ToTimestamp(*before1970, false, true), -1000);
    EXPECT_FALSE(DateTimeExtension::ToDateTime("today"));
    EXPECT_FALSE(DateTimeExtension::ToDateTime(253402300800));
    EXPECT_EQ(TakeLog(), "[] 时间戳转本地时间错误:253402300800\n");
}

} // namespace
} // namespace cafe
