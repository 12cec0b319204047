/*
 * Plays the daily missions and the achievements from progress to award, partly through the screen
 * and partly through the award operations behind it. Broadcast events and goods from the driver
 * raise the counts in the user data, and a claim then pays out into coins and members, which the
 * tests add up as wealth. Opening the game again between two claims shows whether a claim outlasts
 * a restart. The draw of a day's missions is also run by itself, on pools of different sizes.
 */
#include "GoalsWorld.h"

#include "config/tables/AchievementCfgs.h"
#include "config/tables/DailyMissionCfgs.h"
#include "core/KeyValueTools.h"
#include "core/events/HallEvents.h"
#include "cvgame/GameSetting.pb.h"
#include "guide/missions/AchievementUserData.h"
#include "guide/missions/DailyMissionDraw.h"
#include "guide/missions/MissionAwards.h"
#include "startup/daily/DailyUserData.h"
#include "ui/redpoint/RedPointManager.h"

#include <set>

namespace cafe {
namespace {

struct MissionsTest : GoalsWorld {
    static DailyMissionUserDatas& Today() { return Record<DailyUserData>()._DailyMission; }
    static bool HasDot(RedPointGroup group) { return RedPointManager::Instance().IsHaveRedPointByGroup(group); }

    // Whatever a new café's day may ask for.
    void DoEverything() const {
        // Goods go through the driver and the rest through broadcasts, since with the visitors off
        // no guest brings these events about.
        Do("goods goods_gold +2500");
        Do("goods goods_vip +5");
        Happen<OnReceivingCustomerArgs>(MEventType::OnReceivingCustomer, 20);
        Happen<OnPublicitySucArgs>(MEventType::OnPublicitySuc, 6);
        Happen(MEventType::EarnHallPlaceAwardGold, 1, EarnHallPlaceAwardGoldArgs(100));
    }
    // Where its button lies, whatever that shows.
    void TapFirstRow() const { Answer("tap 504 469"); }
    bool OffersAward() const { return Do("tree Pop_Mission").find("button_go") != std::string::npos; }
    std::int64_t Wealth() const { return Coins() + Count("goods_vip"); }
};

TEST_F(MissionsTest, EachAwardOfADayComesOnceAndTheLastOneCountsTheOthers) {
    const std::vector<std::string> ids = Today().GetMissions();
    ASSERT_EQ(ids.size(), 5U);
    // The first id is the mission that asks for all the others, so the single claims below begin
    // at index 1.
    ASSERT_TRUE(GameDataManager::DailyMissionCfgs().IsCompleteAllMission(ids[0]));
    EXPECT_FALSE(GetDailyMissionAwardOperation(ids[1]).ClaimAwards());
    DoEverything();
    EXPECT_TRUE(HasDot(RedPointGroup::MissionComplete));

    Do("tap Missions");
    Do("step 0.3");
    std::int64_t wealth = Wealth();
    TapFirstRow();
    EXPECT_GT(Wealth(), wealth);
    wealth = Wealth();
    // Neither a second tap nor a claim after a new start may pay again, so the wealth is compared
    // only after both.
    TapFirstRow();
    Open();
    EXPECT_FALSE(GetDailyMissionAwardOperation(ids[1]).ClaimAwards());
    EXPECT_EQ(Wealth(), wealth);

    // The mission for all is tried before each remaining claim: with one, two and three of the
    // four others claimed it refuses, and after the fourth it pays, once.
    for (std::size_t i = 2; i < ids.size(); ++i) {
        EXPECT_FALSE(GetDailyMissionAwardOperation(ids[0]).ClaimAwards());
        EXPECT_TRUE(GetDailyMissionAwardOperation(ids[i]).ClaimAwards());
    }
    EXPECT_TRUE(GetDailyMissionAwardOperation(ids[0]).ClaimAwards());
    EXPECT_FALSE(GetDailyMissionAwardOperation(ids[0]).ClaimAwards());
    Do("tap Missions");
    Do("step 0.3");
    EXPECT_NE(Do("tree Pop_Mission").find("\"4/4\""), std::string::npos) << "its own award isn't seen to count";
}

TEST_F(MissionsTest, AtMidnightTheOpenPopBeginsAnewAndYesterdaysAwardsAreGone) {
    DoEverything();
    Do("tap Missions");
    // The clock jumps by a whole day while the pop stays open, so the rows have to be replaced
    // under the player's eyes.
    Do("clock +86400");
    Do("step 3");
    const std::int64_t wealth = Wealth();
    TapFirstRow();
    EXPECT_EQ(Wealth(), wealth);
    EXPECT_FALSE(OffersAward());
    EXPECT_FALSE(HasDot(RedPointGroup::MissionComplete));

    DoEverything();
    for (const auto& [id, mission] : Today()._ExcuteMissions) {
        const std::int64_t target = GameDataManager::DailyMissionCfgs().FindConfig(id)->actionvalue();
        // One round brings a mission to its target. If the new day left an event counted twice, a
        // mission that just reaches its target would stand at double.
        EXPECT_LT(mission.ProgressValue, 2 * target) << id << " is counted once";
        EXPECT_NE(Do("tree Pop_Mission").find(Format("\"{}/{}\"", mission.ProgressValue, target)), std::string::npos)
            << id << " shows its count, also beyond the target";
    }
    EXPECT_TRUE(OffersAward());
}

TEST_F(MissionsTest, TheDrawTakesOnlyWhatCanBeDoneAndGivesNoChipsBeforeTheComputersOpen) {
    const int computersOpen = GameDataManager::GameSetting().unlockhardwareneedvip();
    // The numbers have to rise, because HaveMembers never takes members away. The limit for
    // computers is met from both sides.
    for (const int members : {0, computersOpen - 1, computersOpen, 159, 160, 2000, 15000}) {
        SCOPED_TRACE(members);
        HaveMembers(members);
        const DailyMissionDraw::Pool pool = DailyMissionDraw::GetUnlockMissionsPool();
        for (const DailyMissionCfg* const mission : pool) {
            // The text of the whole config is searched, so chips are found in whichever of its
            // fields they stand.
            const bool needsComputers = mission->actiontype() == "PlayHardwareGame" ||
                                        mission->DebugString().find("goods_chip") != std::string::npos;
            EXPECT_TRUE(!needsComputers || members >= computersOpen) << mission->id();
        }
        DailyMissionUserDatas day;
        DailyMissionDraw::Draw(pool, day);
        const std::vector<std::string> ids = day.GetMissions();
        // The mission for all states how many others it needs: if that is 4, five different ids
        // are expected. A mission drawn twice would make the set smaller.
        EXPECT_EQ(std::ssize(std::set(ids.begin(), ids.end())),
                  GameDataManager::DailyMissionCfgs().FindConfig(ids.at(0))->actionvalue() + 1);
    }

    const auto& table = GameDataManager::DailyMissionCfgs();
    DailyMissionUserDatas poor, empty;
    // With all_1 set aside one mission is left where 4 are wanted. The draw logs this and still
    // gives what it has, the mission for all in front; without such a mission it gives nothing.
    DailyMissionDraw::Draw({table.FindConfig("gold_1"), table.FindConfig("all_1")}, poor);
    EXPECT_TRUE(Logged("任务池中的数量 1 不满足 4 的数量"));
    EXPECT_EQ(poor.GetMissions(), (std::vector<std::string>{"all_1", "gold_1"}));
    DailyMissionDraw::Draw({table.FindConfig("gold_1")}, empty);
    EXPECT_TRUE(Logged("没能正确查找到"));
    EXPECT_TRUE(empty.GetMissions().empty());
}

TEST_F(MissionsTest, AnAchievementStopsAtItsTargetAndIsClaimedOnce) {
    // The gold comes in five parts, 15000 in all. The fourth takes the count from 9000 to 12000,
    // where gold_1 stops at 10000, while gold_2 goes on to 15000 and can't be claimed yet.
    for (int i = 0; i < 5; ++i) {
        Do("goods goods_gold +3000");
    }
    Open();
    EXPECT_EQ(Record<AchievementUserData>().Find("gold_1")->ProgressValue, 10000);
    EXPECT_EQ(Record<AchievementUserData>().Find("gold_2")->ProgressValue, 15000);
    EXPECT_FALSE(GetAchievementAwardsOperation("gold_2").ClaimAwards());
    EXPECT_TRUE(HasDot(RedPointGroup::AchieveComplete));

    for (const char* const line : {"tap Missions", "step 0.3", "tap Tag_2", "tap Row/Claim"}) {
        Do(line);
    }
    EXPECT_FALSE(HasDot(RedPointGroup::AchieveComplete));
    Open();
    EXPECT_FALSE(GetAchievementAwardsOperation("gold_1").ClaimAwards());
    EXPECT_EQ(Count("goods_vip"), 5);

    // What the file lacks comes from the preferences.
    AchievementUserModelArgs{"coffee_1", 42}.Save();
    Record<AchievementUserData>()._AchievementDatasD.erase("coffee_1");
    EXPECT_EQ(Record<AchievementUserData>().Find("coffee_1")->ProgressValue, 42);

    // The cast writes into the loaded table itself, so the new target holds for whoever reads
    // gold_3 afterwards.
    auto& target = *const_cast<AchievementCfg*>(GameDataManager::AchievementCfgs().FindConfig("gold_3"));
    // This is more than 32 bits can hold, and it must not pass for a target that has been reached.
    target.set_actionvalue("5000000000");
    EXPECT_FALSE(Record<AchievementUserData>().Find("gold_3")->CheckProgress());
    // A target that is no number is never reached, and the log says so.
    target.set_actionvalue("lots");
    EXPECT_FALSE(Record<AchievementUserData>().Find("gold_3")->CheckProgress());
    EXPECT_TRUE(Logged("has no target"));
}

} // namespace
} // namespace cafe
