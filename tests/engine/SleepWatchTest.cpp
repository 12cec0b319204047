#include "engine/time/SleepWatch.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(SleepWatchTest, TellsOfEachSleepOnce) {
    const struct {
        double always, awake;
        bool hasSlept;
    } looks[] = {
        {5000, 1000, false}, // it slept before the game began
        {5600, 1600, false}, // and may work for long between two looks
        {5601.5, 1601, false}, {5700, 1602, true}, {5701, 1603, false}, {5704, 1604, true},
    };
    SleepWatch watch;
    for (const auto& [always, awake, hasSlept] : looks) {
        EXPECT_EQ(watch.HasSlept(always, awake), hasSlept) << always;
    }
}

} // namespace
} // namespace engine
