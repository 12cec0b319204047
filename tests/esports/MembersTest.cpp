/*
 * Raises members of the team and checks price, needs, rank and waiting time, by calling the
 * purchase operation and through the member page. The cost is read from the row of the level he
 * leaves, while the needs and the wait come from the row he reaches. The last tests change what
 * the team is loaded from: an old save with fewer members and values too high, and tables that
 * hold only two of them. The loaded team has to follow the table and still keep what the save
 * knows.
 */
#include "../goods/GoodsWorld.h"
#include "ClubWorld.h"

#include "api/Club.h"
#include "esports/members/ESportsMemberLevelUpPurchaseOperation.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {
namespace {

struct MembersTest : ClubWorld {
    // Level, rank, and what is left of experience and coins.
    std::string State() const {
        return Format("{} {}, {} {}", Member(0).Level, engine::EnumName(Member(0).GetRank()), Count("goods_exp"),
                      Count("goods_gold"));
    }
    // Seconds until the first member's last rise is complete, and 0 if he isn't waiting.
    static int Wait() { return UserDataCDExtendMethod::GetCDTimeRemain(&Member(0).LevelUpInfo); }
};

TEST_F(MembersTest, ALevelCostsWhatTheLeftRowSaysAndNeedsWhatTheReachedOneSays) {
    // Level 1 costs 15 experience: 20 leave 5, and 14 are refused. Level 5 costs 180 and 20000
    // coins, so 20001 leave 1, and it also needs a won series. From level 7 he needs a better
    // state of the team's area than TeamMemberArea_1, though experience is enough.
    const struct {
        const char* name;
        int level;
        std::int64_t experience, coins;
        const char *won, *seats; // a series, and the state of the team's area
        const char* after;
        int wait; // of the reached row
    } cases[] = {
        {"the first", 1, 20, 0, "", "TeamMemberArea_1", "2 TheHeroicBronze, 5 0", 5},
        {"one experience short", 1, 14, 0, "", "TeamMemberArea_1", "1 TheHeroicBronze, 14 0", 0},
        {"a new rank", 5, 180, 20001, "match_1001", "TeamMemberArea_1", "6 UnyieldingSilver, 0 1", 60},
        {"a coin short of it", 5, 180, 19999, "match_1001", "TeamMemberArea_1", "5 TheHeroicBronze, 180 19999", 0},
        {"a trophy short of it", 5, 180, 20001, "", "TeamMemberArea_1", "5 TheHeroicBronze, 180 20001", 0},
        {"a seat too simple", 7, 330, 0, "match_1001", "TeamMemberArea_1", "7 TheHeroicBronze, 330 0", 0},
        {"a good seat", 7, 330, 0, "match_1001", "TeamMemberArea_3", "8 TheHeroicBronze, 0 0", 180},
        {"the top", 35, 99999, 99999, "match_1006", "TeamMemberArea_3", "35 TheHeroicBronze, 99999 99999", 0},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        Member(0).Level = each.level;
        Member(0).SetRank(TeamMemberRankEnum::TheHeroicBronze);
        // Wait would otherwise still show the time of an earlier case where a refusal expects 0.
        Member(0).LevelUpInfo = {};
        Build(Area::TeamMemberArea, each.seats);
        // The case that lacks a trophy comes after two that have won one.
        Record<ESportsMatchUserData>()._MatchHistoryDic.clear();
        if (*each.won != '\0') {
            Do(Format("cause won_{}", each.won));
        }
        Have("goods_exp", each.experience);
        Have("goods_gold", each.coins);
        const std::string before = State();

        // Both are made before the first buys, so the second still comes from the old level.
        ESportsMemberLevelUpPurchaseOperation first(Member(0).ID), second(Member(0).ID);
        EXPECT_EQ(first.Purchase(), before != each.after);
        EXPECT_EQ(State(), each.after);
        EXPECT_EQ(Wait(), each.wait);
        // Each case starts in bronze, so the ranks differ only where silver was reached.
        EXPECT_EQ(first.newRank != first.prevRank, State().find("Silver") != std::string::npos);
        // A reached row with a wait marks the cases that succeed; after a refusal there is no
        // second press to check.
        if (each.wait > 0) {
            EXPECT_FALSE(second.SetClaimGoods()) << "a second press";
            EXPECT_EQ(State(), each.after);
        }
    }
}

TEST_F(MembersTest, NobodyRisesWhileTheTimeIsUnknown) {
    Have("goods_exp", 100);
    // 100 experience would be plenty for level 1. The same purchase succeeds once the clock is
    // back, so the unknown time was the only obstacle.
    Do("clock off");
    EXPECT_FALSE(ESportsMemberLevelUpPurchaseOperation(Member(0).ID).Purchase());
    Do("clock on");
    EXPECT_TRUE(ESportsMemberLevelUpPurchaseOperation(Member(0).ID).Purchase());
}

// The film makes up for experience, and for nothing else.
TEST_F(MembersTest, AFilmTakesTheExperienceThatIsThere) {
    Do("advert watch");
    api::Club::Get().OpenMemberPage();
    Do("step 1");
    Do("tap First");
    const struct {
        int level;
        std::int64_t experience, coins;
        bool isOffered;
    } cases[] = {{2, 27, 0, false}, {2, 35, 0, false}, {5, 179, 19999, false}, {2, 28, 0, true}};
    // Level 2 costs 35 experience, and 80 % of that is 28: 27 are too few and 35 need no film. At
    // level 5 one experience is missing, but so is a coin, which the film doesn't replace. The
    // case that succeeds stands last, since it changes the level.
    for (const auto& each : cases) {
        Member(0).Level = each.level;
        Have("goods_gold", each.coins);
        Have("goods_exp", each.experience);
        // The page is already open and needs time to show the changed level and goods.
        Do("step 0.5");
        EXPECT_EQ(Tap("NotMax/Film"), each.isOffered) << each.experience;
    }
    Do("await \"升级成功\"");
    EXPECT_EQ(State(), "3 TheHeroicBronze, 0 0");
}

TEST_F(MembersTest, OthersHearOfTheTeam) {
    const std::string& id = Member(1).ID;
    const auto hasRank = [&](const char* rank) {
        // The condition holds for the named rank itself and for those above it, so silver meets
        // silver but not gold.
        return ConditionHelper::IsMeetCondition(DefaultConditioin("needESportsRankEGreaterThan", {id, rank}));
    };
    EXPECT_EQ(api::Club::Get().LongestLevelUpCD(), 0);
    Member(1).Level = 4;
    Member(1).SetRank(TeamMemberRankEnum::UnyieldingSilver);
    Have("goods_exp", 1000);
    ASSERT_TRUE(ESportsMemberLevelUpPurchaseOperation(id).Purchase());
    EXPECT_EQ(api::Club::Get().MemberLevel(id), 5);
    EXPECT_TRUE(hasRank("UnyieldingSilver"));
    EXPECT_FALSE(hasRank("TheGloryOfTheGold"));
    // The wait of level 5, the row just reached. Nobody else is waiting, so it is the longest.
    EXPECT_EQ(api::Club::Get().LongestLevelUpCD(), 30);
    EXPECT_EQ(api::Club::Get().MemberLevel("nobody"), std::nullopt);
}

// From a time when the team was smaller and rose higher.
TEST_F(MembersTest, AnOldSaveKeepsItsTeam) {
    Close();
    // The game is closed first and reads this text when it is entered again. Level 99 lies above
    // the top and comes down to 35, rank 30 is read as gold, and the three who are missing join at
    // level 1.
    Write("TeamMemberUserData", R"({"_AllTeamMembers": [
        {"ID": "esports_teamMember_1003", "Level": 99, "Rank": 70},
        {"ID": "esports_teamMember_1001", "Level": 12, "Rank": 30, "LevelUpInfo": {"CompleteTimestamp": 5, "CDRecoverCycle": 5}}]})");
    ASSERT_EQ(Enter(), "");
    EXPECT_EQ(Record<TeamMemberUserData>()._AllTeamMembers.size(), 5U);
    EXPECT_EQ(api::Club::Get().MemberLevel("esports_teamMember_1003"), 35);
    EXPECT_EQ(api::Club::Get().MemberRank("esports_teamMember_1001"), TeamMemberRankEnum::TheGloryOfTheGold);
    EXPECT_EQ(api::Club::Get().MemberLevel("esports_teamMember_1005"), 1);
}

// A table that lacks some of the five.
struct SmallTeamTest : GoodsWorld {
    // Starts the game with these two in the table, and answers who plays.
    std::string With(const std::string& one, const std::string& other) {
        // Serves to build the IDs for the table and to cut them down to their numbers in the
        // answer.
        const std::string id = "esports_teamMember_";
        Table<PB_TeamMemberCfgs>("teamMemberCfgs { ID: '" + id + one + "' } teamMemberCfgs { ID: '" + id + other +
                                 "' }");
        NextRun();
        auto& record = GameDataManager::Record<TeamMemberUserData>();
        // Keeps this team for the next call, which then meets it with another table.
        record.SaveData();
        std::string team;
        for (const TeamMemberUserDataArgs& member : record._AllTeamMembers) {
            team += member.ID.substr(id.size()) + " ";
        }
        return team;
    }
};

TEST_F(SmallTeamTest, OnlyWhoIsInTheTablePlays) {
    EXPECT_EQ(With("1001", "1004"), "1001 1004 ") << "a new player";
    // 1004 is in both tables and moves to the front when 1001 goes; the new 1002 is added behind.
    EXPECT_EQ(With("1002", "1004"), "1004 1002 ") << "one has gone, another comes";
}

} // namespace
} // namespace cafe
