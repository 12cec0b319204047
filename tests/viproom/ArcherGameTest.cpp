/*
 * Plays the archer game through taps and short steps, then compares what its model has counted.
 * Aim forecasts a shot by asking the enemy's own FindHit about a line through the plane's nose.
 * Shoot steps until that forecast is the wanted one and then lets go, so the tests choose head,
 * body or miss without knowing the angles. Only the test of the angles reads the rotation itself.
 */
#include "ArcadeWorld.h"

#include "config/tables/VipGameCfgs.h"
#include "viproom/archer/ArcherGameController.h"

namespace cafe {
namespace {

struct ArcherGameTest : ArcadeWorld {
    static ArcherGameModel& Model() { return ArcherGameController::Instance().GetModel(); }

    // What a plane would hit that is let go now; nothing while he doesn't aim.
    static ArcherGameHit Aim() {
        const auto* const plane = Find<ArcherGamePlayerGuns>();
        const auto* const enemy = Find<ArcherGameEnemy>();
        if (plane == nullptr || enemy == nullptr || enemy->HasDead() || !IsAiming()) {
            return ArcherGameHit::Miss;
        }
        const engine::Node& nose = *plane->GetNode().Find("Nose");
        const Vec2 from = plane->GetNode().WorldPosition(), way = Vec2(nose.WorldPosition()) - from;
        // The nose gives the direction; the line is drawn out to 40 times its distance from the
        // plane, to get as far as the enemy.
        constexpr float kFar = 40;
        return enemy->FindHit(from, from + way * kFar);
    }
    static bool IsAiming() {
        const auto* const aim = Find<ArcherGameSlight>();
        return aim != nullptr && aim->GetNode().Find("Line/Picture")->IsActive();
    }
    void Shoot(ArcherGameHit at) const {
        // At most 600 steps of 0.016, or 9.6 seconds. After that he lets go all the same, so that
        // a caller's loop moves on.
        for (int i = 0; i < 600 && !(IsAiming() && Aim() == at); ++i) {
            Do("step 0.016");
        }
        Do("tap 320 700");
        Do("step 0.6");
    }
};

TEST_F(ArcherGameTest, WhoAimsWellReachesTheTopAndBeatsTheBoss) {
    StartGame("Game1001");
    Do("tap 320 700"); // before he aims
    const std::int64_t before = Count("goods_coin");
    int shots = 0;
    while (Model().isGameRunning.Value() && shots < 30) {
        Shoot(shots++ % 2 == 0 ? ArcherGameHit::Head : ArcherGameHit::Body);
        Tap("320 700"); // on the way up
    }
    EXPECT_EQ(shots, 23); // 20, and three for the boss
    // Shots 0, 2, ... 22 go to the head and 1, 3, ... 21 to the body: 2400 and 1100, or 3500
    // points.
    EXPECT_EQ(Model().GetScore(), 12 * 200 + 11 * 100);
    EXPECT_TRUE(Model().GetIsWin());
    EXPECT_EQ(Model().GetLotteryCount(), 1 + 3);
    const int earned = Model().vipCoins.Value();
    EXPECT_GT(earned, 0);
    EXPECT_EQ(Count("goods_coin"), before + earned);
    Do("step 2");
    LeaveGame();
    // The coins were there when the play ended; the way out past the result adds none.
    EXPECT_EQ(Count("goods_coin"), before + earned);
}

TEST_F(ArcherGameTest, TheAngleDecides) {
    const struct {
        float degrees;
        int score; // 0: he has missed, and the play is over
    } cases[] = {{2, 0}, {14, 0}, {24, 100}, {32, 200}, {42, 0}, {69, 0}};
    for (const auto& each : cases) {
        StartGame("Game1001");
        // He lets go in the first frame at or past the angle, so a case names the least rotation,
        // not the exact one.
        while (!IsAiming() || Find<ArcherGameSlight>()->GetNode().Find("Line")->Rotation() < each.degrees) {
            Do("step 0.016");
        }
        Do("tap 20 20");
        Do("tap 20 20"); // one plane at a time
        Do("step 1");
        EXPECT_EQ(Model().GetScore(), each.score) << each.degrees;
        EXPECT_EQ(Model().isGameRunning.Value(), each.score > 0) << each.degrees;
        // A hit leaves the game running. Misses end it, so that the next case can start from the
        // pop.
        while (Model().isGameRunning.Value()) {
            Shoot(ArcherGameHit::Miss);
        }
        Do("step 2");
        LeaveGame();
    }
}

TEST_F(ArcherGameTest, TheTowerIsHighEnoughForAnyNumberOfEnemies) {
    // The row belongs to the shared table, so it is put back at the end. A failed EXPECT_NO_THROW
    // doesn't leave the test, so that line is still reached.
    auto& cfg = const_cast<VipGameCfg&>(*Model().Cfg());
    const VipGameCfg kept = cfg;
    cfg.set_value(45);
    StartGame("Game1001");
    EXPECT_NO_THROW(Find<Window_ArcherGame>()->GetLadderInFloor(45 + 3)); // where the boss ends
    cfg = kept;
}

TEST_F(ArcherGameTest, TheResultIsPaidOnceAlsoWhenTheWindowCloses) {
    StartGame("Game1001");
    const std::int64_t before = Count("goods_coin");
    Shoot(ArcherGameHit::Head);
    Model().PickUpCoins();
    while (Model().isGameRunning.Value()) {
        Shoot(ArcherGameHit::Miss);
    }
    const int earned = Model().vipCoins.Value();
    // Closed from outside, without a tap on Next: the payment must not hang on the player leaving
    // the result himself.
    MiniGameController::Instance().CloseGame("Game1001");
    Do("step 3");
    EXPECT_EQ(Count("goods_coin"), before + earned);
}

} // namespace
} // namespace cafe
