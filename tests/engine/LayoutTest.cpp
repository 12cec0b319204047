/*
 * Checks where layout groups, fitted plates, texts and the canvas put their nodes. Each test shows
 * nodes written as JSON, runs a frame so that the layout is done, and compares places as short
 * strings in canvas units. Changes are made between frames and have to be right after a single
 * one. Window size and covered edges are set through static calls, not on the test's world.
 */
#include "ScreenWorld.h"

#include "engine/text/Text.h"
#include "engine/ui/SafeArea.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct LayoutTest : testing::Test {
    ScreenWorld world;

    // Where a node lies on the canvas: left, bottom, width, height, from the canvas' middle.
    std::string Place(const Node& node) const {
        // Both corners are turned into canvas units, so the result doesn't depend on the window's
        // size. Halves round away from zero: a 9 wide node in the middle begins at -4.5 and reads
        // as -5.
        const Rect rect = node.WorldRect();
        const Vec2 corner = world.canvas->FromWorld(rect.Min()),
                   top = world.canvas->FromWorld({rect.Right(), rect.Top()});
        return Format("{} {} {} {}", std::lround(corner.x), std::lround(corner.y), std::lround(top.x - corner.x),
                      std::lround(top.y - corner.y));
    }
};

TEST_F(LayoutTest, PlacesChildrenAsWritten) {
    // The parent reaches from -100 to 100 and from -50 to 50. The plain row is 40 + 60 = 100 wide
    // and centred, so A begins at -50 and B at -10. Expanded, each child gets (200 - 20) / 2 = 90.
    // The first grid has room for three columns, 3 * 50 + 2 * 10 = 170, and is centred as three,
    // so it begins at -85 even with two children.
    const struct {
        const char* layout;
        const char* a;
        const char* b;
    } cases[] = {
        {R"("RowLayout": {})", "-50 -10 40 20", "-10 -20 60 40"},
        {R"("RowLayout": {"spacing": 10, "align": [0, 1]})", "-100 30 40 20", "-50 10 60 40"},
        {R"("RowLayout": {"reverse": true, "align": [0, 0]})", "-40 -50 40 20", "-100 -50 60 40"},
        {R"("RowLayout": {"expandWidth": true, "expandHeight": true, "spacing": 20})", "-100 -50 90 100",
         "10 -50 90 100"},
        {R"("ColumnLayout": {})", "-20 30 40 20", "-30 -10 60 40"},
        {R"("ColumnLayout": {"padding": {"left": 5, "top": 10}, "align": [0, 1]})", "-95 20 40 20", "-95 -20 60 40"},
        {R"("GridLayout": {"cellSize": [50, 50], "spacing": [10, 10]})", "-85 0 50 50", "-25 0 50 50"},
        {R"("GridLayout": {"cellSize": [50, 50], "columns": 1})", "-25 0 50 50", "-25 -50 50 50"},
    };
    for (const auto& c : cases) {
        // Hidden and Free must not take up room: a place for either would move A or B. Free stays
        // in the middle.
        Node& node = world.Show(std::string(R"({"size": [200, 100], "children": {
                "A": {"size": [40, 20]}, "B": {"size": [60, 40]}, "Hidden": {"size": [9, 9], "active": false},
                "Free": {"size": [9, 9], "LayoutItem": {"ignored": true}}}, )") +
                                c.layout + "}");
        world.Frame();
        EXPECT_EQ(Place(*node.Find("A")), c.a) << c.layout;
        EXPECT_EQ(Place(*node.Find("B")), c.b) << c.layout;
        EXPECT_EQ(Place(*node.Find("Free")), "-5 -5 9 9") << c.layout;
        node.Destroy();
    }
}

