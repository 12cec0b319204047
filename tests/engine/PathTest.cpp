/*
 * Checks the ways that a grid finds over a small floor, and the walkers that follow them. The
 * fixture lays the floor, and Block puts an obstacle on it and scans again, so that later searches
 * know of it. The first tests ask the grid directly for corners; the others send agents and let
 * frames pass, since an agent plans, moves and calls back in frames and not inside GoTo. Without
 * another speed a walker covers 1 unit in 60 frames, and the expected times rest on that.
 */
#include "TestWorld.h"
#include "engine/path/PathAgent.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct PathTest : testing::Test {
    TestWorld world;
    PathGrid& grid = MakeGrid();

    // The floor reaches from -2 to 2 both ways around its node, which gives the edges that the
    // tests count with.
    static PathGrid& MakeGrid() {
        Node& floor = Node::Make("Floor");
        floor.SetSize({4, 4});
        return floor.Add<PathGrid>();
    }
    void Block(Rect area) {
        Node& node = Node::Make("Desk");
        node.SetPosition(area.Center());
        node.SetSize(area.Size());
        node.Add<PathObstacle>();
        // This scans the fixture's grid only, not a second one that a test has made.
        grid.Scan();
    }
};

TEST_F(PathTest, LeadsStraightWhereItCanAndAroundDesksWhereItMust) {
    grid.Scan();
    EXPECT_EQ(grid.FindPath({-1, 0}, {1, 0}), (std::vector<Vec2>{{1, 0}}));
    // Covers y from -1 to 2, up to the edge of the floor, so the way has to lead below it.
    Block({-0.3F, -1, 0.6F, 3});
    const std::vector<Vec2> around = grid.FindPath({-1, 0}, {1, 0});
    ASSERT_GE(around.size(), 2U);
    EXPECT_EQ(around.back(), (Vec2{1, 0}));
    Vec2 at{-1, 0};
    for (const Vec2 corner : around) {
        // Good corners aren't enough: each leg is sampled in steps of 0.02, so that one cutting
        // through the desk is noticed.
        for (float t = 0; t <= 1; t += 0.02F) {
            EXPECT_TRUE(grid.IsFree(Lerp(at, corner, t)));
        }
        at = corner;
    }
}

TEST_F(PathTest, EndsBesideABlockedTargetAndFailsWhereNoWayLeads) {
    Block({-0.5F, -0.5F, 1, 1});
    // The target lies inside the block, so the way ends at a free place instead of at the target
    // itself.
    const std::vector<Vec2> beside = grid.FindPath({-1.5F, 0}, {0, 0.3F});
    ASSERT_FALSE(beside.empty());
    EXPECT_TRUE(grid.IsFree(beside.back()));
    Block({0.8F, -2, 0.4F, 4}); // a wall from end to end
    EXPECT_TRUE(grid.FindPath({-1.5F, 0}, {1.8F, 0}).empty());
}

TEST_F(PathTest, AWalkerArrivesAtItsSpeedOrTellsThatItCannot) {
    Node& node = Node::Make("Walker");
    PathAgent& agent = node.Add<PathAgent>();
    agent.SetSpeed(2);
    std::string heard;
    agent.GoTo({1, 0}, Callback<>(&agent, [&] {
                   heard += "there ";
                   // A callback may send its own agent off again; the new walk must not be lost
                   // when the old one ends.
                   agent.GoTo({0, 0}, Callback<>(&agent, [&] { heard += "back "; }));
               }));
    EXPECT_EQ(heard, "");
    // 1 unit at speed 2 takes 30 frames, and one is to spare.
    world.Frames(31);
    EXPECT_EQ(heard, "there ");
    world.Frames(31);
    EXPECT_EQ(heard, "there back ");
    Block({0.8F, -2, 0.4F, 4});
    agent.GoTo({1.8F, 0}, {}, Callback<>(&agent, [&] { heard += "no way"; }));
    world.Frames(2);
    EXPECT_EQ(heard, "there back no way");
    EXPECT_FALSE(agent.IsWalking());
}

TEST_F(PathTest, OnlyWhoWantsToGetThereEntersAReservedPlace) {
    Node& line = Node::Make("Line");
    line.SetSize({2, 0.8F});
    line.Add<PathReserve>();
    grid.Scan();
    // The reserved place covers x from -1 to 1. A target inside it may be reached straight through
    // it.
    EXPECT_EQ(grid.FindPath({-1.5F, 0}, {0.7F, 0}), (std::vector<Vec2>{{0.7F, 0}}));
    Vec2 at{-1.5F, 0};
    for (const Vec2 corner : grid.FindPath(at, {1.5F, 0})) {
        // Now the target lies beyond, so the way must go around; the middle of each leg has to be
        // outside.
        EXPECT_FALSE(line.WorldRect().Contains(Lerp(at, corner, 0.5F)));
        at = corner;
    }
    // This also proves that there was a way: with an empty one the loop would leave the start
    // here.
    EXPECT_EQ(at, (Vec2{1.5F, 0}));
    EXPECT_FALSE(grid.FindPath({0, 0}, {1.5F, 1.5F}).empty()) << "who is in it gets out";
}

