/*
 * Plays matches on the map and watches the ten members: the towers along each lane, five minutes
 * of walking and fighting, the storm on a base at the end, and the change to a new match.
 * OpenMatch() starts a match with text commands, and "step" commands then move time on. Places and
 * animator states are read from the scene, and members are looked up anew after a restart, which
 * replaces them. A test that opens several matches closes each view and lets time pass before the
 * next.
 */
#include "MatchWorld.h"

#include "characters/walkers/NavAvoidHelper.h"
#include "core/events/ClubEvents.h"
#include "engine/scene/Scene.h"
#include "moba/map/MOBALittleMapView.h"

#include <set>

// What ten members do on the map of a match.
namespace cafe {
namespace {

using engine::Animator;
using Agents = std::vector<MOBATeamMemberAgent*>;

struct BattlefieldTest : MatchWorld {
    static MOBALittleMapView* View() { return engine::Scene::Get().Root().GetBelow<MOBALittleMapView>(); }
    static Agents Members() { return engine::Scene::Get().Root().GetAllBelow<MOBATeamMemberAgent>(true); }
    static Vec2 PlaceOf(const GameBase& thing) { return thing.GetNode().WorldPosition(); }
    // Returns void because ASSERT_EQ leaves the function by a plain return.
    void OpenMatch() const {
        Do("cause match_1001");
        Do("step 3");
        ASSERT_EQ(Members().size(), 10);
    }
};

TEST_F(BattlefieldTest, EachLaneLeadsAlongItsOwnTowers) {
    OpenMatch();
    using Lane = MOBATMemberLocationTypeEnum;
    // Towers are listed in walking order. The jungle has no lane of its own and goes by the second
    // towers, passing the middle one twice.
    const std::map<Lane, std::vector<std::string>> lanes{
        {Lane::Top, {"Tower_Top_1", "Tower_Top_3"}},
        {Lane::Middle, {"Tower_Middle_1", "Tower_Middle_3"}},
        {Lane::Bottom, {"Tower_Bottom_1", "Tower_Bottom_3"}},
        {Lane::Jungle, {"Tower_Middle_2", "Tower_Bottom_2", "Tower_Middle_2", "Tower_Top_2"}},
    };
    const MOBAGameMap& map = *View()->GetMap();
    for (const MOBATeamColorEnum team : {MOBATeamColorEnum::Blue, MOBATeamColorEnum::Red}) {
        for (const auto& [lane, towers] : lanes) {
            std::vector<std::string> walked;
            for (const Ref<MOBATower>& tower : GetLineOfAttack(map, lane, team)) {
                EXPECT_EQ(tower->GetNode().Parent()->Name(), engine::EnumName(team));
                // GetLineOfAttack hands out the towers in reverse, so each goes to the front:
                // Tower_Top_3 and then Tower_Top_1 become 1, 3.
                walked.insert(walked.begin(), tower->GetNode().Name());
            }
            EXPECT_EQ(walked, towers);
        }
    }
    EXPECT_TRUE(GetLineOfAttack(map, Lane::Top, MOBATeamColorEnum::Nil).empty());
    // The target of one team is the same place on the other team's side.
    EXPECT_EQ(map.FindTarget(MOBATeamColorEnum::Blue, ESportsMobaMapPos::MainCity),
              map.Find(MOBATeamColorEnum::Red, ESportsMobaMapPos::MainCity));
}

// Five minutes, while the player thinks about his first choice.
TEST_F(BattlefieldTest, EverybodyWalksFightsAndComesBackAllMatchLong) {
    OpenMatch();
    struct Life {
        std::string state;
        int walks = 0, fights = 0;
        Vec2 place;
        int still = 0; // steps in one place
    };
    std::map<MOBATeamMemberAgent*, Life> lives;
    const Rect map = View()->GetNode().WorldRect();
    // 1200 steps of 0.25 seconds make the five minutes.
    for (int i = 0; i < 1200; ++i) {
        Do("step 0.25");
        for (MOBATeamMemberAgent* const member : Members()) {
            // The first look at a member creates an empty Life, so its first state already counts
            // as a change.
            Life& life = lives[member];
            const std::string& state = member->GetNode().Get<Animator>()->StateName();
            // Only changes are counted, so a fight that lasts many steps is one fight.
            if (life.state != state) {
                life.walks += state == "Move" ? 1 : 0;
                life.fights += state == "Battle" ? 1 : 0;
                life.state = state;
            }
            life.still = PlaceOf(*member) == life.place ? life.still + 1 : 0;
            life.place = PlaceOf(*member);
            // Twelve steps in one place are three seconds, and the twelfth fails. This holds for
            // fights too, so members must keep moving in every state.
            ASSERT_LT(life.still, 12) << member->GetNode().Path() << " in " << state;
            ASSERT_TRUE(map.Contains(life.place));
        }
    }
    // Lives are kept by member, so exactly ten also means that nobody was replaced during the
    // match.
    EXPECT_EQ(lives.size(), 10);
    for (const auto& [member, life] : lives) {
        EXPECT_GT(life.walks, 12);
        // A walk ends in a fight, except perhaps the last one, which may still be going on when
        // time is up.
        EXPECT_GE(life.fights, life.walks - 1);
    }
}

TEST_F(BattlefieldTest, WhoLeadsAtTheEndStormsTheOthersBase) {
    struct Case {
        float blue, red;
        MOBATeamColorEnum fallen;
    };
    // The last case is a tie, 99 to 99, and there Red's base falls just as if Blue had led.
    for (const Case& end : {Case{99, 40, MOBATeamColorEnum::Red}, Case{40, 99, MOBATeamColorEnum::Blue},
                            Case{99, 99, MOBATeamColorEnum::Red}}) {
        OpenMatch();
        Do("step 9");
        View()->UpdateGameState(ESportsMatchGameStateEnum::GameRunning);
        EXPECT_NE(Members().front()->GetNode().Get<Animator>()->StateName(), "End");
        // Progress has to be set before GameOver, since that change of state sends the members to
        // the losing base.
        Match().model.blueProgress.SetValue(end.blue);
        Match().model.redProgress.SetValue(end.red);
        View()->UpdateGameState(ESportsMatchGameStateEnum::GameOver);
        Do("step 6");
        const MOBATower& base = *View()->GetMap()->Find(end.fallen, ESportsMobaMapPos::MainCity);
        for (const MOBATeamMemberAgent* const member : Members()) {
            EXPECT_LT((PlaceOf(*member) - PlaceOf(base)).Length(), 0.9F);
        }
        EXPECT_FALSE(base.GetNode().FindDeep("Crystal")->IsActive());
        Match().CloseView();
        Do("step 3");
    }
}

TEST_F(BattlefieldTest, ANewMatchHasNewMembersAndAClosedOneLeavesNothing) {
    OpenMatch();
    const Agents before = Members();
    // Members are told apart by node number and not by address, because a new member may get the
    // memory of an old one.
    std::set<std::uint64_t> numbers;
    std::ranges::for_each(before, [&](const auto* member) { numbers.insert(member->GetNode().Number()); });
    Do("step 12");
    // Starts again without closing the view, after 12 seconds in which the old members have left
    // their bases.
    View()->StartSimulate();
    // Short enough that the new members are still within 0.3 of their own base.
    Do("step 0.1");
    EXPECT_EQ(Members().size(), 10);
    for (const MOBATeamMemberAgent* const member : Members()) {
        EXPECT_FALSE(numbers.contains(member->GetNode().Number()));
        const MOBATower& base = *View()->GetMap()->Find(member->GetTeamColor(), ESportsMobaMapPos::MainCity);
        EXPECT_LT((PlaceOf(*member) - PlaceOf(base)).Length(), 0.3F);
    }
    Match().CloseView();
    Do("step 3");
    EXPECT_TRUE(Members().empty());
    // The map and the list of places are reached through static calls, so they could outlast the
    // scene; closing has to clear them too.
    EXPECT_EQ(MOBAGameMap::GetMap(), nullptr);
    EXPECT_TRUE(NavAvoidHelper::GetAllPos().empty());
}

} // namespace
} // namespace cafe