// Rows in a column on a plate that is as large as they need; a text decides about all of it.
TEST_F(LayoutTest, NestedGroupsAreRightInTheFrameOfTheChange) {
    Node& plate = world.Show(R"({"ColumnLayout": {"spacing": 10}, "FitContent": {"width": true, "height": true},
        "children": {
            "First": {"RowLayout": {}, "children": {"A": {"size": [40, 20]}, "B": {"size": [60, 40]}}},
            "Second": {"RowLayout": {}, "children": {"C": {"size": [30, 30]}}}}})");
    world.Frame();
    // Rows of 40 and 30 with 10 between them make 80, and the wider row makes 100.
    EXPECT_EQ(Place(plate), "-50 -40 100 80");
    // A change two levels down has to reach the plate and come back to the other row within one
    // frame. The plate becomes 200 wide and 40 + 10 + 60 = 110 high, and A, though unchanged
    // itself, moves up to 25.
    plate.Find("Second/C")->SetSize({200, 60});
    world.Frame();
    EXPECT_EQ(Place(plate), "-100 -55 200 110");
    EXPECT_EQ(Place(*plate.Find("First/A")), "-50 25 40 20");
    EXPECT_EQ(Place(*plate.Find("Second/C")), "-100 -55 200 60");
    plate.Find("First")->SetActive(false);
    world.Frame();
    // The spacing goes with the hidden row, so the height is 60 and not 70.
    EXPECT_EQ(Place(plate), "-100 -30 200 60");
    const std::uint64_t look = world.scene.LookVersion();
    world.Frames(3);
    EXPECT_EQ(world.scene.LookVersion(), look) << "a still screen isn't touched";
}

TEST_F(LayoutTest, ATextPushesItsNeighbour) {
    // Aligned to the left, so the coin's place depends on the width of the price. In a centred row
    // it would move by only half as much.
    Node& row = world.Show(R"({"RowLayout": {"align": [0, 0.5]}, "size": [400, 50],
        "children": {"Price": {"text": "5"}, "Coin": {"size": [40, 40]}}})");
    world.Frame();
    const float before = row.Find("Coin")->Position().x;
    row.Find("Price")->Get<Text>()->SetText("5000000");
    world.Frame();
    EXPECT_GT(row.Find("Coin")->Position().x, before + 40);
}

TEST_F(LayoutTest, ALongTextBreaksWhereItsPlateMayNotGrow) {
    // The text may be 150 wide at most. The 0 sets no bound on its height, so a longer name breaks
    // into lines and the plate grows downwards instead.
    Node& plate = world.Show(R"({"RowLayout": {"fitWidth": true, "fitHeight": true},
        "FitContent": {"width": true, "height": true},
        "children": {"Name": {"text": "Zoo", "Text": {"wrap": true}, "LayoutItem": {"max": [150, 0]}}}})");
    world.Frame();
    const Vec2 one = plate.Size();
    plate.Find("Name")->Get<Text>()->SetText("The house behind the river");
    world.Frame();
    EXPECT_LT(one.x, 60);
    EXPECT_EQ(plate.Size().x, 150);
    EXPECT_GT(plate.Size().y, one.y * 1.5F);
}

TEST_F(LayoutTest, TheCanvasFillsEveryWindow) {
    // The canvas is never smaller than 640 x 1138. A window of twice that size is scaled, a taller
    // one adds height at a width of 640, and a square one adds width at a height of 1138.
    const struct {
        Vec2 window;
        const char* canvas;
    } cases[] = {
        {{640, 1138}, "-320 -569 640 1138"},
        {{1280, 2276}, "-320 -569 640 1138"},
        {{640, 1400}, "-320 -700 640 1400"},
        {{1138, 1138}, "-569 -569 1138 1138"},
    };
    for (const auto& c : cases) {
        Camera::SetScreenSize(c.window);
        world.Frame();
        EXPECT_EQ(Place(*world.canvas), c.canvas);
    }
    Node& safe = world.Show(R"({"SafeArea": {}})");
    // The window still has 1138 pixels for 1138 units from the last case. Covering 113.8 at the
    // top leaves 1024.2, rounded to 1024, with the bottom edge where it was.
    SafeArea::SetCovered({0, 113.8F, 0, 0});
    world.Frame();
    EXPECT_EQ(Place(safe), "-569 -569 1138 1024");
    // Static, so it is put back for the tests that follow.
    SafeArea::SetCovered({});
}

} // namespace
} // namespace engine