TEST_F(PathTest, AWalkerKeepsToTheGridThatHeStandsOnOrIsGiven) {
    PathGrid& second = MakeGrid();
    second.GetNode().SetPosition(Vec2{0, -50});
    // With no grid given, the agent goes by the one at its place, and 0.3 beside the floor still
    // counts. Start and target must both belong to that grid, or the walk fails.
    const struct {
        const char* name;
        Vec2 from, to;
        PathGrid* given;
        bool arrives;
    } kWalks[] = {
        {"on the second", {-1, -50}, {1, -49}, nullptr, true},
        {"from its door", {-2.3F, -50}, {1, -49}, nullptr, true},
        {"from one to the other", {-1, -50}, {1, 0}, nullptr, false},
        {"far off the first", {0, 0}, {9, 0}, nullptr, false},
        {"where there is none", {20, 20}, {21, 20}, nullptr, false},
        {"on the one that he is given", {-1, -50}, {1, -49}, &second, true},
        {"given another than he stands on", {-1, 0}, {1, 0}, &second, false},
    };
    for (const auto& walk : kWalks) {
        SCOPED_TRACE(walk.name);
        Node& node = Node::Make("Walker");
        node.SetPosition(walk.from);
        PathAgent& agent = node.Add<PathAgent>();
        agent.SetGrid(walk.given);
        std::string heard;
        agent.GoTo(walk.to, Callback<>(&agent, [&] { heard += "there"; }),
                   Callback<>(&agent, [&] { heard += "no way"; }));
        // The longest walk, from the door, is about 3.45 units or 207 frames, so 300 suffice.
        world.Frames(300);
        EXPECT_EQ(heard, walk.arrives ? "there" : "no way");
        // Whoever finds no way must not have moved at all.
        EXPECT_EQ(Vec2(node.WorldPosition()), walk.arrives ? walk.to : walk.from);
    }
}

TEST_F(PathTest, AWalkerTellsWhatIsLeftOfHisWayAndWhereHeCouldStand) {
    Block({-0.4F, -1, 0.8F, 3});
    Node& node = Node::Make("Walker");
    node.SetPosition(Vec2{-1, 1});
    PathAgent& agent = node.Add<PathAgent>();
    EXPECT_EQ(agent.NearestPoint({1, 1}), (Vec2{1, 1}));
    EXPECT_LT((*agent.NearestPoint({0.3F, 0.5F}) - Vec2{0.5F, 0.5F}).Length(), 0.01F) << "beside the desk";
    EXPECT_LT((*agent.NearestPoint({40, 0.5F}) - Vec2{1.9F, 0.5F}).Length(), 0.01F) << "at the edge";

    agent.GoTo({1, 1});
    // Before the first frame no way is planned yet, so this is the straight line through the desk.
    EXPECT_FLOAT_EQ(agent.RemainingDistance(), 2);
    world.Frame();
    const float around = agent.RemainingDistance();
    // Even hugging the corners at y = -1, the way is 2.09 + 0.8 + 2.09, nearly 5.
    EXPECT_GT(around, 4.5F);
    int frames = 0;
    for (; agent.IsWalking(); ++frames) {
        ASSERT_NEAR(agent.RemainingDistance(), around - static_cast<float>(frames) / 60, 0.001F);
        world.Frame();
    }
    EXPECT_NEAR(static_cast<float>(frames) / 60, around, 0.02F);
    EXPECT_EQ(agent.RemainingDistance(), 0);
}

TEST_F(PathTest, WalkersStepAsideForEachOtherAndAreOnTime) {
    const struct {
        const char* name;
        Vec2 from, to; // of the other one
        bool isNarrow;
    } kMeetings[] = {
        {"head on", {1.5F, 0}, {-1.5F, 0}, false},
        {"at a crossing", {0, -1.5F}, {0, 1.5F}, false},
        {"one stands in the way", {0, 0.05F}, {0, 0}, false},
        {"no room: through each other", {1.5F, 0}, {-1.5F, 0}, true},
    };
    // The blocks of the narrow case stay on the grid, so that case has to be the last one.
    for (const auto& meeting : kMeetings) {
        SCOPED_TRACE(meeting.name);
        if (meeting.isNarrow) {
            // The two blocks leave a corridor from y -0.2 to 0.2, where two walkers of radius 0.3
            // can't pass side by side.
            Block({-2, 0.2F, 4, 1});
            Block({-2, -1.2F, 4, 1});
        }
        const auto send = [](Vec2 from, Vec2 to) -> Node& {
            Node& node = Node::Make("Walker");
            node.SetPosition(from);
            node.Add<PathAgent>().SetRadius(0.3F);
            node.Get<PathAgent>()->GoTo(to);
            return node;
        };
        Node &one = send({-1.5F, 0}, {1.5F, 0}), &other = send(meeting.from, meeting.to);
        float nearest = 9;
        // 3 units take 180 frames, with one to spare, so stepping aside may not cost any time.
        for (int frame = 0; frame < 181; ++frame) {
            world.Frame();
            nearest = std::min(nearest, Vec2(one.WorldPosition() - other.WorldPosition()).Length());
            ASSERT_TRUE(grid.IsFree(one.WorldPosition()));
        }
        // The radii add up to 0.6; walkers may come somewhat closer than that, but not below 0.4.
        EXPECT_TRUE(meeting.isNarrow || nearest > 0.4F) << nearest;
        EXPECT_EQ(Vec2(one.WorldPosition()), (Vec2{1.5F, 0}));
        EXPECT_EQ(Vec2(other.WorldPosition()), meeting.to);
        one.DestroyNow();
        other.DestroyNow();
    }
}

} // namespace
} // namespace engine
