/*
 * Sends a walker with AStarAgentForCharacter over path grids and checks that orders are answered
 * in the right sequence and end in the right place. Go queues an order whose callbacks add words
 * to a shared string, and the tests compare that string at once and again after some time. Walls
 * and a second grid then show what happens when a target can't be reached from where he stands.
 */
#include "../core/CoreWorld.h"

#include "characters/walkers/AStarAgentForCharacter.h"
#include "engine/path/PathGrid.h"
#include "engine/scene/Scene.h"

#include <functional>

namespace cafe {
namespace {

using engine::Node;

// A floor with a walled-up corner, and somebody in its middle.
struct WalkerTest : CoreWorld {
    static constexpr Vec2 kHere{0, 0}, kLeft{-1, 0}, kRight{1, 0}, kUp{0, 1};

    AStarAgentForCharacter* walker = nullptr;
    std::string heard;

    WalkerTest() {
        Node& floor = Node::Make("Floor");
        floor.SetSize({6, 6});
        floor.Add<engine::PathGrid>();
        Frames(1);
        Come();
    }
    // Makes a new walker and leaves the former one on the floor. As the table test expects each
    // walker to be idle in the end, an old one should have nothing left to add to the cleared
    // string.
    void Come() {
        heard.clear();
        walker = &Node::Make("Walker").Add<AStarAgentForCharacter>();
        walker->InitNavAgent(Vec3());
        // At this speed one unit takes half a second, or 30 frames.
        walker->SetMoveSpeed(2);
    }
    void Seconds(float seconds) { Frames(static_cast<int>(seconds * 60)); }
    Callback<> Say(const char* word) {
        return {walker, [this, word] { heard += word; }};
    }
    void Go(Vec2 place, const char* there, const char* failed = nullptr) {
        // Without a word for failure the callback stays empty, which makes a difference: such an
        // order waits for a way. The false at the end puts it behind earlier orders instead of
        // replacing them.
        walker->AddDestination(place, Say(there), failed != nullptr ? Say(failed) : Callback<>(), false);
    }
};

TEST_F(WalkerTest, EveryOrderIsAnswered) {
    const struct {
        const char* name;
        std::function<void()> orders;
        const char *atOnce, *inTheEnd;
        Vec2 end;
    } kOrders[] = {
        {"one place, and nothing is said before he is there", [&] { Go(kLeft, "a"); }, "", "a", kLeft},
        {"one after the other",
         [&] {
             Go(kLeft, "a");
             Go(kRight, "b");
             Go(kLeft, "c");
         },
         "", "abc", kLeft},
        {"where he stands", [&] { Go(kHere, "a"); }, "a", "a", kHere},
        {"two who send him to the same place",
         [&] {
             Go(kLeft, "a");
             Go(kLeft, "b");
         },
         "", "ab", kLeft},
        {"there and there again",
         [&] {
             Go(kLeft, "a");
             Go(kRight, "b");
             // He already stands there when its turn comes, and the order is still answered, after
             // "b".
             Go(kRight, "c");
         },
         "", "abc", kRight},
        {"turned round on the way",
         [&] {
             Go(kLeft, "a", "x");
             Go(kUp, "b");
             // Drops the order under way, which fails at once with "x", and goes ahead of the
             // waiting one, so "c" is heard before "b".
             walker->SetMovePoint(kRight, Say("c"));
         },
         "x", "xcb", kUp},
        {"what waits is forgotten",
         [&] {
             Go(kLeft, "a");
             Go(kRight, "b", "x");
             // Only the waiting order fails. The walk that has begun goes on to its end.
             walker->SetStop();
         },
         "x", "xa", kLeft},
        {"switched off and on",
         [&] {
             walker->SetNavEnable(false);
             Go(kLeft, "a");
             Seconds(2);
             EXPECT_EQ(heard, "");
             walker->SetNavEnable(true);
         },
         "", "a", kLeft},
        {"put elsewhere on the way",
         [&] {
             Go(kLeft, "a");
             // Five frames bring him about 0.17 of a unit along. The order outlives the move that
             // follows, so he walks to kLeft from his new place.
             Frames(5);
             walker->SetNavEnable(false);
             walker->SetPosition(Vec3(kUp));
             walker->SetNavEnable(true);
         },
         "", "a", kLeft},
    };
    for (const auto& order : kOrders) {
        SCOPED_TRACE(order.name);
        Come();
        order.orders();
        // No frame has passed since the last order, so these words were said within the calls
        // themselves.
        EXPECT_EQ(heard, order.atOnce);
        // The longest round, left, right and left again, is 1 + 2 + 2 = 5 units and takes 2.5
        // seconds.
        Seconds(6);
        EXPECT_EQ(heard, order.inTheEnd);
        EXPECT_TRUE(walker->IsIdle());
        EXPECT_LT((Vec2(walker->GetNode().WorldPosition()) - order.end).Length(), 0.01F);
    }
}

TEST_F(WalkerTest, WhereThereIsNoWayOneIsToldAndTheOtherWaits) {
    Node& wall = Node::Make("Wall");
    // Reaches from 1.2 to 1.8 across and is higher than the floor, so there is no way round it.
    wall.SetSize({0.6F, 8});
    wall.SetPosition(Vec2{1.5F, 0});
    wall.Add<engine::PathObstacle>();
    engine::Scene::Get().FindFirst<engine::PathGrid>()->Scan();
    Go({2.5F, 0}, "a", "x");
    Seconds(1);
    EXPECT_EQ(heard, "x");
    Go({2.5F, 0}, "a");
    Seconds(3);
    EXPECT_EQ(heard, "x");
    wall.DestroyNow();
    // The grid learns of walls only by a scan, so the wall has to be gone before this one.
    engine::Scene::Get().FindFirst<engine::PathGrid>()->Scan();
    Seconds(4);
    EXPECT_EQ(heard, "xa");
}

TEST_F(WalkerTest, OnASecondFloorHeWalksThereAndNowhereElse) {
    Node& map = Node::Make("Map");
    map.SetSize({4, 4});
    map.SetPosition(Vec2{0, -50});
    auto& grid = map.Add<engine::PathGrid>();
    walker->SetPosition(Vec3(0, -50));
    // This point belongs to the first floor, so the order fails and the next one gets its turn.
    Go(kLeft, "a", "x");
    Go({1, -50}, "b", "y");
    // 16 frames at speed 2 make 0.53 of the one unit, which leaves about 0.47.
    Frames(16);
    EXPECT_NEAR(walker->RemainingDistance(), 0.5F, 0.05F);
    Seconds(1);
    EXPECT_EQ(heard, "xb");

    walker->SetPosition(Vec3());
    EXPECT_EQ(walker->NearestPoint(kUp), kUp);
    // From now on the given grid counts and not the one under his feet. Its upper edge is at -48,
    // and the nearest point lies just inside it.
    walker->SetGrid(&grid);
    EXPECT_NEAR(walker->NearestPoint(kUp)->y, -48.1F, 0.01F);
}

} // namespace
} // namespace cafe
