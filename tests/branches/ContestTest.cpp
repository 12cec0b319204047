/*
 * Tests contests between managers on two levels. The ContestRules tests give made-up strengths to
 * PKCourse, which decides single rounds and when a contest is over, and need no running game. The
 * ContestTest tests play through the views: a contest is brought about, started and greeted, then
 * a team is chosen, sent to its places and left to play by itself. What they compare is mainly the
 * lasting outcome: stamina, the states of the rivals, the managers and the cards that wait. The
 * last one compares only the models from which a contest is drawn up.
 */
#include "../GameWorld.h"

#include "branches/Subbranch.h"
#include "branches/contest/DebrisChallenge.h"
#include "branches/contest/PKCourse.h"
#include "branches/contest/SubbranchPKViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/DebrisPool.h"
#include "config/tables/CustomerCfgs.h"
#include "engine/base/Random.h"
#include "startup/GameDataManager.h"

#include <optional>
#include <set>

namespace cafe {
namespace {

constexpr auto kBusiness = PKEventType::PKEventBusiness;
constexpr auto kNegotiation = PKEventType::PKEventNegotiation;
constexpr auto kManagement = PKEventType::PKEventManage;
constexpr auto kUnknown = PKEventType::PKEventUnknown;

PKShopMemberInfo Manager(int business, int negotiation, int management) {
    PKShopMemberInfo manager;
    manager.Business = business;
    manager.Negotiate = negotiation;
    manager.Management = management;
    return manager;
}

TEST(ContestRules, TheStrengthInQuestionDecidesARound) {
    const PKShopMemberInfo ours = Manager(5, 8, 3), theirs = Manager(5, 7, 4);
    struct Case {
        PKEventType kind;
        int ours, theirs;
        bool isWon;
    };
    // A round compares the same strength on both sides. Ours has to be greater: 5 against 5 is
    // lost.
    for (const Case& each : {Case{kBusiness, 5, 5, false}, {kNegotiation, 8, 7, true}, {kManagement, 3, 4, false}}) {
        const RoundResult round = PKCourse::EventResult(each.kind, ours, theirs);
        EXPECT_EQ(round.type, each.kind);
        EXPECT_EQ(round.userScore, each.ours);
        EXPECT_EQ(round.enemyScore, each.theirs);
        EXPECT_EQ(round.ret, each.isWon);
    }
    engine::Random chance(1);
    std::set<PKEventType> drawn;
    // An unknown round draws its kind and names it in the result, so the score is compared with
    // the strength of that kind. Within 100 draws all three must have come up.
    for (int i = 0; i < 100; ++i) {
        const RoundResult round = PKCourse::EventResult(kUnknown, ours, theirs);
        EXPECT_EQ(round.userScore, ours.Strength(round.type));
        drawn.insert(round.type);
    }
    EXPECT_EQ(drawn, (std::set{kBusiness, kNegotiation, kManagement}));
}

TEST(ContestRules, ItEndsWhenOneSideCantBeCaughtUp) {
    struct Case {
        int rounds;
        std::string course;      // w: won
        std::string matchPoints; // before each round: !
        bool isWon;
    };
    // A contest is over early once a side has won more than half of its rounds, and a match point
    // is a round that could bring this about. Of four rounds it takes three: after "ww" the third
    // round could decide, and after "wwl" the fourth, which gives "..!!". At 1 to 1 the third
    // round can't decide yet, so "wlww" has a single mark. A draw after the last round, as in
    // "wl", counts as lost.
    for (const Case& each : {Case{1, "w", "!", true},
                             {1, "l", "!", false},
                             {2, "wl", ".!", false},
                             {3, "ww", ".!", true},
                             {3, "wll", ".!!", false},
                             {4, "wwll", "..!!", false},
                             {4, "wlww", "...!", true},
                             {5, "lwww", "...!", true}}) {
        SCOPED_TRACE(each.course);
        PKCourse course(std::vector(static_cast<std::size_t>(each.rounds), kBusiness));
        std::string matchPoints;
        for (const char round : each.course) {
            ASSERT_FALSE(course.IsOver());
            // Has to be asked before the round is played, as it is about the round to come.
            matchPoints += course.IsMatchPoint() ? '!' : '.';
            // All rounds are about business, so the other strengths can stay 0. 2 against 1 wins,
            // and 1 against 1 loses because a tie does.
            course.Play(Manager(round == 'w' ? 2 : 1, 0, 0), Manager(1, 0, 0));
        }
        EXPECT_TRUE(course.IsOver());
        EXPECT_EQ(course.IsWin(), each.isWon);
        EXPECT_EQ(matchPoints, each.matchPoints);
    }
}

// On the map of the cities, with the managers that `cause` brings for a contest.
struct ContestTest : GameWorld {
    ContestTest() {
        Do("enter branches");
        // Takes out what was reported on the way in, so that a test that asks for events gets its
        // own.
        AnalyticsLog::Take();
    }

