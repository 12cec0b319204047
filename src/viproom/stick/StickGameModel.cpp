/*
 * Works out where pillars stand, where a stick's tip comes down and when the game is won. The tip
 * is measured against nextPillar alone, and GenPillarLevel then makes that the player's pillar and
 * draws another.
 */
#include "viproom/stick/StickGameModel.h"

#include "config/tables/VipGameCfgs.h"
#include "core/LLog.h"
#include "engine/base/Random.h"

namespace cafe {

void StickGameModel::ResetBeforeGameStart() {
    SubMiniGameModel::ResetBeforeGameStart();
    ReadParams();
    playerState = PlayerState::ReadyMove;
    playerStickLength = 0;
    playerMoveStep.SetValue(0);
    constexpr float kFirstWidth = 200;
    playerPillar = MakePillar(0, kFirstWidth);
    // The first pillar ends at 200, so he stands at 200 - 30 - 20 = 150.
    playerPos = firstPlayerPos_ = GetClampFitPos(playerPillar);
    CreateNextPillar();
}

void StickGameModel::ReadParams() {
    const VipGameCfg* const cfg = Cfg();
    constexpr int kParams = 4;
    if (const int count = cfg != nullptr ? cfg->gameparams_size() : 0; count != kParams) {
        LLog::e("断言", Format("棍子游戏 参数配置错误,当前参数数量{}", count)); // it stays as it was
        return;
    }
    defaultMapPos_ = Param(0, defaultMapPos_);
    // At least 1, since a stick that didn't grow would never be full.
    stickGrowSpeed_ = std::max(Param(1, stickGrowSpeed_), 1.0F);
    pillarCenter_ = Param(3, pillarCenter_);
    winStep_ = cfg->value();
}

// ---- pillars

StickGameModel::Pillar StickGameModel::MakePillar(float posFromStart, float width) const {
    return {posFromStart, width, width * pillarCenter_};
}

// Each is a little narrower than the one before it.
void StickGameModel::CreateNextPillar() {
    constexpr float kNarrower = 0.9F, kLeastWidth = 70, kLeastGap = 20;
    constexpr int kFarthestEdge = 424;
    const float width = std::max(kLeastWidth, kNarrower * playerPillar.width);
    const auto edge = static_cast<float>(engine::Random::Get().Int(0, kFarthestEdge + 1));
    // After the first pillar the width is 180. An edge of 300 leaves a gap of 120, so the pillar
    // starts at 320; an edge of 190 would leave 10, which is raised to 20.
    nextPillar = MakePillar(playerPillar.Right() + std::max(kLeastGap, edge - width), width);
    nextPillar.hasCoin = DrawCoin();
}

void StickGameModel::GenPillarLevel() {
    playerPillar = nextPillar;
    CreateNextPillar();
}

float StickGameModel::GetClampFitPos(const Pillar& pillar) {
    constexpr float kFromEdge = 20;
    return pillar.Right() - kDefaultStickOffset - kFromEdge;
}

StickGameModel::NextMoveInfo StickGameModel::GetNextMove() const {
    // From 150 the foot is at 180, so a pillar at 320 needs a stick of 140.
    const float tip = playerPos + kDefaultStickOffset + playerStickLength;
    const bool lands = nextPillar.IsOn(tip);
    return {lands ? GetClampFitPos(nextPillar) : tip, !lands, nextPillar.IsInCenter(tip)};
}

} // namespace cafe
