/*
 * Runs timers on a clock that moves 60 frames a second and compares when they rang. Ring adds a
 * name and the time to one shared text, so a single comparison covers which timers rang, when and
 * in what order. Added timers join in the next frame, and most of the cases turn on what is done
 * to a timer before that.
 */
#include "core/TimerManager.h"

#include "CoreWorld.h"

#include <stdexcept>

namespace cafe {
namespace {

struct TimerOwner final : Object {};

struct TimerTest : CoreWorld {
    TimerManager& timers = TimerManager::Instance();
    std::string rings; // "a1.50 b2.00"

    // The callback belongs to the manager but writes into the fixture, and it holds its own copy
    // of the name.
    Callback<> Ring(const std::string& name) {
        return {&timers, [this, name] {
                    char text[32];
                    std::snprintf(text, sizeof text, "%s%s%.2f", rings.empty() ? "" : " ", name.c_str(), Clock().Now());
                    rings += text;
                }};
    }
    void Add(const std::string& key, double seconds) { timers.AddTimer(key, seconds, Ring(key)); }
};

TEST_F(TimerTest, WhatIsAddedAndRemovedCountsFromTheNextFrame) {
    struct Case {
        const char* what;
        std::function<void()> atStart, afterHalfASecond;
        const char* rings; // within 5 seconds
    };
    // Times count from the call that added the timer: one of a second added at 0.5 rings at 1.50.
    // With no length it rings a frame later, at 0.5 + 1/60, written as 0.52.
    const Case cases[] = {
        {"a replaced timer is forgotten", [&] { Add("a", 1); }, [&] { Add("a", 1); }, "a1.50"},
        {"a removed one may be followed by another", [&] { Add("a", 1); },
         [&] {
             EXPECT_TRUE(timers.Destroy("a"));
             Add("a", 1);
         },
         "a1.50"},
        {"one that has not joined can't be removed", [&] { Add("a", 0.5); },
         [&] {
             Add("b", 1);
             // Still waiting to join, b can't be found by Destroy and has no time left to report.
             EXPECT_FALSE(timers.Destroy("b"));
             EXPECT_EQ(timers.GetTimerLeft("b"), 0);
         },
         "a0.50 b1.50"},
        {"removing all spares those that have not joined", [&] { Add("a", 1); },
         [&] {
             Add("b", 1);
             timers.DestroyAll();
         },
         "b1.50"},
        {"without a length it rings in the next frame", [] {}, [&] { Add("a", 0); }, "a0.52"},
        {"it may start itself again",
         [&] {
             timers.AddTimer("a", 2, {&timers, [&] {
                                          // Makes a callback and runs it at once, just to note the
                                          // time.
                                          Ring("a")();
                                          Add("a", 1);
                                      }});
         },
         [] {}, "a2.00 a3.00"},
        {"common beginnings", [&] { Add("x1", 1), Add("x2", 1), Add("y", 1); },
         [&] { timers.ClearTimerWithPrefix("x"); }, "y1.00"},
        {"no key, no length",
         [&] {
             EXPECT_FALSE(timers.AddTimer("", 1, Ring("a")));
             EXPECT_FALSE(timers.AddTimer("a", -1, Ring("a")));
         },
         [] {}, ""},
    };
    for (const Case& each : cases) {
        // Starts the times of every case at zero. That works because no timer is left from the one
        // before, as the count at the end confirms.
        Clock().SetNow(0);
        rings.clear();
        each.atStart();
        Frames(30);
        each.afterHalfASecond();
        Frames(270);
        EXPECT_EQ(rings, each.rings) << each.what;
        EXPECT_EQ(timers.Count(), 0U) << each.what;
    }
}

TEST_F(TimerTest, APauseLengthensOnlyThePresentPeriod) {
    timers.AddTimerRepeat("a", 2, Ring("a"));
    Frames(60);
    timers.BreakTimer("a");
    Frames(300);
    EXPECT_NEAR(timers.GetTimerLeft("a"), 1, 1e-6);
    // An empty beginning fits every key.
    EXPECT_NEAR(timers.GetTimerLeftWithPrefix(""), 1, 1e-6);
    timers.ResumeTimer("a");
    Frames(200);
    // One second had passed before the pause of five, and one was left after it: 1 + 5 + 1 = 7.
    // The next period has its full two seconds again.
    EXPECT_EQ(rings, "a7.00 a9.00");
}

TEST_F(TimerTest, ARepeatedOneDoesntCatchUp) {
    timers.AddTimerRepeat("a", 0.01, Ring("a"));
    Clock().SetNow(100);
    Frames(3);
    // The period is shorter than a frame and the clock has jumped by 100 seconds, yet there is one
    // ring per frame and nothing is made up for.
    EXPECT_EQ(rings, "a100.02 a100.03 a100.05");
}

TEST_F(TimerTest, AFailureOrAnOwnerThatIsGoneStopsNobodyElse) {
    ExpectError("TimerManager: oh");
    auto owner = std::make_unique<TimerOwner>();
    timers.AddTimer("gone", 0, {owner.get(), [&] { rings += "!"; }});
    timers.AddTimer("fails", 0, {&timers, [] { throw std::runtime_error("oh"); }});
    Add("a", 0);
    // Gone after its timer was added but before the first frame, so the callback has to be dropped
    // without being run.
    owner.reset();
    Frames(3);
    EXPECT_EQ(rings, "a0.02");
    // Only the exception is reported; the missing owner leaves no line.
    EXPECT_EQ(TakeLog(), "[callback] cafe::TimerManager: oh\n");
}

} // namespace
} // namespace cafe
