/*
 * Holds the rules of the flight. ResetBeforeGameStart builds a row of pillar pairs, and Step moves
 * the player and tests him against the front pair only; Pass removes that pair, so the front is
 * the next one to get through.
 */
#include "viproom/flying/FlyingGameModel.h"

#include "config/tables/VipGameCfgs.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"

namespace cafe {

bool FlyingGameModel::PillarPairInfo::IsOverlaps(const Rect& player) const {
    constexpr float kAboveMap = 1000; // there is no way over the top
    return player.Overlaps({localPosFromStart, 0, width, bottomHeight}) ||
           player.Overlaps({localPosFromStart, GapTop(), width, kMapHeight + kAboveMap - GapTop()});
}

void FlyingGameModel::ResetBeforeGameStart() {
    SubMiniGameModel::ResetBeforeGameStart();
    playerPos = kPlayerStart;
    playerSpeed = 0;
    isHit_ = false;
    BuildRow();
    passPillarCount.SetValue(0);
}

// The gaps get narrower on the way, where the table says so.
void FlyingGameModel::BuildRow() {
    constexpr float kSpacing = 450, kGap = 200;
    const int count = Cfg() != nullptr ? Cfg()->value() : 0;
    const float firstOffset = Param(0, 500), firstGap = Param(1, kGap), lastGap = Param(2, firstGap);
    allPillarsReady.clear();
    for (int i = 0; i < count; ++i) {
        PillarPairInfo& pair = allPillarsReady.emplace_back();
        pair.index = i;
        pair.localPosFromStart = firstOffset + static_cast<float>(i) * kSpacing;
        pair.bottomHeight = engine::Random::Get().Float(0.2F, 0.6F) * kMapHeight;
        // The share stays below 1, so the last gap does not quite reach lastGap: from 200 to 100
        // over 10 pairs, the last one is 110.
        pair.gapHeight = engine::Lerp(firstGap, lastGap, static_cast<float>(i) / static_cast<float>(count));
        pair.hasCoin = DrawCoin();
        pair.isLast = i == count - 1;
    }
}

// ---- rules

void FlyingGameModel::Flyup() {
    // Sets the speed and does not add to it, so quick taps do not pile up. One tap lifts him by
    // roughly 60 units.
    constexpr float kFlyPower = 500;
    playerSpeed = kFlyPower;
}

void FlyingGameModel::Step() {
    constexpr auto kFrame = static_cast<float>(engine::Clock::kFrame);
    constexpr float kGravity = 1962, kScrollSpeed = 300;
    // Each call counts as one fixed frame, however long the real one took.
    playerSpeed -= kGravity * kFrame;
    playerPos += Vec2{kScrollSpeed, playerSpeed} * kFrame;
    if (HasArrived()) {
        return;
    }
    // front() must not be called on an empty row, so the test for arrival stays ahead of it.
    PillarPairInfo& next = allPillarsReady.front();
    isHit_ = next.IsOverlaps(PlayerRect());
    if (isHit_) {
        return;
    }
    if (playerPos.x >= next.localPosFromStart && !next.isClaimCoins.Value()) {
        PickUpCoins();
        next.isClaimCoins.SetValue(true);
    }
    // Pass removes the pair that next refers to, so it comes last and nothing may use next after
    // it.
    if (playerPos.x >= next.Right()) {
        Pass();
    }
}

// What can be hit is smaller than the picture: who sees himself touch a pillar has touched it.
Rect FlyingGameModel::PlayerRect() const {
    constexpr Vec2 kMargin{12, 10}, kSize{60, 46};
    // Above the map the rectangle stays at its upper edge, so whoever flies higher still meets the
    // upper pillar.
    return {playerPos.x + kMargin.x, std::min(playerPos.y, kMapHeight) + kMargin.y, kSize.x, kSize.y};
}

void FlyingGameModel::Pass() {
    allPillarsReady.pop_front();
    CountHit();
    passPillarCount.SetValue(passPillarCount.Value() + 1);
    OnProgress(passPillarCount.Value(), true);
}

} // namespace cafe
