/*
 * Runs a whole engine, with and without a window, and checks what happens within a frame, how
 * pictures and frames relate on a slow display, the shape of the window and the clocks. Two test
 * components do the watching: one writes each of its calls to a shared string, the other compares
 * the engine's count of pictures from step to step. The engine has to exist before nodes are made,
 * and the video driver is chosen through the environment before RunWindow.
 */
#include "../TestFolder.h"
#include "../TestLog.h"

#include "engine/Engine.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Image.h"
#include "engine/files/Workers.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <thread>

namespace engine {
namespace {

// Shared by the reporter, the timer and the posted job, so their order among each other can be
// read from one string.
std::string said;

// Says when it is asked to do what.
class Reporter final : public Component, public TouchTarget {
public:
    void Pressed() override { said += "input "; }
    void FixedStep() override { said += "fixed "; }
    void Step() override { said += "step "; }
    void LateStep() override {
        said += "late ";
        // Changes the layout as late as a component can, so the frame has to arrange the row once
        // more before it ends.
        GetNode().SetSize({50, 50});
    }
    void Destroyed() override { said += "removed "; }
    Routine Wait() {
        co_await NextFrame{};
        said += "routine ";
    }
    Routine WaitForTheEnd(Ref<Node> neighbour) {
        co_await EndOfFrame{};
        // The neighbour stands elsewhere than remembered if the row was arranged after LateStep.
        // The word "layout" thus reports a result, not a call.
        said += neighbour->WorldRect().x == before_ ? "end " : "layout end ";
        GetNode().Destroy();
    }
    void Remember(const Node& neighbour) { before_ = neighbour.WorldRect().x; }

    FIELDS(Reporter, Component)

private:
    float before_ = 0;
};

// Each frame brings something new to see, and now and then one takes long.
class Sluggard final : public Component {
public:
    int most = 0; // frames in a row before which no picture was drawn
    bool drawsAtTheEnd = false;

    void Started() override { StartRoutine(Watch()); }
    // Moves each time, so there is a new picture to draw. If the count of pictures is the same as
    // at the last step, one more frame went unseen; otherwise the row starts again at 0. Frames
    // 10, 30, 50 and so on sleep 100 ms to fall behind. It quits once four in a row went unseen,
    // or at frame 600 so that the test ends anyway.
    void Step() override {
        GetNode().SetAnchored({static_cast<float>(++frames_ % 100), 0});
        unseen_ = Pictures() == pictures_ ? unseen_ + 1 : 0;
        most = std::max(most, unseen_);
        pictures_ = Pictures();
        if (frames_ % 20 == 10) {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
        }
        if (most >= 4 || frames_ == 600) {
            Engine::Get().Quit();
        }
    }
    // No picture may be drawn between Step and LateStep.
    void LateStep() override { EXPECT_EQ(Pictures(), pictures_); }
    Routine Watch() {
        while (true) {
            co_await EndOfFrame{};
            // One more than at Step means that this frame's picture was already drawn when the
            // routine went on.
            drawsAtTheEnd = drawsAtTheEnd || Pictures() == pictures_ + 1;
        }
    }
    static std::uint64_t Pictures() { return Engine::Get().GetWork().pictures; }

    FIELDS(Sluggard, Component)

private:
    int frames_ = 0, unseen_ = 0;
    std::uint64_t pictures_ = 0;
};

struct EngineTest : testing::Test {
    // Declared before the canvas and so made first.
    Engine engine{Options()};
    Node& canvas = Node::Make("Canvas");

