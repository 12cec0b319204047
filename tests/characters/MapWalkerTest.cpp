/*
 * Walks members with NavAgentForCharacter over a small PathGrid and checks where they end and
 * which callbacks they call. The callbacks made by Say append a word to one shared string, so a
 * single comparison proves both what was told and in which order. Time passes only through frames,
 * so a test gives its orders first and then lets seconds run.
 */
#include "../core/CoreWorld.h"

#include "characters/walkers/DullChecker.h"
#include "characters/walkers/NavAgentForCharacter.h"
#include "engine/path/PathGrid.h"

namespace cafe {
namespace {

// A map, and members on it.
struct MapWalkerTest : CoreWorld {
    std::string heard;

    MapWalkerTest() {
        engine::Node& map = engine::Node::Make("Map");
        map.SetSize({6, 6});
        map.Add<engine::PathGrid>();
        Frames(1);
    }
    static NavAgentForCharacter& Member(Vec2 place) {
        auto& member = engine::Node::Make("Member").Add<NavAgentForCharacter>();
        member.InitNavAgent(place);
        return member;
    }
    static Vec2 PlaceOf(const NavAgentForCharacter& member) { return member.GetNode().WorldPosition(); }
    // The callback keeps the pointer and not a copy of the word, so pass literals.
    Callback<> Say(const char* word) {
        return {[this, word] { heard += word; }};
    }
    // Sixty frames make a second and a fraction of a frame is cut off: 0.5 gives 30 frames.
    void Seconds(float seconds) { Frames(static_cast<int>(seconds * 60)); }
};

TEST_F(MapWalkerTest, TargetsKeepApartWhileSomebodyIsOnHisWay) {
    // The first member is sent to 1. A second one sent to 1.05 while the first still walks ends at
    // 1.15, but exactly 1 and the more distant 1.2 stay as asked, and so does 1.05 once the first
    // has arrived.
    const struct {
        float wanted;
        bool hasArrived;
        float reached;
    } kCases[] = {{1.05F, false, 1.15F}, {1, false, 1}, {1.2F, false, 1.2F}, {1.05F, true, 1.05F}};
    for (const auto& each : kCases) {
        NavAgentForCharacter &first = Member({0, 0}), &second = Member({2.5F, 0});
        first.AddDestination({1, 0}, {}, false);
        Seconds(each.hasArrived ? 2 : 0);
        second.AddDestination({each.wanted, 0}, {}, false);
        Seconds(2);
        EXPECT_NEAR(PlaceOf(second).x, each.reached, 0.02F) << each.wanted;
        // Both must go, or they would still stand on the map when the next case measures its
        // distances.
        first.GetNode().Destroy();
        second.GetNode().Destroy();
    }
}

TEST_F(MapWalkerTest, HeStopsAtOnceAndWaitsOutAPause) {
    NavAgentForCharacter& member = Member({0, 0});
    member.AddDestination({2, 0}, Say("a"), false);
    Seconds(0.5F);
    // With true as the last argument the new order replaces the old one, so "a" is not heard even
    // later.
    member.AddDestination({-1, 0}, Say("b"), true);
    member.SetPause(true);
    Seconds(3);
    EXPECT_NEAR(PlaceOf(member).x, 0.5F, 0.05F);
    member.SetPause(false);
    Seconds(2);
    EXPECT_EQ(heard, "b");

    member.SetAnyNavFailHandler({[this](Vec3, Callback<>) { heard += "!"; }});
    // The point lies far off the map. The common handler is told first, then the order's own
    // failure callback, and "c" stays silent.
    member.AddDestination({50, 0}, Say("c"), Say("f"), false);
    Seconds(1);
    EXPECT_EQ(heard, "b!f");
}

TEST_F(MapWalkerTest, WhoIsPutElsewhereHasArrived) {
    NavAgentForCharacter& member = Member({0, 0});
    member.AddDestination({2, 0}, Say("a"), false);
    Seconds(0.5F);
    // Being moved ends the order as if he had arrived: "a" is told and he doesn't walk on to his
    // old target.
    member.SetPosition(Vec2{-2, 2});
    Seconds(1);
    EXPECT_EQ(heard, "a");
    EXPECT_LT((PlaceOf(member) - Vec2{-2, 2}).Length(), 0.02F);
}

TEST_F(MapWalkerTest, AnOrderWaitsForTheMap) {
    NavAgentForCharacter& member = Member({20, 0});
    // No map lies under him yet, so the order neither fails nor ends. It is taken up when LateMap
    // appears around 20.
    member.AddDestination({21, 0}, Say("a"), Say("f"), false);
    Seconds(1);
    EXPECT_EQ(heard, "");
    engine::Node& map = engine::Node::Make("LateMap");
    map.SetSize({6, 6});
    map.SetPosition(Vec2{20, 0});
    map.Add<engine::PathGrid>();
    Seconds(1.5F);
    EXPECT_EQ(heard, "a");
}

TEST_F(MapWalkerTest, StandingAboutIsToldOnce) {
    NavAgentForCharacter& member = Member({0, 0});
    member.SetTargetOnDull({[this](INavCharacterBridge&) { heard += "idle "; }});
    member.GetNode().Add<DullChecker>().onDull = Say("stuck ");
    Seconds(20);
    // The order interrupts his standing, so 20 and then 29 seconds pass without a word. In the 120
    // seconds after that each callback may come just once.
    member.AddDestination({1, 0}, {}, false);
    Seconds(29);
    EXPECT_EQ(heard, "");
    Seconds(120);
    EXPECT_EQ(heard, "idle stuck ");
}

} // namespace
} // namespace cafe
