/*
 * Drives scrolling areas, lists that reuse their rows, and page views with a finger and a wheel on
 * a canvas of 640 x 1138. A test shows a description, binds a function that fills rows, sets a
 * count and then compares offsets or the rows in sight. Places are in pixels of the canvas, and
 * 100 of them make one unit of the world. Input acts when a frame runs, and gliding, snapping and
 * pulling back need further frames, so tests let some pass before they look.
 */
#include "ScreenWorld.h"

#include "engine/ui/Button.h"
#include "engine/ui/PageView.h"
#include "engine/ui/TouchArea.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct ScrollTest : testing::Test {
    ScreenWorld world;

    // A list 300 x 500 with rows of 100 that write their entry into their name.
    RecyclingList& ShowList(const char* fields) {
        // Format needs the braces of the JSON doubled; the single pair takes the fields of the
        // list.
        Node& node = world.Show(Format(R"({{"size": [300, 500], "RecyclingList": {{ {} }},
            "children": {{"Row": {{"size": [90, 100]}}}}}})",
                                       fields));
        auto& list = *node.Get<RecyclingList>();
        list.Bind(&list, [this](int index, Node& row) {
            row.SetName(std::to_string(index));
            ++filled;
        });
        return list;
    }
    // The entries in sight from the start of the window, with their places: "0:0 1:100".
    static std::string InSight(const RecyclingList& list) {
        // The map sorts by entry, because reused rows stand among the children in no useful order.
        // Names must be numbers, so each active row has to be filled already.
        std::map<int, long> rows;
        const Rect window = list.GetNode().WorldRect();
        for (const auto& row : list.Content().Children()) {
            if (row->IsActive()) {
                rows[std::stoi(row->Name())] = std::lround((window.Top() - row->WorldRect().Top()) * 100);
            }
        }
        std::string all;
        for (const auto& [index, place] : rows) {
            all += Format("{}:{} ", index, place);
        }
        return all;
    }
    int filled = 0;
};

TEST_F(ScrollTest, TheWheelMovesTheListUnderThePointer) {
    RecyclingList& list = ShowList("");
    list.SetCount(10);
    world.Frame();
    // Puts the pointer down somewhere, turns the wheel one notch a frame, and lets 20 more frames
    // pass so that the movement has ended.
    const auto wheel = [&](Vec2 pointer, std::initializer_list<float> notches) {
        world.input.PutMove(world.ToScreen(pointer));
        for (const float each : notches) {
            world.input.PutWheel(each);
            world.Frame();
        }
        world.Frames(20);
        return std::lround(list.Offset().y);
    };
    // A notch is 90 pixels. The list can go 10 * 100 - 500 = 500 far, which is where 50 notches
    // end.
    EXPECT_EQ(wheel({0, 0}, {1, 1, 1}), 270);
    EXPECT_EQ(wheel({0, 0}, {-1}), 180);
    EXPECT_EQ(wheel({200, 0}, {1}), 180) << "beside it";
    EXPECT_EQ(wheel({0, 0}, {50}), std::lround(list.MaxOffset().y));
    world.Make("Pop", {}, {640, 1138}).Add<TouchArea>();
    EXPECT_EQ(wheel({0, 0}, {-1}), std::lround(list.MaxOffset().y)) << "covered";
}

