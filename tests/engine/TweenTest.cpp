/*
 * Checks the course of tweens over time: how far a value has come after a number of frames, when
 * callbacks speak up and what remains at the end. A test starts a tween on the one node, runs
 * frames and compares the position and the words that the callbacks have added to a string. The
 * expected values rest on 60 frames a second, so 0.1 seconds are six frames. References to tweens
 * turn empty once these have ended, which the tests use to see whether one still runs.
 */
#include "TestWorld.h"

#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct TweenTest : testing::Test {
    TestWorld world;
    // Declared after the world and before the node. The functions that start a tween aren't handed
    // this object, so it has to exist before a test calls them.
    Tweens tweens;
    Node& node = Node::Make("Node");
    std::string heard;

    // Timers run before the components and routines of a frame.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            world.clock.Advance();
            tweens.Update();
            world.routines.RunFrame();
            world.scene.RemoveDestroyed();
        }
    }
    Callback<> Say(std::string word) {
        // Bound to the node, so a callback stays silent once the node is gone.
        return {&node, [this, word] { heard += word + " "; }};
    }
    float X() const { return node.Position().x; }
};

TEST_F(TweenTest, EveryEaseGoesExactlyFromStartToEnd) {
    struct Case {
        Ease ease;
        float half; // what is done after half of the time
    };
    // The values follow from the formulas: InQuad gives .5 * .5 = .25, OutCubic 1 - .125 = .875.
    // The Back eases leave the range from 0 to 1 on their way, and Step does nothing until the
    // end.
    const Case cases[] = {{Ease::Linear, .5F},     {Ease::InQuad, .25F},     {Ease::OutQuad, .75F},
                          {Ease::InOutQuad, .5F},  {Ease::InCubic, .125F},   {Ease::OutCubic, .875F},
                          {Ease::InOutCubic, .5F}, {Ease::InSine, .29289F},  {Ease::OutSine, .70711F},
                          {Ease::InOutSine, .5F},  {Ease::InBack, -.0877F},  {Ease::OutBack, 1.0877F},
                          {Ease::InOutBack, .5F},  {Ease::OutBounce, .765F}, {Ease::OutElastic, 1.01563F},
                          {Ease::Smooth, .5F},     {Ease::Step, 0}};
    for (const Case& c : cases) {
        // Compared exactly, unlike the half, since a tween has to land on its goal and not just
        // near it.
        EXPECT_EQ(Eased(c.ease, 0), 0) << EnumName(c.ease);
        EXPECT_EQ(Eased(c.ease, 1), 1) << EnumName(c.ease);
        EXPECT_NEAR(Eased(c.ease, .5F), c.half, 1e-3) << EnumName(c.ease);
    }
    const Curve jump{{{0, 0}, {.25F, .75F}, {.5F, 1}, {.75F, .75F}, {1, 0}}};
    for (const Vec2 key : jump.keys) {
        EXPECT_NEAR(jump.At(key.x), key.y, 1e-6);
    }
    EXPECT_NEAR(jump.At(.4F), jump.At(.6F), 1e-5);
    // Straight lines between the keys would give .9 here, three fifths of the way from .75 to 1.
    // The curve has to be rounder than that.
    EXPECT_GT(jump.At(.4F), .9F);
}

TEST_F(TweenTest, TakesExactlyItsTimeInFrames) {
    const Ref<Tween> move = MoveTo(node, {10, 0}, 0.1F).Eased(Ease::Linear).OnDone(Say("done"));
    EXPECT_EQ(X(), 0);
    Frames(3);
    EXPECT_NEAR(X(), 5, 1e-4);
    // After five of six frames it still runs. The sixth has to end it, although adding up
    // sixtieths of a second isn't exact and could leave a tiny rest for a seventh.
    Frames(2);
    EXPECT_TRUE(move);
    Frames(1);
    EXPECT_EQ(X(), 10);
    EXPECT_EQ(heard, "done ");
    EXPECT_FALSE(move);
    EXPECT_EQ(tweens.Count(), 0U);
}

TEST_F(TweenTest, PausesCompletesAndIsKilled) {
    // Six units in six frames make one unit a frame, so the position tells how many frames have
    // counted.
    Ref<Tween> move = MoveTo(node, {6, 0}, 0.1F).Eased(Ease::Linear).OnDone(Say("one"));
    Frames(1);
    move->Pause();
    Frames(10);
    EXPECT_NEAR(X(), 1, 1e-4);
    move->Resume();
    Frames(1);
    EXPECT_NEAR(X(), 2, 1e-4);
    move->Complete();
    EXPECT_EQ(X(), 6);
    EXPECT_EQ(heard, "one ");
    move = MoveTo(node, {0, 0}, 0.1F).Eased(Ease::Linear).OnDone(Say("two"));
    const Ref<Tween> other = RotateTo(node, 90, 0.1F).OnDone(Say("three"));
    Frames(3);
    // Ends both tweens of the node without their callbacks, whereas Complete jumps to the goal and
    // calls them.
    KillTweens(node);
    Frames(10);
    EXPECT_NEAR(X(), 3, 1e-4) << "stays where it was";
    EXPECT_EQ(heard, "one ");
    EXPECT_FALSE(other);
}