    EngineTest() {
        ExpectError("no font"); // nor any other content
        canvas.Add<Canvas>();
    }
    // Static, so that a test without the fixture can start from the same options.
    static EngineOptions Options() {
        EngineOptions options;
        options.content = "/nowhere/content";
        options.saves = TestFolder("engine");
        options.size = {320, 569};
        options.sound = false;
        return options;
    }
    Node& Square(const char* name, Node& parent) {
        Node& node = Node::Make(name, &parent);
        node.SetSize({100, 100});
        node.Add<Image>().SetTouchable(true);
        return node;
    }
};

TEST_F(EngineTest, AFrameDoesEverythingInItsOrder) {
    Node& row = Node::Make("Row", &canvas);
    row.SetSize({300, 100});
    row.Add<RowLayout>();
    Reporter& reporter = Square("Reporter", row).Add<Reporter>();
    Node& neighbour = Square("Neighbour", row);
    engine.Run(4 * Clock::kFrame); // the fifth has one fixed step
    // The frames before have left the node at 50, by way of LateStep. It goes back to 100 and the
    // row is arranged by hand, so that the neighbour's remembered place is the one for the full
    // width.
    reporter.GetNode().SetSize({100, 100});
    Layout::Get().Update();
    reporter.Remember(neighbour);
    reporter.StartRoutine(reporter.WaitForTheEnd(neighbour));
    reporter.StartRoutine(reporter.Wait());
    engine.timers.Add(&reporter, [] { said += "timer "; });
    Workers::Get().Post([] { said += "posted "; });
    Input::Get().PutDown(Camera::Main().ToScreen(reporter.GetNode().WorldRect().Center()));
    // Comes last before the frame, to drop what the first four frames wrote.
    said.clear();
    engine.Frame();
    EXPECT_EQ(said, "input fixed posted timer step routine late layout end removed ");
}

// On a display without a GPU, which draws as well.
TEST_F(EngineTest, ASlowDisplayGetsSeveralFramesAPicture) {
    ExpectError("no display");
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    const Sluggard& sluggard = Square("Sluggard", canvas).Add<Sluggard>();
    ASSERT_TRUE(engine.RunWindow());
    EXPECT_GE(sluggard.most, 4);
    EXPECT_TRUE(sluggard.drawsAtTheEnd);

    setenv("SDL_VIDEODRIVER", "nothing", 1);
    EXPECT_FALSE(engine.RunWindow()) << "no display: said, not crashed";
    unsetenv("SDL_VIDEODRIVER");
}

TEST(EngineWindowTest, ItKeepsItsShapeOnADisplayThatIsTooNarrow) {
    ExpectError("no font");
    EngineOptions options = EngineTest::Options();
    options.size = {2000, 500};
    Engine engine(options);
    // Ends the loop after the first frame, as RunWindow would otherwise go on.
    engine.frameEnded.Add(Callback<>([&engine] { engine.Quit(); }));
    setenv("SDL_VIDEODRIVER", "dummy", 1); // of 1024x768
    ASSERT_TRUE(engine.RunWindow());
    unsetenv("SDL_VIDEODRIVER");
    // The shape is 4 to 1, so a width cut down to 1024 leaves a height of 256.
    EXPECT_EQ(Camera::ScreenSize(), Vec2(1024, 256));
}

TEST_F(EngineTest, EveryClockCanBeSet) {
    Clock& clock = Clock::Get();
    clock.SetNow(100);
    clock.SetReal(2000);
    clock.SetUtc(1'700'000'000);
    engine.Run(3);
    EXPECT_NEAR(clock.Now(), 103, 1e-6);
    EXPECT_NEAR(clock.Real(), 2003, 1e-6);
    EXPECT_EQ(clock.Utc(), 1'700'000'003);
    // In such zone names the sign counts westwards: "UTC-8" is eight hours ahead, so 22:13 becomes
    // 6:13.
    clock.SetZone("UTC-8");
    EXPECT_EQ(clock.ZoneOffset(clock.Utc()), 8 * 3600);
    EXPECT_EQ(clock.Local(clock.Utc()).tm_hour, 6); // 22:13 of the day before in UTC
    clock.SetZone("");
}

// So the same seed is the same game on any day and in any zone.
TEST(EngineCalendarTest, EachRunWithoutAWindowBeginsOnTheSameMorning) {
    for (const char* const zone : {"UTC0", "<+14>-14", "HST10"}) {
        // Set through a clock that is gone at once. The next one begins in that zone, which shows
        // that the zone isn't kept in the clock.
        Clock(Clock::Source::Frames).SetZone(zone);
        const Clock clock(Clock::Source::Frames);
        const std::tm begins = clock.Local(clock.Utc());
        // tm_yday counts from 0, so 124 is the 125th day of the year.
        EXPECT_EQ(Format("{} {}:{}", begins.tm_yday, begins.tm_hour, begins.tm_min), "124 8:0") << zone;
    }
    Clock later(Clock::Source::Frames, 1'900'000'000);
    EXPECT_EQ(later.Utc(), 1'900'000'000);
    later.SetZone("");
}

} // namespace
} // namespace engine
