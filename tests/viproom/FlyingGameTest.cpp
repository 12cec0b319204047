/*
 * Tests the flying game at three levels: a whole play through the screen, the overlap of player
 * and pillars by itself, and a hundred plays per kind of player on a bare model. Pilot stands in
 * for the player. It looks at the nearest gap once a frame and says when to tap, with a random
 * error in time for people and none for the play that must succeed.
 */
#include "ArcadeWorld.h"

#include "engine/base/Random.h"
#include "viproom/flying/FlyingGameController.h"

namespace cafe {
namespace {

// Somebody who taps in time to stay above the lower edge of the gap; he is late or early by a little.
class Pilot {
public:
    explicit Pilot(float error) : error_(error) {}

    bool WantsToTap(const FlyingGameModel& model) {
        constexpr float kAim = 0.4F, kOwnHeight = 46, kGravity = 1962;
        const FlyingGameModel::PillarPairInfo& gap = model.allPillarsReady.front();
        // The aim lies 0.4 of the way up the room that is left once his own height is taken off
        // the gap.
        const float aim = gap.bottomHeight + kAim * (gap.gapHeight - kOwnHeight);
        // Where he takes himself to be, off_ seconds from now. At 400, with a speed of -300 and
        // 0.04 seconds, that is 400 - 12 - 1.57, or about 386. The product with abs keeps the sign
        // of off_: while he falls, a positive one makes him tap early, a negative one late.
        const float height = model.playerPos.y + model.playerSpeed * off_ - kGravity * off_ * std::abs(off_) / 2;
        constexpr int kFastestFinger = 8; // frames
        // since_ counts calls, so this has to be asked once a frame. After a tap the next seven
        // calls are refused, and so is a tap while he still rises faster than 120.
        if (++since_ < kFastestFinger || model.playerSpeed > 120 || height > aim) {
            return false;
        }
        since_ = 0;
        // Drawn anew after each tap, so the error holds for one tap, not for the whole flight.
        off_ = error_ * std::normal_distribution<float>()(random_);
        return true;
    }

private:
    std::mt19937 random_{engine::Random::Get().Bits()};
    float error_, off_ = 0;
    int since_ = 0;
};

struct FlyingGameTest : ArcadeWorld {
    static FlyingGameModel& Model() { return FlyingGameController::Instance().GetModel(); }
};

TEST_F(FlyingGameTest, TapsLeadThroughAllGaps) {
    Do("step 0.1");
    StartGame("Game1004");
    const std::int64_t before = Count("goods_coin");
    Pilot pilot(0);
    while (Model().isGameRunning.Value()) {
        if (pilot.WantsToTap(Model())) {
            Do("tap 320 800");
        }
        // About one frame at 60 a second, so the pilot's count of frames fits.
        Do("step 0.0167");
    }
    EXPECT_TRUE(Model().GetIsWin());
    EXPECT_EQ(Model().GetScore(), 20 * 100);
    EXPECT_EQ(Model().GetLotteryCount(), 1 + 3);
    const int earned = Model().vipCoins.Value();
    EXPECT_EQ(earned, 20 * MiniGameController::GetVipCoinsBonusConfig("Game1004"));
    const Vec2 end = Model().playerPos;
    Do("tap 320 800"); // it is over
    EXPECT_EQ(Model().playerPos, end);
    Do("step 2");
    LeaveGame();
    EXPECT_EQ(Count("goods_coin"), before + earned);
}

TEST_F(FlyingGameTest, WhatTouchesAPillar) {
    FlyingGameModel::PillarPairInfo pair;
    pair.localPosFromStart = 500;
    pair.bottomHeight = 300;
    pair.gapHeight = 200;
    const struct {
        const char* where;
        Rect player;
        bool isHit;
    } cases[] = {{"before it", {440, 100, 60, 46}, false},
                 {"against it", {441, 100, 60, 46}, true},
                 {"on the lower edge", {520, 300, 60, 46}, false},
                 {"a little lower", {520, 299, 60, 46}, true},
                 {"under the upper edge", {520, 454, 60, 46}, false},
                 {"a little higher", {520, 455, 60, 46}, true},
                 {"over the top of the map", {520, 1010, 60, 46}, true},
                 {"behind it", {600, 100, 60, 46}, false}};
    for (const auto& each : cases) {
        EXPECT_EQ(pair.IsOverlaps(each.player), each.isHit) << each.where;
    }
}

TEST_F(FlyingGameTest, HowFarPeopleGet) {
    const auto playWith = [](float error) { // in seconds
        return [error] {
            // A new model for each play and no window: Step is the frame here, so hundreds of
            // plays stay quick.
            FlyingGameModel model;
            model.ResetBeforeGameStart();
            Pilot pilot(error);
            while (!model.IsOver()) {
                if (pilot.WantsToTap(model)) {
                    model.Flyup();
                }
                model.Step();
            }
            return std::pair(model.passPillarCount.Value(), model.HasArrived());
        };
    };
    // The plays are random, so wins are held to a range and the pillars passed to a least average.
    ExpectFun("newcomer", 3, 0, 5, playWith(0.08F));
    ExpectFun("good player", 12, 20, 50, playWith(0.04F));
}

} // namespace
} // namespace cafe
