/*
 * Starts the game again and again on a clock that the test sets, and checks when a new day counts.
 * Run saves, disposes the singletons and loads the records back at the given time, so what is
 * checked has passed through the files. A part's nextDayStamp lies one second after the next local
 * midnight, and CheckPassDay begins its new day once that second is over. FirstRun opens a story
 * with an empty record.
 */
#include "../core/CoreWorld.h"

#include "config/tables/DailyMissionCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/NewMOBAGameSettings.h"
#include "config/tables/SubbranchSettingsCfgs.h"
#include "core/GetServerTime.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "engine/files/Bundles.h"
#include "engine/files/Preferences.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

namespace cafe {
namespace {

class DailyTest : public CoreWorld {
protected:
    static constexpr std::int64_t kHour = 3600, kDay = 24 * kHour, kYear = 365 * kDay;
    static constexpr std::int64_t kMarch9 = 1'709'942'400;    // 2024, 00:00 UTC; New York's summer begins on the 10th
    static constexpr std::int64_t kNovember2 = 1'730'505'600; // and ends on the 3rd
    // In this notation hours count westward, so New York is 5, and CST-8 in the stories below lies
    // east. Summer time runs from the second Sunday of March to the first Sunday of November.
    static constexpr const char* kNewYork = "EST5EDT,M3.2.0,M11.1.0";

    DailyTest() {
        for (const char* const bundle : {"resources", "gamedatas"}) {
            EXPECT_TRUE(engine::Bundles::Get().LoadNow(bundle)) << bundle;
        }
    }
    ~DailyTest() override { Clock().SetZone(""); }

    static DailyUserData& Daily() { return GameDataManager::Record<DailyUserData>(); }

