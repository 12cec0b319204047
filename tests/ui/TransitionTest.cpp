/*
 * Runs TransitionTool frame by frame and checks when it does the work handed to it and when the
 * hall can be used again. A styled Play covers the hall, does the work and uncovers by itself; the
 * loads and the plain image stay until they are hidden. A function passed along can hold a styled
 * one back by its answer. Overlapping, failing and abandoned transitions all have to end with a
 * free hall.
 */
#include "ScreensWorld.h"

namespace cafe {
namespace {

class TransitionTest : public ScreensWorld {
protected:
    static TransitionTool& Tool() { return *TransitionTool::Instance(); }
    // Frames until something is true; 0 when it never is.
    int FramesUntil(const std::function<bool()>& isSo) {
        // Counting starts at 1, so something true after the first frame gives 1 and 0 is left to
        // mean never.
        for (int i = 1; i < 600; ++i) {
            Frames(1);
            if (isSo()) {
                return i;
            }
        }
        return 0;
    }
};

TEST_F(TransitionTest, DoesTheWorkWhileNothingCanBeSeen) {
    struct Case {
        TransitionType style;
        int works, ends; // frames
    };
    // Both numbers count from Play: Normal does its work near frame 31 and is over near 61,
    // AllNight near 79 and 109.
    const Case cases[] = {
        {TransitionType::Normal, 31, 61}, {TransitionType::AllNight, 79, 109}, {TransitionType::Music, 31, 61}};
    for (const Case& each : cases) {
        SCOPED_TRACE(engine::EnumName(each.style));
        bool isDone = false;
        Tool().Play(each.style, [&] { isDone = true; });
        EXPECT_FALSE(IsHallFree());
        // Work that never comes gives 1 + 0, far away from 31, so the check fails as it should.
        EXPECT_NEAR(1 + FramesUntil([&] { return isDone; }), each.works, 2);
        EXPECT_FALSE(IsHallFree());
        // The second count starts where the first one stopped, so the frames up to the work are
        // added: 31 + 1 + 29 makes 61.
        EXPECT_NEAR(each.works + 1 + FramesUntil([&] { return Tool().PlayingFadeStyleType() == TransitionType::Null; }),
                    each.ends, 3);
        EXPECT_TRUE(IsHallFree());
    }
    bool isDone = false;
    // Without a style there is nothing to wait for: the work is done inside Play, before a single
    // frame has passed.
    Tool().Play(TransitionType::Null, [&] { isDone = true; });
    EXPECT_TRUE(isDone);
    EXPECT_TRUE(IsHallFree());
}

TEST_F(TransitionTest, NeverStaysForGood) {
    ExpectError("no hall");
    ExpectError("TransitionTool: ?");
    struct Worker final : Object {};
    auto worker = std::make_unique<Worker>();
    int works = 0;
    struct Case {
        const char* what;
        std::function<void()> play;
        int works;
    };
    const Case cases[] = {
        {"two at once",
         [&] {
             // The second Play comes before the first has done its work, and neither work may be
             // lost.
             Tool().Play(TransitionType::Music, [&] { ++works; }),
                 Tool().Play(TransitionType::Normal, [&] { ++works; });
         },
         2},
        {"one in the work of another",
         [&] { Tool().Play(TransitionType::Music, [&] { Tool().Play(TransitionType::Music, [&] { ++works; }); }); }, 1},
        {"work that fails", [] { Tool().Play(TransitionType::Music, [] { throw std::runtime_error("no hall"); }); }, 0},
        {"a question that fails",
         [] {
             Tool().Play(TransitionType::Music, nullptr,
                         [](TransitionState) -> float { throw std::runtime_error("?"); });
         },
         0},
        {"somebody who never lets go, and is gone",
         [&] {
             // An answer of 0 keeps the cover up, here for 120 frames where Music is otherwise
             // over after about 61. Only the end of the worker lets go.
             Tool().Play(TransitionType::Music, worker.get(), [](TransitionState) { return 0.0F; });
             Frames(120);
             EXPECT_FALSE(IsHallFree());
             worker.reset();
         },
         0},
        {"a load", [&] { Tool().Play([&] { ++works, Tool().Hide([&] { ++works; }); }, true); }, 2},
        {"a load that another one follows",
         [&] {
             Tool().Play([] {}, false);
             Frames(60);
             Tool().Hide([&] { ++works; });
             // The new cover is asked for while the old one is just leaving. Both callbacks count,
             // one from Hide and one from this Play.
             Tool().Play([&] { ++works; }, false);
             Frames(40); // the first one's end doesn't uncover the second
             EXPECT_FALSE(IsHallFree());
             Frames(60);
             Tool().Hide({});
         },
         2},
        {"the plain image", [&] { Tool().PlayNoraml([&] { ++works, Tool().HideNoraml([&] { ++works; }); }); }, 2},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        // The cases share this counter, and each needs the free hall that the one before leaves
        // behind.
        works = 0;
        each.play();
        Frames(1);
        EXPECT_FALSE(IsHallFree());
        Frames(240);
        EXPECT_EQ(works, each.works);
        EXPECT_TRUE(IsHallFree());
    }
}

TEST_F(TransitionTest, WaitsAsLongAsItIsAskedTo) {
    float progress = 0.5F;
    std::string states;
    Tool().Play(TransitionType::Music, nullptr, [&](TransitionState state) {
        states += std::to_string(static_cast<int>(state));
        return progress;
    });
    Frames(300);
    // State 3 is asked again and again as long as the answer is below 1.
    EXPECT_EQ(states.substr(0, 4), "1233");
    EXPECT_FALSE(IsHallFree());
    states.clear();
    progress = 1;
    Frames(60);
    // With the answer at 1, state 3 is asked a last time, then 4 and 5 follow once each.
    EXPECT_EQ(states, "345");
    EXPECT_TRUE(IsHallFree());
}

} // namespace
} // namespace cafe