TEST_F(ScrollTest, ContentFollowsTheFingerGlidesAndComesBack) {
    Node& node = world.Show(R"({"size": [300, 400], "ScrollArea": {}, "children": {
        "Content": {"ColumnLayout": {}, "children": {"A": {"size": [300, 900]}, "B": {"size": [300, 900]}}}}})");
    auto& area = *node.Get<ScrollArea>();
    world.Frame();
    // Two children of 900 make 1800, less the window of 400.
    EXPECT_EQ(area.MaxOffset(), (Vec2{0, 1400})) << "as high as its layout, without a word about it";
    EXPECT_EQ(area.Offset(), Vec2{});

    world.input.PutDown(world.ToScreen({0, 0}));
    world.Frame();
    for (int y = 20; y <= 100; y += 20) {
        world.input.PutMove(world.ToScreen({0, static_cast<float>(y)}));
        world.Frame();
    }
    // The finger went 100, but its first 20 only settled that this is a drag and don't move the
    // content.
    EXPECT_NEAR(area.Offset().y, 80, 0.01) << "the first steps decided whose drag it is";
    world.input.PutUp(world.ToScreen({0, 100}));
    world.Frames(300);
    EXPECT_GT(area.Offset().y, 200) << "it glides on";
    EXPECT_LT(area.Offset().y, 1400);
    const float rest = area.Offset().y;
    world.Frames(10);
    // The gliding has to end in a real standstill, not in ever smaller steps.
    EXPECT_EQ(area.Offset().y, rest);

    area.SetOffset({50, 9999});
    // Both ways are held within the limits: nothing scrolls sideways here, so 50 becomes 0.
    EXPECT_EQ(area.Offset(), (Vec2{0, 1400}));
    world.input.PutDown(world.ToScreen({0, 0}));
    world.Frame();
    world.input.PutMove(world.ToScreen({0, 50}));
    world.Frame();
    world.input.PutMove(world.ToScreen({0, 150}));
    world.Frame();
    // The first move of 50 starts the drag and the next one goes 100 further. Past the end, only
    // 20 to 50 of that arrive.
    EXPECT_GT(area.Offset().y, 1420);
    EXPECT_LT(area.Offset().y, 1450) << "the end resists";
    world.input.PutUp(world.ToScreen({0, 150}));
    world.Frames(90);
    EXPECT_EQ(area.Offset().y, 1400) << "and pulls back";

    bool arrived = false;
    area.ScrollTo({0, 300}, 0.5F, {&area, [&] { arrived = true; }});
    // Half a second is 30 frames, so the callback may come neither in the 29th nor later than the
    // 31st.
    world.Frames(29);
    EXPECT_FALSE(arrived);
    world.Frames(2);
    EXPECT_TRUE(arrived);
    EXPECT_EQ(area.Offset().y, 300);
}

TEST_F(ScrollTest, ADragClicksNothingAndATapDoes) {
    Node& node = world.Show(R"({"size": [300, 400], "ScrollArea": {}, "children": {"Content": {"ColumnLayout": {},
        "children": {"Buy": {"size": [300, 300], "Button": {}}, "More": {"size": [300, 300]}}}}})");
    int clicks = 0;
    auto& button = *node.FindDeep("Buy")->Get<Button>();
    button.onClick.Add(&button, [&] { ++clicks; });
    world.Frame();
    world.Slide({{0, 50}, {0, 70}, {0, 90}});
    EXPECT_EQ(clicks, 0);
    // No frames pass after the slide, so the list still glides when this tap comes down on it. The
    // next tap finds it at rest and clicks.
    world.Tap({0, 50});
    EXPECT_EQ(clicks, 0) << "the finger only stopped the list";
    world.Tap({0, 50});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollTest, ThousandsOfEntriesNeedAHandfulOfRows) {
    RecyclingList& list = ShowList(R"("spacing": [0, 10], "padding": [20, 20])");
    list.SetCount(10000);
    // Entry n stands at 20 + 110 * n, so the fifth begins at 460, just inside the window of 500.
    EXPECT_EQ(InSight(list), "0:20 1:130 2:240 3:350 4:460 ");
    const std::size_t nodes = world.scene.NodeCount();
    // The rows of the first view are already filled; from here only those that scrolling brings in
    // count.
    filled = 0;
    for (float offset = 0; offset < 20000; offset += 37) {
        list.SetOffset({0, offset});
    }
    // The window touches five or six rows depending on the offset, and five were there at the
    // start, so one more node may be made.
    EXPECT_LE(world.scene.NodeCount(), nodes + 1);
    // Scrolling 20000 at 110 a row brings in 181 entries, and 6 allow for the rows at the edges.
    EXPECT_LE(filled, 20000 / 110 + 6) << "each entry that comes is filled once";
    list.JumpTo(5000);
    // A jump puts the entry where the first one stands at offset 0, below the padding. The last 10
    // pixels of 4999 still show above it.
    EXPECT_EQ(InSight(list), "4999:-90 5000:20 5001:130 5002:240 5003:350 5004:460 ");
    list.JumpTo(5000, 0.5F);
    // The second argument is the place in the window: 0.5 is its middle, and 1 below is its end.
    EXPECT_NEAR(list.Row(5000)->WorldRect().Center().y, list.GetNode().WorldRect().Center().y, 0.001);
    list.JumpTo(9999);
    // The list can't go far enough to bring the last entry to the top, so it ends at 480 with the
    // padding below it.
    EXPECT_EQ(InSight(list), "9995:-60 9996:50 9997:160 9998:270 9999:380 ");
    // Only entries that have a row at the moment give one.
    EXPECT_EQ(list.Row(3), nullptr);
}

