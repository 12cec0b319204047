/*
 * Tests the stick game, where a touch makes the stick grow tick by tick and its length decides
 * between the next pillar and a fall. Grow turns a wanted spot on the pillar into the time of a
 * touch, using the model's own positions and growth. The plays through the screen check the end,
 * the payment and the shortest and longest stick; the others work on a model of their own to check
 * borders and the making of pillars.
 */
#include "ArcadeWorld.h"

#include "config/tables/VipGameCfgs.h"
#include "viproom/stick/StickGameController.h"

namespace cafe {
namespace {

struct StickGameTest : ArcadeWorld {
    static StickGameModel& Model() { return StickGameController::Instance().GetModel(); }

    // Read from the model, so that touches and expected lengths follow when the growth is changed.
    static float Growth() { return Model().Param(1, 0); } // of the stick, each tick

    // Until the end of the stick is so far above the pillar's left edge, in parts of its width.
    void Grow(float part) const {
        const StickGameModel& model = Model();
        // The stick starts a little to the right of the player, not at his position.
        const float foot = model.playerPos + StickGameModel::kDefaultStickOffset;
        const float length = model.nextPillar.posFromStart + part * model.nextPillar.width - foot;
        constexpr float kTick = 0.05F;
        // A touch of no length already gives one tick of growth, so n ticks take a little over n -
        // 1 intervals, and half an interval less than n lies between two ticks. With a growth of
        // 10, a length of 170 is 17 ticks: 16.5 * 0.05, or 0.825 seconds. The maximum keeps the
        // time from going below zero.
        Do(Format("hold 320 500 {}", std::max(std::round(length / Growth()) - 0.5F, 0.0F) * kTick));
        Do("step 3");
    }
};

TEST_F(StickGameTest, WhoMeetsThePillarsGetsToTheEnd) {
    Do("step 0.1");
    StartGame("Game1002");
    const std::int64_t before = Count("goods_coin");
    for (int step = 1; step <= 20; ++step) {
        EXPECT_TRUE(Model().isGameRunning.Value()) << step;
        Grow(0.5F);
        EXPECT_EQ(Model().playerMoveStep.Value(), step);
    }
    EXPECT_TRUE(Model().GetIsWin());
    // The middle of a pillar is a perfect hit, so each of the 20 brings 200.
    EXPECT_EQ(Model().GetScore(), 20 * 200);
    EXPECT_EQ(Model().GetLotteryCount(), 1 + 3);
    const int earned = Model().vipCoins.Value();
    EXPECT_GT(earned, 0);
    Grow(0.5F); // it is over
    LeaveGame();
    EXPECT_EQ(Count("goods_coin"), before + earned);
}

TEST_F(StickGameTest, ATouchOfOneFrameMakesAShortStick) {
    StartGame("Game1002");
    Do("hold 320 500 0");
    EXPECT_EQ(Model().playerState, StickGameModel::PlayerState::Moving);
    Do("step 2.1");
    EXPECT_FALSE(Model().isGameRunning.Value());
    EXPECT_FALSE(Model().GetIsWin());
    // He starts at 150, the stick stands 30 further on, and he falls at its end, one tick of
    // growth away.
    EXPECT_EQ(Model().playerPos, 150 + 30 + Growth());
    Do("step 2");
    LeaveGame();
}

TEST_F(StickGameTest, AnEndlessTouchEndsAtTheLongestStick) {
    StartGame("Game1002");
    Do("hold 320 500 4");
    Do("step 1");
    EXPECT_FALSE(Model().isGameRunning.Value());
    EXPECT_GE(Model().playerPos, 150 + 30 + 640);
    // The stick stops with the tick that reaches 640, so it may be longer by less than one growth.
    EXPECT_LT(Model().playerPos, 150 + 30 + 640 + Growth());
}

TEST_F(StickGameTest, TheEndOfTheStickDecides) {
    const struct {
        float tip;
        bool lands, isPerfect;
    } cases[] = {{299.5F, false, false}, {300, true, false},    {329.5F, true, false}, {330, true, true},
                 {370, true, true},      {370.5F, true, false}, {400, true, false},    {400.5F, false, false}};
    for (const auto& each : cases) {
        StickGameModel model;
        model.playerPos = 150;
        model.nextPillar = {300, 100, 30};
        // From the tip back to the foot of the stick, 150 + 30. Both edges of the pillar, 300 and
        // 400, still hold him, and the perfect part runs from 330 to 370, borders included.
        model.playerStickLength = each.tip - 180;
        const StickGameModel::NextMoveInfo move = model.GetNextMove();
        EXPECT_EQ(!move.willFall, each.lands) << each.tip;
        EXPECT_EQ(move.willCrit, each.isPerfect) << each.tip;
        // Whoever lands walks on to the middle of the pillar, wherever the tip lay; whoever falls
        // stops at the tip.
        EXPECT_EQ(move.playerPos, each.lands ? 350 : each.tip) << each.tip;
    }
}

TEST_F(StickGameTest, WithoutItsParametersItPlaysAsBefore) {
    StickGameModel model;
    auto& cfg = const_cast<VipGameCfg&>(*model.Cfg());
    const VipGameCfg kept = cfg;
    // The first reset sees the whole row, the second one a parameter less. It has to report that
    // and still leave a game that can be played.
    model.ResetBeforeGameStart();
    cfg.mutable_gameparams()->RemoveLast();
    model.ResetBeforeGameStart();
    ExpectError("棍子游戏 参数配置错误,当前参数数量3");
    model.GrowStick();
    EXPECT_EQ(model.playerStickLength, Growth());
    EXPECT_FALSE(model.HasArrived());
    // The row is shared with the other tests, so it gets its parameters back.
    cfg = kept;
}

TEST_F(StickGameTest, PillarsGetNarrowerAndStayInReach) {
    StickGameModel model;
    model.ResetBeforeGameStart();
    float width = 200;
    for (int i = 0; i < 200; ++i) {
        const float gap = model.nextPillar.posFromStart - model.playerPillar.Right();
        // 200 becomes 180, then 162, and so on; from the tenth pillar on it stays at 70. Exact
        // equality holds while the model works it out in the same way.
        width = std::max(70.0F, 0.9F * width);
        EXPECT_EQ(model.nextPillar.width, width);
        EXPECT_GE(gap, 20);
        // The far edge of the next pillar stays well within the longest stick of 640.
        EXPECT_LE(gap + width, 424);
        model.GenPillarLevel();
    }
}

} // namespace
} // namespace cafe
