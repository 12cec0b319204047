/*
 * Builds small scenes and checks in which order their shapes are drawn, what a point touches, and
 * how groups pass on fading and clipping. Most scenes are tables of parts: Make turns a part into
 * a node with either a shape or a sorting group, and Drawn lists the names from back to front.
 * Picking gives the opposite order, frontmost first. The draw order is asked again after each
 * change, without any call to refresh it.
 */
#include "TestWorld.h"

#include "engine/draw/DrawOrder.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Something to see, as large as its node.
class Shape final : public Graphic {
public:
    // Makes the shape count for picking; without this the finger test would find nothing.
    Shape() { touchable_ = true; }
    void Draw(DrawList&, float) const override {}

    FIELDS(Shape, Graphic)
};

struct Group {
    SortingLayer layer = SortingLayer::Default;
    int order = 0;
    bool sortsForItself = false;
};

// A node of a scene that fits on a line. Without a group it shows a shape.
struct Part {
    std::string name, parent;
    // Relative to the parent, while sorting compares depths in the world.
    float z = 0;
    int order = 0;
    std::optional<Group> group = std::nullopt;
};

struct DrawOrderTest : testing::Test {
    DrawOrder order;
    TestWorld world;

    static Node& Make(const Part& part) {
        // The parent is looked up by name among the nodes made so far, so a table has to list
        // parents before children. An empty name makes a node without a given parent.
        Node& node = Node::Make(part.name, part.parent.empty() ? nullptr : Scene::Get().Find(part.parent));
        node.SetPosition(Vec3(0, 0, part.z));
        if (part.group) {
            auto& group = node.Add<SortingGroup>();
            group.SetLayer(part.group->layer);
            group.SetOrder(part.group->order);
            group.SetSortsForItself(part.group->sortsForItself);
        } else {
            // A node with a group gets no shape and so doesn't appear in the drawn names itself.
            node.Add<Shape>().SetOrder(part.order);
        }
        return node;
    }
    static std::string Names(const std::vector<Graphic*>& graphics) {
        std::string names;
        for (const Graphic* graphic : graphics) {
            names += (names.empty() ? "" : " ") + graphic->GetNode().Name();
        }
        return names;
    }
    std::string Drawn() {
        std::vector<Graphic*> graphics;
        for (const DrawOrder::Item& item : order.Items()) {
            graphics.push_back(item.graphic);
        }
        return Names(graphics);
    }
};

TEST_F(DrawOrderTest, SortsByLayerOrderDepthAndTree) {
    // The wall group has order 9 in the background and still comes before a plain shape, because
    // layers are compared before orders.
    const Group group{}, screen{SortingLayer::UI}, wall{SortingLayer::Background, 9};
    const struct {
        const char* what;
        std::vector<Part> parts;
        std::string drawn;
    } cases[] = {
        {"the tree, where nothing else decides", {{"a", ""}, {"b", "a"}, {"c", ""}}, "a b c"},
        {"what stands further back comes first",
         {{"near", "", 1}, {"far", "", 3}, {"middle", "", 2}},
         "far middle near"},
        {"depth counts in the world", {{"desk", "", 2}, {"cup", "desk", -1}, {"man", "", 1.5F}}, "desk man cup"},
        {"order beats depth", {{"lamp", "", 9, 1}, {"man", "", 1}}, "man lamp"},
        {"layer beats order",
         {{"Canvas", "", 0, 0, screen},
          {"button", "Canvas"},
          {"lamp", "", 0, 99},
          {"Room", "", 0, 0, wall},
          {"wall", "Room"}},
         "wall lamp button"},
        {"a group stays together and its depth is that of its node",
         {{"Man", "", 2, 0, group}, {"head", "Man", -5, 1}, {"body", "Man"}, {"desk", "", 1}, {"wall", "", 3}},
         "wall body head desk"},
        {"a group inside a group is one piece of it",
         {{"Man", "", 0, 0, group},
          {"Hand", "Man", 0, 0, Group{SortingLayer::Default, 2}},
          {"cup", "Hand", 0, 9},
          {"fingers", "Hand", 0, -9},
          {"body", "Man", 0, 1},
          {"hat", "Man", 0, 3}},
         "body fingers cup hat"},
        {"unless it sorts for itself",
         {{"Man", "", 2, 0, group},
          {"body", "Man"},
          {"Bubble", "Man", 0, 0, Group{SortingLayer::Default, 5, true}},
          {"words", "Bubble"},
          {"legs", "Man"},
          {"desk", "", 1}},
         "body legs desk words"},
    };
    // Worked through for the cup: its -1 on a desk at 2 gives 1, in front of the man at 1.5. For
    // the hand: its order 2 lies between body 1 and hat 3, while the 9 and -9 of cup and fingers
    // count just within it. The bubble that sorts for itself takes its order 5 out of the man and
    // so passes the desk too.
    for (const auto& [what, parts, drawn] : cases) {
        for (const Part& part : parts) {
            Make(part);
        }
        EXPECT_EQ(Drawn(), drawn) << what;
        while (world.scene.Root().ChildCount() > 0) {
            // The loop relies on DestroyNow removing the child at once; otherwise the count
            // wouldn't fall and the loop wouldn't end.
            world.scene.Root().Child(0)->DestroyNow();
        }
        EXPECT_EQ(Drawn(), "") << what;
    }
}

