#include "../GameWorld.h"

#include "drive/road/Errands.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

using RoadTest = GameWorld;

// A new player gets ahead by what he sees and taps, from the comic to a café with half its staff.
TEST_F(RoadTest, FirstQuarterOfAnHour) {
    const std::string diary = Do("road 0.12");
    EXPECT_GT(GameDataManager::Record<TutorialMissionUserData>().CurrentMissionOrder, 18) << diary;
    for (const char* const milestone : {"* the first purchase", "* the first of the staff", "nothing to buy"}) {
        EXPECT_NE(diary.find(milestone), std::string::npos) << milestone << '\n' << diary;
    }
}

// Wherever he is, each thing on sale can be reached by taps alone.
TEST_F(RoadTest, AllWaresAreInReach) {
    Do("enter club");
    Do("cause regulars");
    for (const drive::Purchase& ware : drive::Purchases()) {
        std::string step;
        for (int taps = 0; taps < 20 && step != "tap " + ware.doing.front().what; ++taps) {
            step = ware.Whole().NextStep();
            Answer(step);
            Do("step 0.6");
        }
        EXPECT_EQ(step, "tap " + ware.doing.front().what) << ware.id;
        Do("enter");
    }
}

} // namespace
} // namespace cafe