    // The game is started at that time, with the saves of the last run.
    static void Run(std::int64_t now) {
        // The order matters: the queue has to be written before the singletons go, and the clock
        // has to stand at the new time before the saves are read.
        GameDataSaveBufferHelper::WriteAll();
        Singletons::DisposeAll();
        Clock().SetUtc(now);
        SLTools::Init();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
        GameDataManager::LoadConfig();
        GetServerTime::Instance().Agree(now);
    }
    static void FirstRun(const char* zone, std::int64_t now) {
        Clock().SetZone(zone);
        // An offset kept from the previous story's zone must not reach this one. The record is
        // emptied after Run, since Run loads the saves of the story before.
        engine::Preferences::Get().Remove("utcOffset");
        Run(now);
        Daily() = {};
        Daily().CheckPassDay();
    }
};

TEST_F(DailyTest, EachDayIsGivenOnce) {
    struct Visit {
        std::int64_t time; // after the story's date
        int loginDays;
    };
    struct Story {
        const char* name;
        const char* zone;
        std::int64_t date;
        std::vector<Visit> visits;
    };
    // In the first story the stamp is kDay + 1: that second still belongs to the old day, kDay + 2
    // to the new one. At CST-8 midnight falls at 16 hours, so 15 gives 1 and 17 gives 2. Once
    // summer time has begun, New York's midnight of March 12 is at 76 hours, not 77; once it has
    // ended, that of November 4 is at 53, so a minute past 52 is still the 3rd. Missed days are
    // not made up for: three days away bring one login.
    const Story stories[] = {
        {"the stamp belongs to the old day", "UTC0", kMarch9, {{0, 1}, {kDay + 1, 1}, {kDay + 2, 2}, {kDay + 3, 2}}},
        {"east", "CST-8", kMarch9, {{0, 1}, {15 * kHour, 1}, {17 * kHour, 2}, {25 * kHour, 2}}},
        {"west", "PST8", kMarch9, {{20 * kHour, 1}, {31 * kHour, 1}, {33 * kHour, 2}}},
        {"three days away", "UTC0", kMarch9, {{0, 1}, {3 * kDay + kHour, 2}, {4 * kDay, 2}, {4 * kDay + 2, 3}}},
        {"summer begins", kNewYork, kMarch9, {{17 * kHour, 1}, {30 * kHour, 2}, {54 * kHour, 3}, {76 * kHour + 2, 4}}},
        {"summer ends",
         kNewYork,
         kNovember2,
         {{17 * kHour, 1}, {29 * kHour, 2}, {52 * kHour + 60, 2}, {53 * kHour + 60, 3}}},
        {"days back and forth", "UTC0", kMarch9, {{kHour, 1}, {-3 * kDay, 1}, {-kDay, 1}, {kHour, 1}, {kDay + 2, 2}}},
        {"years back and forth", "UTC0", kMarch9, {{kHour, 1}, {-3 * kYear, 1}, {kHour, 1}, {kDay + 2, 2}}},
        {"one start years ahead", "UTC0", kMarch9, {{kHour, 1}, {3 * kYear, 2}, {2 * kHour, 2}, {kDay + 2, 3}}},
        {"an evening a month ahead",
         "UTC0",
         kMarch9,
         {{kHour, 1}, {30 * kDay + 2 * kHour, 2}, {2 * kHour, 2}, {kDay + 2, 3}, {2 * kDay + 2, 4}}},
        {"the same wrong day twice", "UTC0", kMarch9, {{kHour, 1}, {3 * kYear, 2}, {kHour, 2}, {3 * kYear, 2}}},
        {"two wrong days in turn",
         "UTC0",
         kMarch9,
         {{kHour, 1}, {3 * kYear, 2}, {kHour, 2}, {kYear, 3}, {kHour, 3}, {3 * kYear, 3}, {kHour, 3}, {kDay + 2, 4}}},
        {"months back, then through the days that he has had",
         "UTC0",
         kMarch9,
         {{kHour, 1},
          {20 * kDay + kHour, 2},
          {40 * kDay + kHour, 3},
          {kHour, 3},
          {20 * kDay + kHour, 3},
          {40 * kDay + kHour, 3},
          {41 * kDay + kHour, 4}}},
        {"the days before a wrong one aren't lost",
         "UTC0",
         kMarch9,
         {{kHour, 1},
          {40 * kDay + kHour, 2},
          {kHour, 2},
          {20 * kDay + kHour, 3},
          {21 * kDay + kHour, 4},
          {22 * kDay + kHour, 5}}},
        {"a clock at 1970", "UTC0", kMarch9, {{kHour, 1}, {-kMarch9, 1}, {kHour, 1}, {kDay + 2, 2}}},
    };
    // A wrong clock may win a day once but not twice. In "two wrong days in turn" the jumps to
    // three years and to one year count to 2 and 3, a second jump to three years adds nothing, and
    // the real next day still makes 4. Remembering just the latest day would not be enough for
    // this.
    for (const Story& story : stories) {
        FirstRun(story.zone, story.date + story.visits[0].time);
        for (const Visit& visit : story.visits) {
            Run(story.date + visit.time);
            Daily().CheckPassDay();
            EXPECT_EQ(Daily()._DailyHall.loginDays, visit.loginDays) << story.name << ", at " << visit.time;
        }
    }
}

TEST_F(DailyTest, AStampThatCanNotBeGoesToTheNextMidnightWithoutGifts) {
    FirstRun("UTC0", kMarch9 + kHour);
    // The clock stands one hour into March 9, 2024, so these stamps are years behind it or far
    // ahead. At the two extremes, taking a day away or adding one would overflow.
    for (const std::int64_t stamp : {std::int64_t{1}, std::int64_t{1'500'000'000}, INT64_MIN, INT64_MAX}) {
        DailyAllNight& nights = Daily()._DailyAllNight;
        // Set to 0 so that a refill would show: the stamp is put right, but no nights are given.
        nights.RemainTimes = 0;
        nights.nextDayStamp = stamp;
        nights.CheckPassDay();
        EXPECT_EQ(nights.nextDayStamp, kMarch9 + kDay + 1) << stamp;
        EXPECT_EQ(nights.RemainTimes, 0) << stamp;
    }
}

TEST_F(DailyTest, OnceTheClockIsAgreedEveryPartBeginsAnewAndSaysSo) {
    FirstRun("UTC0", kMarch9);
    DailyUserData& daily = Daily();
    EXPECT_TRUE(daily._DailyHall.hasShowWelcomeToday);
    // The stamp 1710028801 is kMarch9 + kDay + 1, so the day of these parts ends with March 9. The
    // other values show what a new day resets and what it keeps.
    ASSERT_TRUE(daily.FromJson(R"({
        "_DailyHall": {"nextDayStamp": 1710028801},
        "_DailyMission": {"_ExcuteMissions": {"old": {"ID": "old"}}, "nextDayStamp": 1710028801},
        "_DailyESportsMatch": {"TodayHasPlayTimes": 4, "nextDayStamp": 1710028801},
        "_DailySponsor": {"_PublicCDInfo": {"CurrentCD": 9}, "_SpecialSponsorNeedNormal": 2, "nextDayStamp": 1710028801},
        "_DailyAllNight": {"nextDayStamp": 1710028801},
        "_DailySpecialCustomer": {"nextCusComeTimestamp": 5, "todayAutoApearCount": 3,
                                  "dailySpCusInfo": {"li": {"ComeTimes": 1}}, "nextDayStamp": 1710028801},
        "_DailySubbranch": {"nextDayStamp": 1710028801}})"));
    struct Feature final : Object {
    } feature;
    std::vector<const BaseDailyUserDatas*> announced;
    int ladderResets = 0;
    const std::string drawn = GameDataManager::DailyMissionCfgs().DesList().front().id();
    MEventCentre::AddListener<OnDailyMissionResetArgs>(
        MEventType::OnDailyMissionReset, {&feature, [&](const auto& args) { announced.push_back(args.data); }});
    daily._DailyESportsMatch.onResetMOBALadder = {&feature, [&] { ++ladderResets; }};
    // The new day clears the missions before it draws, so drawn must be there afterwards and old
    // must not.
    DailyMissionUserDatas::OnDraw().Add(&feature,
                                        [&](DailyMissionUserDatas& today) { today._ExcuteMissions.Add(drawn, {}); });

    GetServerTime::Instance().Agree(kMarch9 + 2 * kDay);
    // Two days have passed by now, yet while the time is not known no part may begin a new day.
    GetServerTime::Instance().SetKnown(false);
    daily.CheckPassDay();
    EXPECT_TRUE(announced.empty());

    GetServerTime::Instance().SetKnown(true);
    daily.CheckPassDay();
    daily.CheckPassDay();
    EXPECT_EQ(announced, (std::vector<const BaseDailyUserDatas*>{
                             &daily._DailyHall, &daily._DailyMission, &daily._DailyESportsMatch, &daily._DailySponsor,
                             &daily._DailyAllNight, &daily._DailySpecialCustomer, &daily._DailySubbranch}));
    EXPECT_EQ(ladderResets, 1);

    Run(kMarch9 + 2 * kDay); // all of it was saved
    DailyUserData& saved = Daily();
    EXPECT_FALSE(saved._DailyHall.hasShowWelcomeToday);
    EXPECT_EQ(saved._DailyMission.FindMission("old"), nullptr);
    EXPECT_NE(saved._DailyMission.FindMission(drawn), nullptr);
    EXPECT_EQ(saved._DailyESportsMatch.TodayHasPlayTimes, 0);
    EXPECT_EQ(saved._DailyESportsMatch.MOBALadderRemainTimes,
              GameDataManager::MOBAGameSetting().ladderchallengetimesperday());
    EXPECT_EQ(saved._DailySponsor._FreeTimesRemain, GameDataManager::GameSetting().freesponsorperday());
    // These two values run on across midnight, while _FreeTimesRemain is filled up from the table.
    EXPECT_EQ(saved._DailySponsor._PublicCDInfo.CurrentCD, 9);
    EXPECT_EQ(saved._DailySponsor._SpecialSponsorNeedNormal, 2);
    EXPECT_EQ(saved._DailyAllNight.RemainTimes, GameDataManager::GameSetting().allnightperdaylimit());
    EXPECT_EQ(saved._DailySpecialCustomer.todayAutoApearCount, 0);
    EXPECT_EQ(saved._DailySpecialCustomer.dailySpCusInfo.size(), 0U);
    EXPECT_EQ(saved._DailySubbranch.freetimesRemain, GameDataManager::SubbranchSettingsCfgs().DesList()[0].FreeHire);
}

TEST_F(DailyTest, MissionsAndVisitorsThatCanNotBeAreGoneTheRestIsAsItWas) {
    FirstRun("UTC0", kMarch9 + kHour);
    const std::string known = GameDataManager::DailyMissionCfgs().DesList().front().id();
    Daily()._DailyMission._ExcuteMissions.Add("Gone_Mission", {"Gone_Mission", 3});
    // The key decides. One mission has a key that the table doesn't know, and it goes; the other
    // has a known key with a wrong ID, which is corrected from the key while its progress of 5
    // stays.
    Daily()._DailyMission._ExcuteMissions.Add(known, {"Gone_Mission", 5});
    Daily()._DailySpecialCustomer.nextCusComeTimestamp = kMarch9 + 20 * kDay; // nobody would come until then
    Daily().SaveData();
    // Still the same day, so what has changed is due to loading and not to a reset.
    Run(kMarch9 + 2 * kHour);
    EXPECT_EQ(Daily()._DailyMission.GetMissions(), std::vector{known});
    EXPECT_EQ(Daily()._DailyMission.FindMission(known)->ID, known);
    EXPECT_EQ(Daily()._DailyMission.FindMission(known)->ProgressValue, 5);
    EXPECT_EQ(Daily()._DailySpecialCustomer.nextCusComeTimestamp, 0);
}

TEST_F(DailyTest, AFileWithTheHallAloneKeepsItsDaysAndTheOtherPartsHaveTheirFirst) {
    FirstRun("UTC0", kMarch9);
    ASSERT_TRUE(Daily().FromJson(
        R"({"_DailyHall": {"loginDays": 12, "hasShowWelcomeToday": true, "nextDayStamp": 1710028801}})"));
    MEventCentre::AddListener<OnDailyMissionResetArgs>(
        MEventType::OnDailyMissionReset, {[](const auto&) { ADD_FAILURE() << "a first day is no new day"; }});
    // The hall's stamp has not passed yet, so its 12 days stay. The other parts have no stamp in
    // this text and get their first day, up to the next midnight, without an announcement.
    Daily().CheckPassDay();
    EXPECT_EQ(Daily()._DailyHall.loginDays, 12);
    EXPECT_EQ(Daily()._DailySubbranch.nextDayStamp, 1710028801);
    EXPECT_GT(Daily()._DailySubbranch.daytimesRemain, 0);
}

TEST_F(DailyTest, APartCanBeKeptAloneInThePreferences) {
    EXPECT_FALSE(DailySponsor::Load());
    DailySponsor sponsor;
    sponsor._PublicCDInfo.CurrentCD = 9;
    sponsor.nextDayStamp = kMarch9;
    sponsor.Save();
    EXPECT_NE(KeyValueTools::GetString("DailySponsor"), "");
    // Load gives an empty optional until something is saved, and value() would then throw and fail
    // the test.
    const DailySponsor loaded = DailySponsor::Load().value();
    EXPECT_EQ(loaded._PublicCDInfo.CurrentCD, 9);
    EXPECT_EQ(loaded.nextDayStamp, kMarch9);
}

} // namespace
} // namespace cafe
