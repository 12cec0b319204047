/*
 * Runs the rules of the jumping game, one frame at a time: Step moves the player, then the box,
 * then looks for contact, so that the check sees both at their places of this frame. Contact can
 * kill him or end in LandOn, which sets the box down and brings the next one until he has arrived.
 * The views learn of it through properties and listeners. ResetBeforeGameStart and EnterFirstBox
 * must come before the first Step, because GetMovingBox needs a box.
 */
#include "viproom/jumping/JumpingGameModel.h"

#include "config/tables/VipGameCfgs.h"
#include "engine/anim/Ease.h"
#include "engine/base/Random.h"

namespace cafe {

bool JumpingGameModel::Box::IsLandOnBox(const Rect& player, float skinkRange) const {
    // With 0.4 the margin is 68 of 170 px, so for the player's middle at 320 the landing is a crit
    // while x lies between 218 and 252.
    const float offset = skinkRange * width, middle = player.Center().x;
    return x.Value() + offset < middle && middle < x.Value() + width - offset &&
           std::abs(player.y - Top()) < height / 2;
}

void JumpingGameModel::ResetBeforeGameStart() {
    SubMiniGameModel::ResetBeforeGameStart();
    // A value of 5 makes box 4 the goal, as they count from 0; without a table entry the first box
    // wins.
    winnerIndex_ = Cfg() != nullptr ? std::max(Cfg()->value() - 1, 0) : 0;
    allBoxCreated.clear();
    mapScrollHeight.SetValue(0);
    playerHeight.SetValue(kDefaultPlayerHeight);
    playerAction.SetValue(PlayerAction::Idle);
    playerLandBoxIndex.SetValue(-1);
    toNextTurn.SetValue(GetNextAwardRemain(-1));
}

// They come from both sides in turn. The first ones are slow, for practice.
void JumpingGameModel::EnterBox(float y) {
    constexpr int kSlowOnes = 4;
    const float slowest = Param(0, 18), fastest = Param(1, 25);
    const int index = static_cast<int>(allBoxCreated.size());
    // A deque keeps its elements in place when it grows at the end, on which the views' references
    // and the box in LandOn depend.
    Box& box = allBoxCreated.emplace_back();
    box.index = index;
    box.boxIsLeft = index % 2 == 0;
    box.hasCoin = index > 0 && DrawCoin();
    box.x.SetValue(box.boxIsLeft ? -Box::width : kMapWidth);
    box.y = y;
    boxMoveSpeed_ = index < kSlowOnes ? slowest : engine::Random::Get().Float(slowest, fastest);
    // Last, because the receiver builds its picture from the fields set above.
    onBoxEnter(box);
}

// ---- rules

bool JumpingGameModel::TryJump() {
    if (playerAction.Value() != PlayerAction::Idle) {
        return false;
    }
    takeOffHeight_ = playerHeight.Value();
    jumpFrame_ = 0;
    playerAction.SetValue(PlayerAction::JumpingUp);
    return true;
}

void JumpingGameModel::Step() {
    MoveJump();
    MoveBox();
    const std::size_t count = allBoxCreated.size(); // a landing brings another one
    for (std::size_t i = 0; i < count && !IsDead(); ++i) {
        CheckBox(allBoxCreated[i]);
    }
}

// From the middle of the way up, he may land.
void JumpingGameModel::MoveJump() {
    constexpr int kFrames = 54;
    constexpr float kJumpHeight = 220, kMayLand = 0.5F;
    static const engine::Curve kCurve{{{0, 0}, {0.25F, 0.75F}, {0.5F, 1}, {0.75F, 0.75F}, {1, 0}}};
    if (playerAction.Value() == PlayerAction::Idle) {
        return;
    }
    const float part = kCurve.At(static_cast<float>(++jumpFrame_) / kFrames);
    playerHeight.SetValue(takeOffHeight_ + kJumpHeight * part);
    if (jumpFrame_ == kFrames) {
        playerAction.SetValue(PlayerAction::Idle);
    } else if (part >= kMayLand && playerAction.Value() == PlayerAction::JumpingUp) {
        // He is still rising here, 110 of 220 px up. A box is 120 high, so from now on contact
        // near its top is a landing; before this it is death.
        playerAction.SetValue(PlayerAction::JumpingDown);
    }
}

void JumpingGameModel::MoveBox() {
    constexpr float kPerFrame = 0.2F, kMiddle = (kMapWidth - Box::width) / 2;
    Box& box = GetMovingBox();
    const float x = box.x.Value(), step = boxMoveSpeed_ * kPerFrame;
    if (box.hasFixed.Value()) {
        return;
    }
    if (x == kMiddle) {
        TrySetBoxDown(box);
        return;
    }
    // The clamp brings x to exactly kMiddle, which the comparison above needs. At speed 18 a box
    // does 3.6 px a frame, so the way from -170 to 235 takes about 113 frames.
    box.x.SetValue(box.boxIsLeft ? std::min(x + step, kMiddle) : std::max(x - step, kMiddle));
}

// The next one comes a storey higher. It waits outside until he stands on this one.
void JumpingGameModel::TrySetBoxDown(Box& box) {
    if (box.hasFixed.Value()) {
        return;
    }
    box.hasFixed.SetValue(true);
    mapScrollHeight.SetValue(mapScrollHeight.Value() + Box::height);
    if (!HasArrived()) {
        EnterBox(box.Top());
    }
}

void JumpingGameModel::CheckBox(Box& box) {
    constexpr float kCritMargin = 0.4F;
    const Rect player = PlayerRect();
    if (box.index == playerLandBoxIndex.Value() || !box.IsOverLaps(player)) {
        return;
    }
    if (playerAction.Value() != PlayerAction::JumpingDown) {
        // He falls away from the box: one from the left at x = 125 has its middle at 210, left of
        // his edge at 292, hence DeadToRight.
        const bool isLeft = player.x < box.x.Value() + Box::width / 2;
        playerAction.SetValue(isLeft ? PlayerAction::DeadToLeft : PlayerAction::DeadToRight);
    } else if (box.IsLandOnBox(player, 0)) {
        LandOn(box, box.IsLandOnBox(player, kCritMargin));
    }
}

void JumpingGameModel::LandOn(Box& box, bool isCrit) {
    // Before TrySetBoxDown, where HasArrived reads it to decide whether another box comes.
    playerLandBoxIndex.SetValue(box.index);
    playerHeight.SetValue(box.Top());
    playerAction.SetValue(PlayerAction::Idle);
    CountHit(isCrit);
    if (box.hasCoin) {
        PickUpCoins();
    }
    OnProgress(box.index);
    onPlayerLanding({box.index, isCrit});
    TrySetBoxDown(box);
}

Rect JumpingGameModel::PlayerRect() const {
    constexpr Vec2 kSize{56, 84};
    return {(kMapWidth - kSize.x) / 2, playerHeight.Value(), kSize.x, kSize.y};
}

JumpingGameModel::Box& JumpingGameModel::GetMovingBox() {
    const auto next = static_cast<std::size_t>(playerLandBoxIndex.Value() + 1);
    return allBoxCreated[std::min(next, allBoxCreated.size() - 1)];
}

} // namespace cafe