TEST_F(ScrollTest, RowsMayStandSideBySideAndDifferInLength) {
    RecyclingList& grid = ShowList(R"("columns": 3, "spacing": [10, 0])");
    grid.SetCount(7);
    EXPECT_EQ(InSight(grid), "0:0 1:0 2:0 3:100 4:100 5:100 6:200 ");
    // 90 of width and 10 of spacing are 100 pixels, or 1 in the world.
    EXPECT_NEAR(grid.Row(2)->WorldRect().x - grid.Row(1)->WorldRect().x, 1, 1e-5);
    EXPECT_NEAR(grid.Row(1)->WorldRect().Center().x, grid.GetNode().WorldRect().Center().x, 1e-5);

    RecyclingList& list = ShowList("");
    list.SetLengths({50, 300, 200, 80});
    EXPECT_EQ(InSight(list), "0:0 1:50 2:350 ");
    list.JumpTo(3, 1);
    // The lengths add up to 630, so the end is at offset 130: entry 1 moves from 50 to -80, and
    // entry 0 is just out of sight.
    EXPECT_EQ(InSight(list), "1:-80 2:220 3:420 ");
    // The given length wins over the 100 of the template.
    EXPECT_EQ(list.Row(3)->Size().y, 80);
}

TEST_F(ScrollTest, AListKeepsItsPlaceWhenItsDataChange) {
    RecyclingList& list = ShowList("");
    list.SetCount(100);
    list.SetOffset({0, 1050});
    list.SetCount(101);
    EXPECT_EQ(list.Offset().y, 1050);
    list.SetCount(12);
    // 12 rows are 1200 high, less the window of 500.
    EXPECT_EQ(list.Offset().y, 700) << "as far as it is that long";
    list.SetCount(2);
    EXPECT_EQ(InSight(list), "0:0 1:100 ");
    list.SetCount(0);
    EXPECT_EQ(InSight(list), "");

    // Whoever fills the rows may change the list.
    list.Bind(&list, [&](int index, Node& row) {
        row.SetName(std::to_string(index));
        // Without this condition the call would come again from each row that the smaller list
        // fills.
        if (list.Count() > 3) {
            list.SetCount(3);
        }
    });
    list.SetCount(500);
    world.Frame();
    EXPECT_EQ(InSight(list), "0:0 1:100 2:200 ");
    // The lower window ends at 150, so the row at 200 goes out of sight without a new count.
    list.GetNode().SetSize({300, 150});
    world.Frame();
    EXPECT_EQ(InSight(list), "0:0 1:100 ");
}