TEST_F(DrawOrderTest, FollowsEveryChange) {
    Node& desk = Make({"desk", "", 1});
    Node& man = Make({"man", "", 2});
    Node& hat = Make({"hat", "man"});
    // The hat has no depth of its own and shares the man's 2. At equal depth the tree decides, so
    // it follows him.
    EXPECT_EQ(Drawn(), "man hat desk");
    man.SetPosition(Vec3(0, 0, 0));
    EXPECT_EQ(Drawn(), "desk man hat") << "he walked by";
    hat.Get<Graphic>()->SetOrder(-1);
    // The order of the child counts against the whole scene here, since the man has no group yet
    // that would hold them together.
    EXPECT_EQ(Drawn(), "hat desk man");
    hat.Get<Graphic>()->SetEnabled(false);
    EXPECT_EQ(Drawn(), "desk man");
    man.Add<SortingGroup>().SetLayer(SortingLayer::Background);
    EXPECT_EQ(Drawn(), "man desk");
    man.SetActive(false);
    EXPECT_EQ(Drawn(), "desk");
    desk.Destroy();
    // The man is hidden and the hat with him, so the desk is the last shape that could be found,
    // and it is gone before the next frame.
    EXPECT_EQ(order.Pick({}), nullptr) << "gone for everybody at once";
    world.Frame();
    EXPECT_EQ(Drawn(), "");
}

TEST_F(DrawOrderTest, AFingerMeetsWhatIsInFront) {
    // Takes the area in world coordinates. The position is set after the parent is known, and it
    // is the middle of the area, not a corner.
    const auto make = [](std::string name, const char* parent, Rect where) -> Node& {
        Node& node = Make({std::move(name), parent});
        node.SetWorldPosition(Vec3(where.Center()));
        node.SetSize(where.Size());
        return node;
    };
    make("floor", "", {0, 0, 100, 100});
    // Unturned it would reach from 10 to 30 across and 10 to 50 up. The point 15, 15 lies in that
    // area but misses the turned shape; 38, 30 is the reverse.
    make("man", "", {10, 10, 20, 40}).SetRotation(90); // lies from 0 to 40 and from 20 to 40
    make("glass", "", {0, 0, 100, 20}).Get<Graphic>()->SetTouchable(false);
    make("list", "", {50, 0, 50, 50}).Add<ClipArea>();
    // The row begins at 40 across and reaches up to 70, but the list cuts it to 50 and beyond and
    // to 50 at most. Hence 45, 45 and 95, 60 find just the floor.
    make("row", "list", {40, 40, 60, 30});
    make("button", "row", {90, 40, 10, 30});
    Node& hint = make("hint", "", {0, 80, 100, 20});
    // Holds for what lies below as well: the arrow is touchable by itself, yet taps go through to
    // the floor.
    hint.Add<AlphaGroup>().SetTakesTaps(false);
    make("arrow", "hint", {0, 80, 10, 10});
    // Its size covers the whole floor, but at scale 0 it has no area to touch.
    make("shut", "", {0, 0, 100, 100}).SetScale(0);

    const struct {
        Vec2 at;
        std::string found; // frontmost first
    } cases[] = {
        {{5, 5}, "floor"},
        {{15, 15}, "floor"},
        {{38, 30}, "man floor"},
        {{60, 45}, "row list floor"},
        {{95, 45}, "button row list floor"},
        {{45, 45}, "floor"},
        {{95, 60}, "floor"},
        {{5, 85}, "floor"},
        {{101, 50}, ""},
    };
    for (const auto& [at, found] : cases) {
        EXPECT_EQ(Names(order.PickAll(at)), found) << at.x << ", " << at.y;
        const Graphic* const front = order.Pick(at);
        // With a single name or none there is no space to find, and substr then gives the text
        // whole.
        EXPECT_EQ(front != nullptr ? front->GetNode().Name() : "", found.substr(0, found.find(' ')));
    }
}

TEST_F(DrawOrderTest, GroupsFadeAndClipWhatLiesBelow) {
    Node& pop = Make({"pop", ""});
    pop.SetSize({10, 10});
    pop.Add<AlphaGroup>().SetAlpha(0.5F);
    pop.Add<ClipArea>();
    Node& list = Make({"list", "pop"});
    list.SetSize({10, 10});
    list.Add<AlphaGroup>().SetAlpha(0.5F);
    list.Add<ClipArea>();
    Make({"row", "list"});

    list.SetPosition(Vec2{2, 0});
    // Shapes here follow the tree: 0 is pop, 1 the list, 2 the row.
    const DrawOrder::Item& row = order.Items()[2];
    EXPECT_EQ(row.alpha, 0.25F);
    // The pop reaches from -5 to 5 and the list, moved by 2, from -3 to 7. Both cut the row, which
    // leaves -3 to 5, a width of 8. The alphas multiply in the same way: 0.5 times 0.5.
    EXPECT_EQ(row.clip, (Rect{-3, -5, 8, 10}));
    list.SetPosition(Vec2{-4, 0});
    pop.Get<AlphaGroup>()->SetAlpha(1);
    EXPECT_EQ(order.Items()[2].alpha, 0.5F);
    // Moved to -4 the list reaches from -9 to 1, so now the pop cuts the left side and the list
    // the right: -5 to 1.
    EXPECT_EQ(order.Items()[2].clip, (Rect{-5, -5, 6, 10}));
    EXPECT_EQ(order.Items()[0].clip, std::nullopt) << "the frame itself is seen whole";
}

} // namespace
} // namespace engine
