/*
 * Runs coroutines on a component and checks in which frame they go on, and what ends them. The
 * actor's routines write into its trace, so the order of their steps can be read from one string.
 * StartRoutine runs a routine up to its first wait, and later frames resume it until it finishes,
 * fails, is stopped or loses its host.
 */
#include "TestWorld.h"

#include <gtest/gtest.h>
#include <stdexcept>

namespace engine {
namespace {

class Actor : public Component {
public:
    std::string trace;
    bool ready = false;

    template <class Wait>
    Routine WaitOnce(Wait wait) {
        co_await wait;
        trace += "done";
    }
    Routine Act() {
        trace += "1";
        co_await Inner();
        trace += "4";
        co_await NextFrame{};
        trace += "5";
    }
    Routine Inner() {
        trace += "2";
        co_await NextFrame{};
        trace += "3";
    }
    // Destroys its own host in the middle of a step, so the lines up to the next wait still run
    // but those after it don't.
    Routine EndItself() {
        co_await NextFrame{};
        GetNode().Destroy();
        trace += "still here"; // the step being executed finishes
        co_await NextFrame{};
        trace += "never";
    }
    Routine Fail() {
        co_await NextFrame{};
        throw std::runtime_error("lost the key");
    }
    Routine OuterOfFail() {
        try {
            co_await Fail();
        } catch (const std::exception& e) {
            trace += e.what();
        }
    }

    FIELDS(Actor, Component)
};

struct RoutineTest : testing::Test {
    TestWorld world;
    Actor& actor = Node::Make("Actor").Add<Actor>();

    // Counts frames until the routine writes "done", and gives -1 if that doesn't happen within
    // 999. The trace must be empty at the start, which is why it is cleared for the next call.
    int FramesUntilDone(Routine routine) {
        actor.StartRoutine(std::move(routine));
        for (int frame = 1; frame < 1000; ++frame) {
            world.Frame();
            if (actor.trace == "done") {
                actor.trace.clear();
                return frame;
            }
        }
        return -1;
    }
};

TEST_F(RoutineTest, WaitsLastExactlySoManyFrames) {
    // The waits then begin at a clock time other than zero.
    world.Frames(7);
    struct Case {
        float seconds;
        int frames;
    };
    // A frame is 1/60 of a second: 0.05 makes 3 frames, 0.5 makes 30. Even a wait of 0 lasts until
    // the next frame.
    for (const auto& [seconds, frames] : {Case{0, 1}, {0.01F, 1}, {0.05F, 3}, {0.1F, 6}, {0.5F, 30}, {1.5F, 90}}) {
        EXPECT_EQ(FramesUntilDone(actor.WaitOnce(Seconds{seconds})), frames) << seconds;
        EXPECT_EQ(FramesUntilDone(actor.WaitOnce(RealSeconds{seconds})), frames) << seconds;
    }
    world.clock.SetScale(2);
    // At double scale game time needs half the frames, while real time doesn't notice.
    EXPECT_EQ(FramesUntilDone(actor.WaitOnce(Seconds{0.5F})), 15);
    EXPECT_EQ(FramesUntilDone(actor.WaitOnce(RealSeconds{0.5F})), 30);
    world.clock.SetScale(1);
    EXPECT_EQ(FramesUntilDone(actor.WaitOnce(NextFrame{})), 1);
    EXPECT_EQ(FramesUntilDone(actor.WaitOnce(EndOfFrame{})), 1);
    EXPECT_LE(FramesUntilDone(actor.WaitOnce(NextFixedStep{})), 2);
    int asked = 0;
    // The question is asked once a frame, beginning with the frame after the start, so the fourth
    // answer comes in frame 4.
    EXPECT_EQ(FramesUntilDone(actor.WaitOnce(Until{[&] { return ++asked == 4; }})), 4);
}

TEST_F(RoutineTest, RunsToItsFirstWaitAtOnceAndWaitsForInnerOnes) {
    const Ref<RoutineRun> run = actor.StartRoutine(actor.Act());
    EXPECT_EQ(actor.trace, "12");
    world.Frame();
    // When the inner routine ends, the outer one goes on in the same frame: 3 and 4 come together.
    EXPECT_EQ(actor.trace, "1234");
    EXPECT_TRUE(run);
    world.Frame();
    EXPECT_EQ(actor.trace, "12345");
    EXPECT_FALSE(run);
}

TEST_F(RoutineTest, EndsWithItsHostButNotInTheMiddleOfAStep) {
    Ref<Actor> host = actor;
    std::string trace;
    actor.StartRoutine(actor.EndItself());
    // Only the routines run here, since a whole frame would also remove the destroyed node, and
    // its trace is still read below.
    world.clock.Advance();
    world.routines.RunFrame();
    EXPECT_EQ(actor.trace, "still here");
    EXPECT_FALSE(host);
    world.Frames(3);
    EXPECT_EQ(world.routines.Count(), 0U);
}

TEST_F(RoutineTest, EndsWhenItsHostIsHiddenOrItIsStopped) {
    actor.StartRoutine(actor.WaitOnce(NextFrame{}));
    // Hiding the host ends the routine for good; showing it again below doesn't resume it.
    actor.GetNode().SetActive(false);
    EXPECT_FALSE(actor.StartRoutine(actor.WaitOnce(NextFrame{}))) << "a hidden host starts nothing";
    actor.GetNode().SetActive(true);
    actor.StartRoutine(actor.WaitOnce(NextFrame{}))->Stop();
    world.Frames(3);
    EXPECT_EQ(actor.trace, "");
    EXPECT_EQ(world.routines.Count(), 0U);
}

TEST_F(RoutineTest, AnErrorReachesTheRoutineThatWaitsAndEndsNothingElse) {
    ExpectError("lost the key");
    ExpectError("bad question");
    actor.StartRoutine(actor.Fail());
    // The exception comes out of the co_await in the outer routine, which catches it and writes it
    // down.
    actor.StartRoutine(actor.OuterOfFail());
    actor.StartRoutine(actor.WaitOnce(Until{[]() -> bool { throw std::runtime_error("bad question"); }}));
    world.Frames(2);
    EXPECT_EQ(actor.trace, "lost the key");
    EXPECT_EQ(world.routines.Count(), 0U);
}

} // namespace
} // namespace engine
