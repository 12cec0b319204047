/*
 * Follows nodes and their components through life, and checks the order of siblings, places in the
 * world, anchors and searches. Diary components write each call they get into one shared string,
 * and Take hands that string over and empties it, so a check sees only what happened since the
 * last one. The fixture clears it, as it outlives a single test. Components are created when they
 * first become visible, start in the next frame before any step, and are removed at the end of
 * their life by a frame or at once by DestroyNow.
 */
#include "TestWorld.h"

#include <gtest/gtest.h>
#include <stdexcept>

namespace engine {
namespace {

std::string trace;

// Writes down its life.
class Diary : public Component {
public:
    std::string name;
    std::function<void()> inStep;

    void Created() override { trace += name + "created "; }
    void Started() override { trace += name + "started "; }
    void Shown() override { trace += name + "shown "; }
    void Hidden() override { trace += name + "hidden "; }
    void Step() override {
        trace += name + "step ";
        if (inStep) {
            inStep();
        }
    }
    void Destroyed() override { trace += name + "destroyed "; }

    FIELDS(Diary, Component)
};

struct SceneTest : testing::Test {
    TestWorld world;

    SceneTest() { trace.clear(); }
    static std::string Take() { return std::exchange(trace, ""); }
    // Leaves the node hidden, since a visible one would write "created" before the diary has its
    // name. The caller shows it when all is filled in.
    static Diary& Write(Node& node, std::string name) {
        node.SetActive(false);
        Diary& diary = node.Add<Diary>();
        diary.name = std::move(name);
        return diary;
    }
};

TEST_F(SceneTest, AComponentLivesThroughItsStepsInOrder) {
    Node& parent = Node::Make("Parent");
    parent.SetActive(false);
    Node& node = Node::Make("Child", &parent);
    Write(node, "").GetNode().SetActive(true);
    world.Frame();
    EXPECT_EQ(Take(), "") << "nothing runs below a hidden node";
    parent.SetActive(true);
    EXPECT_EQ(Take(), "created shown ") << "the caller still fills it, so it hasn't started";
    world.Frame();
    EXPECT_EQ(Take(), "started step ");
    // Hiding and showing again neither creates nor starts a second time.
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(Take(), "hidden shown ");
    world.Frame();
    EXPECT_EQ(Take(), "step ");
    node.Destroy();
    // Destroy only marks the node; its calls come with the next frame.
    EXPECT_EQ(Take(), "");
    world.Frame();
    EXPECT_EQ(Take(), "hidden destroyed ") << "no step after it is gone";
    EXPECT_EQ(parent.ChildCount(), 0U);
}

TEST_F(SceneTest, ADestroyedBranchIsGoneForEverybodyAtOnce) {
    Node& parent = Node::Make("Parent");
    Node& child = Node::Make("Child", &parent);
    Diary& diary = child.Add<Diary>();
    const Ref<Node> childRef = child;
    const Ref<Diary> diaryRef = diary;
    parent.Destroy();
    EXPECT_FALSE(childRef);
    EXPECT_FALSE(diaryRef);
    EXPECT_EQ(world.scene.Find("Child"), nullptr);
    // Destroying again what is already marked must do no harm, and the frame below has to cope
    // with a child that went before its parent.
    parent.Destroy();
    child.DestroyNow();
    world.Frame();
    EXPECT_EQ(world.scene.NodeCount(), 1U);
}

TEST_F(SceneTest, StepsMayDestroyHideAndMakeOthers) {
    ExpectError("and then it fails");
    Diary& first = Write(Node::Make("1"), "1");
    Diary& second = Write(Node::Make("2"), "2");
    Diary& third = Write(Node::Make("3"), "3");
    for (Diary* diary : {&first, &second, &third}) {
        diary->GetNode().SetActive(true);
    }
    first.inStep = [&] {
        second.GetNode().DestroyNow();
        third.GetNode().SetActive(false);
        Write(Node::Make("4"), "4").GetNode().SetActive(true);
        first.inStep = nullptr;
        throw std::runtime_error("and then it fails");
    };
    // Drops what being created and shown has written, so the next check begins with the frame.
    Take();
    world.Frame();
    // All three start before the first step runs. The second and third are gone or hidden by then
    // and get no step, and the fourth has to wait for the next frame to start.
    EXPECT_EQ(Take(), "1started 2started 3started 1step 2hidden 2destroyed 3hidden 4created 4shown ");
    world.Frame();
    // The error ended neither the frame nor the first diary, which steps again.
    EXPECT_EQ(Take(), "4started 1step 4step ");
}

TEST_F(SceneTest, SiblingsMoveAsIfTakenOutAndPutIn) {
    Node& parent = Node::Make("Parent");
    for (const char* name : {"A", "B", "C", "D"}) {
        Node::Make(name, &parent);
    }
    const auto order = [&] {
        std::string names;
        for (const auto& child : parent.Children()) {
            names += child->Name();
        }
        return names;
    };
    // The index counts without the moved node: taking A out leaves BCD, and place 2 in that gives
    // BCAD.
    parent.Find("A")->SetSiblingIndex(2);
    EXPECT_EQ(order(), "BCAD");
    parent.Find("D")->SetFirstSibling();
    EXPECT_EQ(order(), "DBCA");
    parent.Find("B")->SetLastSibling();
    EXPECT_EQ(order(), "DCAB");
}

TEST_F(SceneTest, ANewParentKeepsThePlaceInTheWorldOrBelowTheParent) {
    Node& left = Node::Make("Left");
    left.SetPosition(Vec3(-2, 1, 5));
    left.SetScale(2);
    left.SetRotation(90);
    Node& right = Node::Make("Right");
    right.SetPosition(Vec2(4, 4));
    Node& node = Node::Make("Node", &left);
    node.SetPosition(Vec2(1, 0));
    // Below Left, (1, 0) is doubled to (2, 0), turned by 90 degrees to (0, 2) and moved by (-2,
    // 1), which gives (-2, 3).
    EXPECT_NEAR(node.WorldPosition().x, -2, 1e-5);
    EXPECT_NEAR(node.WorldPosition().y, 3, 1e-5);
    node.SetParent(right, Node::Keep::World);
    EXPECT_NEAR(node.WorldPosition().x, -2, 1e-5);
    EXPECT_NEAR(node.WorldPosition().y, 3, 1e-5);
    EXPECT_NEAR(node.WorldScale().x, 2, 1e-5);
    EXPECT_NEAR(node.WorldRotation(), 90, 1e-4);
    node.SetParent(left, Node::Keep::Local);
    // Below Right the node had to stand at -2 - 4 = -6 to keep its place in the world. Keep::Local
    // takes that number over unchanged.
    EXPECT_NEAR(node.Position().x, -6, 1e-5);
}

TEST_F(SceneTest, AnchorsTieARectangleToItsParent) {
    Node& parent = Node::Make("Parent");
    parent.SetSize({400, 200});
    Node& node = Node::Make("Node", &parent);
    struct Case {
        Vec2 min, max, pivot, at, delta;
        Rect inParent; // counted from the parent's middle
    };
    // The size is the span between the anchors plus delta: in the second case 400 - 20 by 200 -
    // 20. In the third the pivot, the upper right corner, sits 5 inside the parent's corner (200,
    // 100), so the rectangle begins at 195 - 50 = 145.
    const Case cases[] = {
        {{.5F, .5F}, {.5F, .5F}, {.5F, .5F}, {10, 0}, {40, 20}, {-10, -10, 40, 20}},
        {{0, 0}, {1, 1}, {.5F, .5F}, {0, 0}, {-20, -20}, {-190, -90, 380, 180}},
        {{1, 1}, {1, 1}, {1, 1}, {-5, -5}, {50, 50}, {145, 45, 50, 50}},
        {{0, 1}, {1, 1}, {.5F, 1}, {0, 0}, {0, 60}, {-200, 40, 400, 60}},
    };
    for (const Case& c : cases) {
        node.SetAnchors(c.min, c.max);
        node.SetPivot(c.pivot);
        node.SetAnchored(c.at);
        node.SetSizeDelta(c.delta);
        EXPECT_EQ(node.WorldRect(), c.inParent);
    }
    parent.SetSize({600, 200});
    // The last case still holds, a strip along the top: its width follows the parent to 600, its
    // height stays 60.
    EXPECT_EQ(node.WorldRect(), (Rect{-300, 40, 600, 60}));
}

TEST_F(SceneTest, FindsByPathByLevelAndByType) {
    Node& top = Node::Make("Top");
    Node& deep = Node::Make("X", &Node::Make("A", &top));
    Node& near = Node::Make("X", &top);
    EXPECT_EQ(top.Find("A/X"), &deep);
    // A comes before the near X among the children, so a search going down branch by branch would
    // find the deep one.
    EXPECT_EQ(top.FindDeep("X"), &near) << "the nearest level first";
    Diary& hidden = deep.Add<Diary>();
    deep.SetActive(false);
    // Hidden nodes are left out unless asked for, whereas GetAbove begins at the node itself and
    // finds it though hidden.
    EXPECT_EQ(top.GetBelow<Diary>(), nullptr);
    EXPECT_EQ(top.GetBelow<Diary>(true), &hidden);
    EXPECT_EQ(deep.GetAbove<Diary>(), &hidden);
    EXPECT_EQ(deep.Path(), "Top/A/X");
}

} // namespace
} // namespace engine
