/*
 * Checks which targets hear of a finger, and in which order, when it taps, slides, drags or is cut
 * off. The targets write what they hear into one shared string, which a test compares and empties
 * before its next step. Input is put in at places on the canvas and takes effect when the world
 * runs its frames. Several tests depend on how many frames lie between two taps, as a second tap
 * soon after the first spares what has just appeared or been uncovered at that place.
 */
#include "ScreenWorld.h"

#include "engine/ui/TouchArea.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Shared by all targets and the sledge, so that the order between them is kept too. It outlives a
// test, which is why the fixture clears it.
std::string touches;

class Target : public Component, public TouchTarget {
public:
    bool isOfPile = false;

    bool IsOfPile() const override { return isOfPile; }
    void Pressed() override { Write("pressed"); }
    void Left() override { Write("left"); }
    void Released() override { Write("released"); }
    void Clicked() override { Write("clicked"); }
    void Swept() override { Write("swept"); }

    FIELDS(Target, Component)

private:
    void Write(const char* what) const { touches += GetNode().Name() + " " + what + ", "; }
};

class Sledge : public Component, public DragTarget {
public:
    bool moving = false;

    // While this is true, a finger that comes down belongs to the sledge, and the target under it
    // hears nothing.
    bool Held() override { return moving; }
    // Takes only movements that are more upright than level. A finger that slides sideways stays
    // with the targets.
    bool TakesDrag(Vec2 way) const override { return std::abs(way.y) > std::abs(way.x); }
    void DragBegan() override { touches += "drag, "; }
    void Dragged(Vec2) override {}
    void DragEnded() override { touches += "dragged, "; }

    FIELDS(Sledge, Component)
};

// Two targets, A at the left and B at the right, on a sledge that goes up and down. C lies on the right half of B.
struct TouchTest : testing::Test {
    ScreenWorld world;
    // Must stay before a and b: members are initialized in the order of their declaration, and
    // MakeTarget uses the sledge as the parent.
    Node& sledge = world.Make("Sledge", {0, 0}, {600, 400});
    Node& a = MakeTarget("A", {-100, 0});
    Node& b = MakeTarget("B", {100, 0});
    Node& c = world.Make("C", {125, 0}, {50, 100});

    TouchTest() {
        sledge.Add<Sledge>();
        sledge.Add<TouchArea>();
        c.Add<TouchArea>();
        touches.clear();
    }
    Node& MakeTarget(const char* name, Vec2 at) {
        Node& node = world.Make(name, at, {100, 100}, &sledge);
        node.Add<Target>();
        node.Add<TouchArea>();
        return node;
    }
};

TEST_F(TouchTest, TellsTheTargetsWhatTheFingerDoes) {
    const struct {
        const char* what;
        std::vector<Vec2> way;
        const char* heard;
    } cases[] = {
        {"a tap", {{-100, 0}}, "A pressed, A released, A clicked, "},
        {"a tap that trembles", {{-100, 0}, {-95, 5}}, "A pressed, A released, A clicked, "},
        {"off the target", {{-100, 0}, {0, 0}}, "A pressed, A left, A released, "},
        {"off and back", {{-100, 0}, {0, 0}, {-100, 0}}, "A pressed, A left, A released, A clicked, "},
        {"over to the other", {{-100, 0}, {90, 0}}, "A pressed, A left, B swept, A released, "},
        {"from nowhere", {{0, 0}, {90, 0}, {95, 0}}, "B swept, "},
        {"on something that covers", {{125, 0}}, ""},
        {"with the sledge", {{-100, 0}, {-100, 8}, {-100, 30}}, "A pressed, A released, drag, dragged, "},
    };
    for (const auto& c : cases) {
        world.Slide(c.way);
        EXPECT_EQ(std::exchange(touches, ""), c.heard) << c.what;
    }
}

TEST_F(TouchTest, DownAndUpMayFallIntoOneFrame) {
    world.Tap(a);
    EXPECT_EQ(std::exchange(touches, ""), "A pressed, A released, A clicked, ");
    // Both taps are put in before a frame runs, so the input has to keep all four events in their
    // order rather than just the latest state.
    world.input.PutDown(world.ToScreen({-100, 0}));
    world.input.PutUp(world.ToScreen({-100, 0}));
    world.input.PutDown(world.ToScreen({90, 0}));
    world.input.PutUp(world.ToScreen({90, 0}));
    world.Frames(2);
    EXPECT_EQ(touches, "A pressed, A released, A clicked, B pressed, B released, B clicked, ") << "none gets lost";
}

