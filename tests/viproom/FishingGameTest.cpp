/*
 * Drives the fishing game through its states: nothing, a nibble, a bite, the battle, and success
 * or failure. One test plays a whole evening through the button; the others put the model into a
 * state, or wait for one with Await, and check what taps and time make of it. Tap on the model
 * leads straight to the next state, while the fish in the row and the payment need steps to
 * follow.
 */
#include "ArcadeWorld.h"

#include "core/TimerManager.h"
#include "ui/MessageText.h"
#include "viproom/fishing/FishingGameController.h"

namespace cafe {
namespace {

using State = FishingGameModel::FishingActionState;

struct FishingGameTest : ArcadeWorld {
    static FishingGameModel& Model() { return FishingGameController::Instance().GetModel(); }
    static State Now() { return Model().actionState.Value(); }
    static std::size_t InRow() { return Find<Window_FishingGame>()->GetNode().FindDeep("GotFish")->ChildCount(); }

    void Await(State state) const {
        // Waits up to 100 ticks, or 10 seconds. The ASSERT below ends this helper, not the test
        // that calls it.
        for (int tick = 0; tick < 100 && Now() != state; ++tick) {
            Do("step 0.1");
        }
        ASSERT_EQ(Now(), state);
    }
};

TEST_F(FishingGameTest, WhoWaitsAndThenTapsLikeMadHasARichEvening) {
    StartGame("Game1003");
    const std::int64_t before = Count("goods_coin");
    const engine::Node& button = *Find<Window_FishingGame>()->GetNode().Find("ControlButton");
    const engine::Node& message = UIManager::Instance()->floatText->GetNode();
    while (Model().isGameRunning.Value()) {
        // In no tick of the play may the floating message lie over the button he has to tap.
        EXPECT_FALSE(message.IsActive() && message.WorldRect().Overlaps(button.WorldRect()));
        // The first tap at a bite hooks the fish, and those in the battle pull it out. In other
        // states he keeps still, since a tap at a nibble loses the fish.
        if (Now() == State::Fishing_Down || Now() == State::FishingFinish_Battle) {
            Do("tap ControlButton");
        }
        Do("step 0.1");
    }
    const int fish = Model().curGotFish.Value();
    EXPECT_GE(fish, 8);
    EXPECT_EQ(Model().GetScore(), 200 * fish);
    // 8 fish bring 3 turns, 9 or more bring 4.
    EXPECT_EQ(Model().GetLotteryCount(), 1 + 2 + (fish >= 9 ? 1 : 0));
    EXPECT_TRUE(Model().GetIsWin());
    const int earned = Model().vipCoins.Value();
    EXPECT_GT(earned, 0);
    // The last fish needs time to reach the row before the row can be counted.
    Do("step 3");
    EXPECT_EQ(InRow(), static_cast<std::size_t>(fish));
    LeaveGame();
    EXPECT_EQ(Count("goods_coin"), before + earned);
}

TEST_F(FishingGameTest, TheMomentOfATapDecides) {
    const struct {
        State before;
        int taps;
        State after;
    } cases[] = {
        {State::NoFishing, 30, State::NoFishing},
        {State::Fishing_Slight, 1, State::Complete_Fail},
        {State::Fishing_Slight, 30, State::Complete_Fail},
        {State::Fishing_Down, 0, State::Fishing_Down},
        {State::Fishing_Down, 1, State::FishingFinish_Battle},
        {State::Fishing_Down, 1 + 11, State::FishingFinish_Battle},
        {State::Fishing_Down, 1 + 12, State::Complete_Suc},
        {State::Fishing_Down, 1 + 30, State::Complete_Suc}, // one fish, not two
        {State::Complete_Fail, 30, State::Complete_Fail},
    };
    StartGame("Game1003");
    for (const auto& each : cases) {
        // The cases share one model, so the hits are put back along with the state. No step lies
        // between the taps, so time has no part in the result.
        Model().playerHitFish.SetValue(0);
        Model().actionState.SetValue(each.before);
        for (int tap = 0; tap < each.taps; ++tap) {
            Model().Tap();
        }
        EXPECT_EQ(Now(), each.after) << static_cast<int>(each.before) << ", " << each.taps;
    }
}

TEST_F(FishingGameTest, AFishWaitsForNobody) {
    StartGame("Game1003");
    Await(State::Fishing_Down);
    // Await looks once in 0.1 seconds, and the bite ends on a tick as well; 1.4 leaves room for
    // both.
    Do("step 1.4"); // 1.2, and a tick
    EXPECT_EQ(Now(), State::NoFishing);

    Await(State::Fishing_Down);
    Do("tap ControlButton");
    // Between 2.9 and 3.3 seconds after the hook the battle is lost without further taps.
    Do("step 2.9");
    EXPECT_EQ(Now(), State::FishingFinish_Battle);
    Do("step 0.4");
    EXPECT_EQ(Now(), State::Complete_Fail);
    EXPECT_EQ(Model().curGotFish.Value(), 0);
}

TEST_F(FishingGameTest, TimeRunsOutWithAFishOnTheHook) {
    StartGame("Game1003");
    Await(State::Fishing_Down);
    Do("tap ControlButton");
    Model().countdown.SetValue(0.05F);
    Do("step 0.2");
    EXPECT_EQ(Now(), State::Complete_Fail);
    // An evening that lasts until the countdown ends counts as won, even without a fish.
    EXPECT_TRUE(Model().GetIsWin());
    for (int tap = 0; tap < 30; ++tap) {
        Model().Tap(); // too late
    }
    EXPECT_EQ(Model().GetScore(), 0);
    Do("step 1");
    LeaveGame();
}

TEST_F(FishingGameTest, AGameThatIsClosedEarlyLeavesNothingBehind) {
    StartGame("Game1003");
    Await(State::Fishing_Down);
    // One tap for the hook; the needClickToPick taps after it decide the battle.
    Model().Tap();
    for (int tap = 0; tap < Model().needClickToPick; ++tap) {
        Model().Tap();
    }
    Do("step 1.1"); // the fish is on its way to the row
    MiniGameController::Instance().CloseGame("Game1003");
    Do("step 3");
    EXPECT_EQ(Find<Window_FishingGame>(), nullptr);
    // A tick that outlived the window would go on moving the model of the next game.
    EXPECT_FALSE(TimerManager::Instance().IsRunning("FishingGameTick"));

    // Started without the pop, on the same controller: points and fish of the closed game must not
    // show up in the new one.
    MiniGameController::Instance().StartGame("Game1003", {}, {});
    Do("step 5");
    EXPECT_TRUE(Model().isGameRunning.Value());
    EXPECT_EQ(Model().GetScore(), 0);
    EXPECT_EQ(InRow(), 0U);
}

} // namespace
} // namespace cafe