// A row of goods that goes sideways, in a list that goes down.
TEST_F(ScrollTest, TheWayOfTheFingerChoosesAmongNestedLists) {
    Node& node = world.Show(R"({"size": [300, 500], "RecyclingList": {}, "children": {
        "Row": {"size": [300, 200], "RecyclingList": {"way": "Right"}, "children": {"Cell": {"size": [100, 100]}}}}})");
    auto& outer = *node.Get<RecyclingList>();
    // Filling an outer row sets the count of the list inside it, so the inner list needs no
    // binding of its own.
    outer.Bind(&outer, [](int, Node& row) { row.Get<RecyclingList>()->SetCount(10); });
    outer.SetCount(10);
    auto& inner = *outer.Row(0)->Get<RecyclingList>();
    // Cells are 100 wide in a window of 300.
    EXPECT_EQ(inner.Content().ChildCount(), 3U);
    // The point lies in the first outer row, so both lists are under the finger and its way alone
    // decides. The last point comes twice to let the finger rest for a frame.
    world.Slide({{0, 150}, {-30, 150}, {-60, 150}, {-60, 150}});
    EXPECT_GT(inner.Offset().x, 20);
    EXPECT_EQ(outer.Offset().y, 0);
    world.Frames(200);
    const float rest = inner.Offset().x;
    world.Slide({{0, 150}, {0, 180}, {0, 220}});
    EXPECT_GT(outer.Offset().y, 20);
    EXPECT_EQ(inner.Offset().x, rest);
}

TEST_F(ScrollTest, PagesSnapIntoTheMiddle) {
    Node& node = world.Show(R"({"children": {
        "Pages": {"size": [600, 400], "PageView": {"dots": "Dots"}, "children": {"Page": {"size": [400, 400]}}},
        "Dots": {"at": [0, -250], "RowLayout": {}, "children": {"Dot": {"size": [10, 10], "TouchArea": {}}}}}})");
    auto& pages = *node.Find("Pages")->Get<PageView>();
    std::string heard;
    float before = -1, behind = -1;
    pages.onPage.Add(&pages, [&](int page) { heard += std::to_string(page); });
    // A page of 400 in a window of 600 leaves its neighbour partly in sight, so two pages report
    // their place here: the middle one 0.5, the next one 1.
    pages.onPlace.Add(&pages, [&](Node& page, float place) { (&page == pages.Row(0) ? before : behind) = place; });
    pages.SetCount(3);
    world.Frame();
    const auto middle = [&] { return std::lround(pages.Row(pages.Current())->WorldRect().Center().x * 100); };
    EXPECT_EQ(middle(), 0);
    EXPECT_EQ(before, 0.5F);
    EXPECT_EQ(behind, 1);

    // Each case goes on from the page where the one before it ended, so their order matters. A
    // quick 120 turns the page though it is less than half of one, a slow 25 springs back, and the
    // fourth case finds no page after the last.
    const struct {
        std::vector<Vec2> finger;
        int page;
    } cases[] = {
        {{{0, 0}, {-60, 0}, {-120, 0}}, 1}, {{{0, 0}, {-20, 0}, {-25, 0}, {-25, 0}, {-25, 0}, {-25, 0}}, 1},
        {{{0, 0}, {-90, 0}, {-250, 0}}, 2}, {{{0, 0}, {-90, 0}, {-250, 0}}, 2},
        {{{0, 0}, {60, 0}, {120, 0}}, 1},
    };
    for (const auto& c : cases) {
        world.Slide(c.finger);
        world.Frames(30);
        EXPECT_EQ(pages.Current(), c.page);
        EXPECT_EQ(middle(), 0);
    }
    pages.Select(99);
    pages.Select(2);
    // The slides told 1, 2 and 1, with nothing for the two that stayed on their page. Both calls
    // to Select together add a single 2.
    EXPECT_EQ(heard, "1212");
    EXPECT_EQ(node.Find("Dots")->ChildCount(), 3U);
    EXPECT_EQ(node.Find("Dots")->Child(2)->Get<Graphic>()->GetColor().a, 1);
    EXPECT_LT(node.Find("Dots")->Child(0)->Get<Graphic>()->GetColor().a, 1);
    pages.SetCount(1);
    world.Frame();
    // The current page no longer exists, so the view has to go back to the one that is left and
    // centre it.
    EXPECT_EQ(pages.Current(), 0);
    EXPECT_EQ(middle(), 0);
}

} // namespace
} // namespace engine