// What is new is spared, and what a screen has covered. Only one of a pile lets a quick finger reach what was behind.
TEST_F(TouchTest, ADoubleTapMissesWhatItsFirstHalfHasBrought) {
    Node& pop = MakeTarget("Pop", {-100, 0});
    const struct {
        const char* what;
        Vec2 at;
        int frames; // between the two
        const char* heard;
    } cases[] = {
        {"a double tap", {-100, 0}, 10, ""},
        {"which isn't exact", {-80, 20}, 10, ""},
        {"two taps", {-100, 0}, 30, "Pop pressed, Pop released, Pop clicked, "},
        {"another place", {80, 0}, 10, "B pressed, B released, B clicked, "},
    };
    for (const auto& c : cases) {
        pop.SetActive(false);
        world.Frames(30);
        world.Tap(a);
        touches.clear();
        pop.SetActive(true);
        // Only this wait differs between the cases. The 30 frames before the tap on A keep one
        // case from reaching into the next.
        world.Frames(c.frames);
        world.Tap(c.at);
        EXPECT_EQ(std::exchange(touches, ""), c.heard) << c.what;
    }
    // Pop now covers -120 to -80 of A. A part of A was in view all the time, but what counts is
    // that it was covered where the finger taps.
    pop.SetSize({40, 100}); // A looks out beside it
    for (const bool isOfPile : {true, false}) {
        pop.Get<Target>()->isOfPile = isOfPile;
        pop.SetActive(true);
        world.Frames(30);
        world.Tap(pop);
        pop.SetActive(false);
        touches.clear();
        world.Tap(a);
        EXPECT_EQ(touches, isOfPile ? "A pressed, A released, A clicked, " : "");
    }
    world.Frames(30);
    touches.clear();
    world.Tap(a);
    // The second tap follows at once and still clicks, as nothing has appeared or been uncovered
    // since the first.
    world.Tap(a);
    EXPECT_EQ(touches, "A pressed, A released, A clicked, A pressed, A released, A clicked, ");

    MakeTarget("D", {0, 0});
    world.Frames(30);
    // -60 is on A and -40 on D, only 20 units apart. D has been there for 30 frames by then, so
    // being near the first tap doesn't matter.
    world.Tap({-60, 0});
    touches.clear();
    world.Tap({-40, 0});
    EXPECT_EQ(touches, "D pressed, D released, D clicked, ") << "a neighbour was there before";
}

TEST_F(TouchTest, WhatIsInFrontTakesTheTap) {
    c.Add<AlphaGroup>().SetTakesTaps(false);
    world.Tap({125, 0});
    EXPECT_EQ(std::exchange(touches, ""), "B pressed, B released, B clicked, ") << "the cover lets taps through";
    Node& cover = world.Make("Cover", {0, 0}, {640, 1138});
    // An area without a target takes the tap all the same, so nothing behind it hears of it.
    cover.Add<TouchArea>();
    world.Tap(a);
    EXPECT_EQ(touches, "");
    cover.SetActive(false);
    sledge.Add<ClipArea>();
    // A now reaches from -350 to -250, but the sledge, 600 wide, shows only what lies right of
    // -300. So -320 is on A and clipped away, and -280 is in view.
    a.SetAnchored({-300, 0});
    world.Tap({-320, 0});
    EXPECT_EQ(touches, "") << "outside what is shown of it";
    world.Tap({-280, 0});
    EXPECT_EQ(touches, "A pressed, A released, A clicked, ");
}

TEST_F(TouchTest, ATouchThatIsCutOffClicksNothing) {
    // Runs something while the finger is down, with a frame before it so that the press has been
    // heard, and one after the finger lifts.
    const auto touch = [&](auto&& inBetween) {
        world.input.PutDown(world.ToScreen({-100, 0}));
        world.Frame();
        inBetween();
        world.input.PutUp(world.ToScreen({-100, 0}));
        world.Frame();
        return std::exchange(touches, "");
    };
    EXPECT_EQ(touch([&] { world.touch.SetEnabled(false); }), "A pressed, A released, ");
    EXPECT_EQ(touch([] {}), "") << "still off";
    world.touch.SetEnabled(true);
    // Unlike a touch layer that is switched off, a target that is hidden or destroyed itself isn't
    // told of the release.
    EXPECT_EQ(touch([&] { a.SetActive(false); }), "A pressed, ");
    a.SetActive(true);
    EXPECT_EQ(touch([&] { a.DestroyNow(); }), "A pressed, ");
    sledge.Get<Sledge>()->moving = true;
    world.Tap(b);
    EXPECT_EQ(touches, "") << "the finger only stops what moves";
}

} // namespace
} // namespace engine
