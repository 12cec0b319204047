/*
 * Tests the jumping game, where boxes slide in and the player must be in the air when they arrive
 * and land on top. ScoreOfJumpAt tries a jump in one given frame on a bare model. Jumper plays
 * like a person: it estimates the speed of the newest box from what it has seen and jumps when the
 * box should be under him at landing. It plays one whole game without error through the screen,
 * and many with human errors on the model.
 */
#include "ArcadeWorld.h"

#include "engine/base/Random.h"
#include "viproom/jumping/JumpingGameController.h"

#include <numeric>

namespace cafe {
namespace {

using Action = JumpingGameModel::PlayerAction;

// What comes of it when he jumps over the first box in that frame.
int ScoreOfJumpAt(int frame) {
    JumpingGameModel model;
    model.ResetBeforeGameStart();
    model.EnterFirstBox();
    // Ends with the first points or with his death, so the answer is for the first box alone. The
    // jump comes before the step of its frame.
    for (int now = 1; !model.IsDead() && model.GetScore() == 0; ++now) {
        if (now == frame) {
            model.TryJump();
        }
        model.Step();
    }
    return static_cast<int>(model.GetScore());
}

// The two errors are spreads: each is multiplied by a normally distributed number, so they are
// exceeded at times.
struct Person {
    float reaction; // frames until he sees what is coming
    float error;    // frames, late or early
    float misjudge; // part of the speed
};

// Jumps when the box will be under him as he lands.
class Jumper {
public:
    explicit Jumper(Person person) : person_(person) {}

    bool WantsToJump(const JumpingGameModel& model) {
        const JumpingGameModel::Box& box = model.allBoxCreated.back();
        // The exchange keeps the new index and gives back the old one, so a box draws its errors
        // once, when first seen, and they stay until the next box.
        if (std::exchange(box_, box.index) != box.index) {
            now_ = 0;
            off_ = person_.error * Chance();
            judges_ = 1 + person_.misjudge * Chance();
        }
        constexpr float kUntilLanding = 47, kMiddle = 365;
        const float way =
            box.boxIsLeft ? box.x.Value() + JumpingGameModel::Box::width : JumpingGameModel::kMapWidth - box.x.Value();
        // The average speed since he first saw the box; the first call has none to measure and
        // would divide by zero. With no error, a way of 130 in the 27th call is 5 a frame, and 130
        // + 5 * 47 is 365: he jumps.
        const float speed = ++now_ > 1 ? judges_ * way / (now_ - 1) : 0;
        return now_ >= person_.reaction + off_ && way + speed * (kUntilLanding + off_) >= kMiddle;
    }

private:
    float Chance() { return std::normal_distribution<float>()(random_); }

    std::mt19937 random_{engine::Random::Get().Bits()};
    Person person_;
    float off_ = 0, judges_ = 1, now_ = 0;
    int box_ = -1;
};

struct JumpingGameTest : ArcadeWorld {
    static JumpingGameModel& Model() { return JumpingGameController::Instance().GetModel(); }
};

TEST_F(JumpingGameTest, TapsBuildTheTower) {
    Do("step 0.1");
    StartGame("Game1005");
    const std::int64_t before = Count("goods_coin");
    Jumper jumper({12, 0, 0});
    while (Model().isGameRunning.Value()) {
        // Jumper is asked while he stands, since it counts its calls as frames in which he
        // watches.
        if (Model().playerAction.Value() == Action::Idle && jumper.WantsToJump(Model())) {
            Do("tap 320 800");
            Do("tap 320 800"); // in the air
        }
        Do("step 0.0167");
    }
    EXPECT_TRUE(Model().GetIsWin());
    // Boxes count from 0, so this is the twentieth and last.
    EXPECT_EQ(Model().playerLandBoxIndex.Value(), 19);
    EXPECT_EQ(Model().allBoxCreated.size(), 20U);
    EXPECT_GE(Model().GetScore(), 20 * 100);
    EXPECT_EQ(Model().GetLotteryCount(), 1 + 3);
    const int earned = Model().vipCoins.Value();
    EXPECT_GT(earned, 0);
    Do("tap 320 800"); // it is over
    EXPECT_EQ(Model().playerAction.Value(), Action::Idle);
    Do("step 2");
    LeaveGame();
    EXPECT_EQ(Count("goods_coin"), before + earned);
}

TEST_F(JumpingGameTest, TheMomentOfTheJumpDecides) {
    const struct {
        int frame;
        int score; // 0: the box hits him
    } cases[] = {{20, 0}, {32, 0}, {33, 100}, {53, 100}, {54, 200}, {66, 200}, {67, 0}};
    for (const auto& [frame, score] : cases) {
        EXPECT_EQ(ScoreOfJumpAt(frame), score) << frame;
    }
}

TEST_F(JumpingGameTest, HowFarPeopleGet) {
    const auto playAs = [](Person person) {
        return [person] {
            JumpingGameModel model;
            model.ResetBeforeGameStart();
            model.EnterFirstBox();
            Jumper jumper(person);
            while (!model.IsDead() && !model.HasArrived()) {
                if (model.playerAction.Value() == Action::Idle && jumper.WantsToJump(model)) {
                    model.TryJump();
                }
                model.Step();
            }
            // An index from 0 becomes a number of boxes, as ExpectFun adds up places.
            return std::pair(model.playerLandBoxIndex.Value() + 1, model.HasArrived());
        };
    };
    ExpectFun("newcomer", 4, 0, 5, playAs({24, 6, 0.2F}));
    ExpectFun("good player", 10, 20, 50, playAs({18, 3.5F, 0.1F}));
}

} // namespace
} // namespace cafe