    static int Stamina() { return static_cast<int>(Subbranch::User().hp.current); }
    static SubbranchUserData_City& City() { return *Subbranch::GetCityUserData(0); }
    static bool IsOn() { return SubbranchPKViewController::Instance().IsPlaying(); }

    // Managers of that level, if one is given.
    void Meet(const std::string& contest, std::optional<int> level = std::nullopt) const {
        // This brings the managers too, so their levels can only be set after it, and they are set
        // before the contest starts.
        Do("cause " + contest);
        for (SubbranchShopManagerUserDataArgs& manager : SubbranchShopManagerUtility::User().mgrs) {
            manager.level = level.value_or(manager.level);
        }
        Do("await SubbranchEnemyStoreChallengeView");
        Do("step 0.5");
        Do("tap Inner/Start");
        Greet();
    }
    // Separate from Meet because a second try and a gathering get here without the challenge
    // window. The cards are tapped only after the greeting, which the 5.2 seconds wait for.
    void Greet() const {
        Do("await SubbranchPKView");
        Do("step 5.2");
    }
    void ChooseTeam() const {
        for (const SubbranchShopManagerUserDataArgs& manager : SubbranchShopManagerUtility::User().mgrs) {
            // The result is ignored: a card that can't be tapped is passed over.
            Tap("Card_" + manager.id);
        }
    }
    // The team goes to its places, and all rounds play by themselves.
    void PlayOut() const {
        // A team must have been chosen. Without one, Ready doesn't lead to the controls, and there
        // is no Auto to tap.
        Do("tap Ready");
        Do("step 3");
        Do("tap Controls/Auto");
        Do("step 30");
    }
};

TEST_F(ContestTest, AWinBringsPrizesAndTheStoreMayBeBought) {
    const int stamina = Stamina();
    const std::int64_t reputation = std::stoll(Do("goods goods_reputation"));
    Meet("contest_ChengDu_1");
    EXPECT_EQ(Stamina(), stamina - 1);
    Do("tap Ready");
    Do("step 3");
    EXPECT_FALSE(Has("Controls")) << "nobody has been chosen";
    ChooseTeam();
    PlayOut();
    Do("tap WonButtons/Done");
    Do("step 1");
    EXPECT_FALSE(IsOn());
    EXPECT_EQ(City().beatEnemys.size(), 1U);
    // Beating a rival doesn't make his store the player's: it has yet to be bought.
    EXPECT_EQ(City().beatEnemys.at(0).State, EnemyStoreState::NeedBuy);
    EXPECT_EQ(std::stoll(Do("goods goods_reputation")), reputation + 10);
    const std::string told = Do("events");
    EXPECT_NE(told.find("ChengDu_contest_ChengDu_1"), std::string::npos);
    EXPECT_NE(told.find("胜"), std::string::npos);
}

TEST_F(ContestTest, AnotherTryCostsStaminaAgain) {
    const int stamina = Stamina();
    Meet("contest_ChengDu_14", 1); // for 2 points, and beginners can only lose
    ChooseTeam();
    PlayOut();
    Do("tap LostButtons/Again");
    Greet();
    EXPECT_TRUE(IsOn());
    // Two contests at 2 points each. The second is paid for when it starts, not when it ends.
    EXPECT_EQ(Stamina(), stamina - 4);

    ChooseTeam();
    PlayOut();
    // One point is less than the 2 that another try costs. The player is offered more stamina
    // instead, the contest closes, and the last point stays.
    Subbranch::User().hp.current = 1;
    Do("tap LostButtons/Again");
    Do("await SubbranchAddPKHPView");
    EXPECT_FALSE(IsOn());
    EXPECT_EQ(Stamina(), 1);
    // Those before the fourteenth are on the list, and a lost contest adds no entry for him.
    EXPECT_EQ(City().beatEnemys.size(), 13U) << "he isn't beaten";
}

// The player closes the game at once, or after he has seen how it went.
TEST_F(ContestTest, AContestCountsFromTheMomentThatDecidesIt) {
    const auto meetGathering = [this] {
        // This contest is only caused for its manager and is closed without being played. The
        // gathering is then started directly, with one guest.
        Do("cause contest_ChengDu_1"); // brings somebody who can win
        Do("step 1");
        Do("tap PopClose");
        Do("step 1");
        DebrisChallenge::Instance().Start(0, {GameDataManager::CustomerCfgs().FindConfig("cus_1010")});
        Greet();
    };
    const struct {
        const char* name;
        std::function<void()> begin;
        double untilDecided; // seconds
        std::function<void()> leave;
        // These numbers must come out the same whether the player watches to the end or closes the
        // game. After 1.2 seconds with Auto the contest is decided but not yet shown to its end,
        // so a result that was stored only on leaving would be lost in the second run.
        const char* after; // stamina spent, rivals beaten, managers, cards that wait
    } cases[] = {
        {"a new manager comes", [this] { Meet("contest_ChengDu_2"); }, 1.2, [this] { Do("tap WonButtons/Done"); },
         "1 1 2 0"},
        {"lost", [this] { Meet("contest_ChengDu_14", 1); }, 30, [this] { Do("tap LostButtons/Leave"); }, "2 0 3 0"},
        {"contracts to choose from", meetGathering, 1.2, [] {}, "2 0 1 3"},
    };
    for (const auto& each : cases) {
        for (const bool seesAll : {true, false}) {
            SCOPED_TRACE(Format("{}, {}", each.name, seesAll ? "sees all" : "closes the game"));
            Close();
            // The game is closed before the folder changes, and TestFolder makes another one at
            // each call, so no run finds the save of the one before.
            options.saves = TestFolder("contest");
            Start();
            Do("enter branches");
            const int stamina = Stamina();
            each.begin();
            ChooseTeam();
            Do("tap Ready");
            Do("step 3");
            Do("tap Controls/Auto");
            Do(Format("step {}", seesAll ? 30 : each.untilDecided));
            if (seesAll) {
                each.leave();
                Do("step 3");
            }
            // Starts again without any further saving by the test, so everything compared below
            // has been read back from the save.
            Start();
            Do("enter");
            // Counts states rather than entries, because the list also holds the rivals before the
            // one who was met: against the fourteenth it is filled, and still nobody counts as
            // beaten.
            const auto beaten = std::ranges::count(City().beatEnemys, EnemyStoreState::NeedBuy,
                                                   &SubbranchUserData_City_EnemyStore::State);
            EXPECT_EQ(Format("{} {} {} {}", stamina - Stamina(), beaten,
                             SubbranchShopManagerUtility::User().mgrs.size(), DebrisPool::GetWaiting().size()),
                      each.after);
        }
    }
}

TEST_F(ContestTest, OnceItGoesByItselfItTakesTheTeamFromTheLeft) {
    Meet("contest_ChengDu_3");
    ChooseTeam();
    Do("tap Ready");
    Do("step 3");
    // Picks the fourth place by hand right before Auto. That choice must not count any more: after
    // 1.5 seconds Place_2 is gone and Place_4 is still there.
    Do("tap Place_4");
    Do("tap Controls/Auto");
    Do("step 1.5");
    EXPECT_FALSE(Has("Place_2"));
    EXPECT_TRUE(Has("Place_4"));
}

// Stores are known by their place in the list, so those before it must be there.
TEST_F(ContestTest, ARivalWhoWasReachedTooEarlyKeepsHisPlace) {
    Meet("contest_ChengDu_2");
    // The second rival belongs at index 1, and this takes away the entry before his. The win has
    // to fill index 0 with a locked store first, or his own state would land in the first one's
    // place.
    City().beatEnemys.clear();
    ChooseTeam();
    Do("tap Ready");
    Do("step 3");
    Do("tap Controls/Auto");
    // The game reports the gap as an error, which would fail the test if it weren't claimed here.
    ExpectError("但前一编号的分店尚未被击败");
    Answer("step 5");
    ASSERT_EQ(City().beatEnemys.size(), 2U);
    EXPECT_EQ(City().beatEnemys.at(0).State, EnemyStoreState::Lock);
    EXPECT_EQ(City().beatEnemys.at(1).State, EnemyStoreState::NeedBuy);
}

// As strong as the last rival that was bought, give or take what the city's table says, and never without any strength.
TEST_F(ContestTest, GuestsStandInAtAGathering) {
    const std::vector looks(5, GameDataManager::CustomerCfgs().FindConfig("cus_1010"));
    const PkDebrisCfgs& place = Subbranch::GetCityConfig(0)->PkDebrisCfgs.front();
    // The table's numbers are one higher than the change they allow: 1 means no change, and 3
    // would mean 2 more.
    const int low = std::stoi(place.RandomValue.at(0)) - 1, high = std::stoi(place.RandomValue.at(1)) - 1;
    for (const int lastBought : {0, 2}) {
        // Buys the stores from 0 up to this one, so that the rival at this index is the last
        // bought and the gathering is measured by him.
        City().beatEnemys.assign(static_cast<std::size_t>(lastBought) + 1, {EnemyStoreState::Buy, "", true});
        const SubbranchPKViewModel rival = SubbranchPKViewModel::AgainstRival(0, lastBought);
        const SubbranchPKViewModel gathering = SubbranchPKViewModel::ForDebris(0, looks);
        EXPECT_EQ(gathering.branchPkCfg.ID, rival.branchPkCfg.ID);
        EXPECT_EQ(gathering.enemyShopMemberList.at(0).prefabName, looks[0]->itemprefab());
        for (const PKEventType kind : {kBusiness, kNegotiation, kManagement}) {
            const int strength = rival.enemyShopMemberList.at(0).Strength(kind);
            // The bounds stop at 1 as the strengths do: a rival with 1 and a change of -1 gives 1,
            // not 0.
            EXPECT_GE(gathering.enemyShopMemberList.at(0).Strength(kind), std::max(1, strength + low));
            EXPECT_LE(gathering.enemyShopMemberList.at(0).Strength(kind), std::max(1, strength + high));
        }
    }
}

} // namespace
} // namespace cafe
