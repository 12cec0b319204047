#include "TestWorld.h"
#include "engine/path/PathAgent.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct PathTest : testing::Test {
    TestWorld world;
    PathGrid& grid = MakeGrid();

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
        grid.Scan();
    }
};

TEST_F(PathTest, LeadsStraightWhereItCanAndAroundDesksWhereItMust) {
    grid.Scan();
    EXPECT_EQ(grid.FindPath({-1, 0}, {1, 0}), (std::vector<Vec2>{{1, 0}}));
    Block({-0.3F, -1, 0.6F, 3});
    const std::vector<Vec2> around = grid.FindPath({-1, 0}, {1, 0});
    ASSERT_GE(around.size(), 2U);
    EXPECT_EQ(around.back(), (Vec2{1, 0}));
    Vec2 at{-1, 0};
    for (const Vec2 corner : around) {
        for (float t = 0; t <= 1; t += 0.02F) {
            EXPECT_TRUE(grid.IsFree(Lerp(at, corner, t)));
        }
        at = corner;
    }
}

TEST_F(PathTest, EndsBesideABlockedTargetAndFailsWhereNoWayLeads) {
    Block({-0.5F, -0.5F, 1, 1});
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
                   agent.GoTo({0, 0}, Callback<>(&agent, [&] { heard += "back "; }));
               }));
    EXPECT_EQ(heard, "");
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

} // namespace
} // namespace engine