TEST_F(TweenTest, LoopsThereAndBackAndByDifference) {
    // One way takes two frames and each of the two rounds four, so it is over after eight. The
    // ninth frame shows that it stays at 0.
    MoveBy(node, {4, 0}, 1 / 30.F).Eased(Ease::Linear).ThereAndBack(2).OnDone(Say("done"));
    std::string course;
    for (int i = 0; i < 9; ++i) {
        Frames(1);
        course += std::to_string(static_cast<int>(std::lround(X())));
    }
    EXPECT_EQ(course, "242024200");
    EXPECT_EQ(heard, "done ");
    const Ref<Tween> pulse = ScaleBy(node, 0.1F, 0.1F).ThereAndBack(kEndless);
    // A round takes 12 frames, so 600 frames are 50 whole rounds and the scale must be back at 1.
    Frames(600);
    EXPECT_TRUE(pulse);
    EXPECT_NEAR(node.Scale().x, 1, 1e-5) << "no drift";
}

TEST_F(TweenTest, ASequenceRunsItsPartsInOrder) {
    // Moving and turning start together and the pause waits for the longer of them. So the parts
    // end after frames 3, 6, 9 and 12, and what follows a part begins in the frame in which that
    // part ends.
    const Ref<Tween> all = Sequence(&node)
                               .Append(MoveTo(node, {1, 0}, 0.05F).OnDone(Say("moved")))
                               .Join(RotateTo(node, 90, 0.1F).OnDone(Say("turned")))
                               .Pause(0.05F)
                               .Call(Say("waited"))
                               .Append(MoveTo(node, {5, 0}, 0.05F).OnStart(Say("leaves")))
                               .OnDone(Say("done"));
    Frames(3);
    EXPECT_EQ(heard, "moved ");
    Frames(3);
    EXPECT_EQ(heard, "moved turned ");
    Frames(3);
    EXPECT_EQ(heard, "moved turned waited leaves ");
    Frames(3);
    EXPECT_EQ(heard, "moved turned waited leaves done ");
    EXPECT_EQ(X(), 5);
    EXPECT_FALSE(all);

    heard.clear();
    node.SetPosition(Vec2{});
    const Ref<Tween> hurried =
        Sequence(&node).Append(MoveTo(node, {1, 0}, 1)).Append(MoveBy(node, {1, 0}, 1)).OnDone(Say("all"));
    hurried->Complete();
    EXPECT_EQ(X(), 2);
    EXPECT_EQ(heard, "all ");
}

TEST_F(TweenTest, RollsWholeNumbersAndTellsOnlyChanges) {
    std::vector<std::int64_t> shown;
    // A float can't hold this number, so the end has to be given as the whole number itself and
    // not as a rounded product.
    const std::int64_t big = 9'000'000'000'000'001;
    Roll(&node, 0, 3, 0.5F, [&](std::int64_t n) { shown.push_back(n); });
    // Half a second is 30 frames. The ten more show that nothing is told after the end.
    Frames(40);
    EXPECT_EQ(shown, (std::vector<std::int64_t>{0, 1, 2, 3}));
    Roll(&node, 5, big, 0.5F, [&](std::int64_t n) { shown.push_back(n); });
    Frames(40);
    EXPECT_EQ(shown.back(), big) << "the last one is exact";
}

TEST_F(TweenTest, EndsWithItsOwnerAndTimesOfZeroAreOverAtOnce) {
    MoveTo(node, {7, 0}, 0).OnDone(Say("now"));
    // No frame has run, so a time of zero does its work and calls back within the call that starts
    // it.
    EXPECT_EQ(X(), 7);
    EXPECT_EQ(heard, "now ");
    const Ref<Tween> late = Hold(&node, 0.1F).OnDone(Say("never"));
    node.Destroy();
    Frames(20);
    EXPECT_EQ(heard, "now ");
    EXPECT_FALSE(late);
    const Ref<Tween> nobody = MoveTo(Ref<Node>(), {1, 1}, 1);
    EXPECT_FALSE(nobody);
}

TEST_F(TweenTest, PunchAndShakeLeaveEverythingAsItWas) {
    // Not the origin, so that a shake that returned to zero instead of to its start would be
    // noticed.
    node.SetPosition(Vec2{3, 4});
    Punch(node, 0.1F, 0.25F);
    Shake(node, 0.1F, 0.3F);
    float biggest = 0, farthest = 0;
    // 20 frames outlast both the 15 of the punch and the 18 of the shake.
    for (int i = 0; i < 20; ++i) {
        Frames(1);
        biggest = std::max(biggest, node.Scale().x - 1);
        farthest = std::max(farthest, (Vec2(node.Position()) - Vec2{3, 4}).Length());
    }
    EXPECT_GT(biggest, 0.05F);
    EXPECT_LE(biggest, 0.1F);
    EXPECT_GT(farthest, 0.05F);
    EXPECT_LE(farthest, 0.1F);
    EXPECT_EQ(Vec2(node.Position()), (Vec2{3, 4}));
    EXPECT_EQ(node.Scale(), (Vec3{1, 1, 1}));
}

} // namespace
} // namespace engine
