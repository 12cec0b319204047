/*
 * Flies the plane in a straight line and reports how the shot ended. FlyAt fixes target and
 * direction once; Step then moves the plane until a hit or the end of m_LifeTime leads to Land,
 * which tells the controller.
 */
#include "viproom/archer/ArcherGamePlayerGuns.h"

#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "viproom/archer/ArcherGameController.h"

namespace cafe {

COMPONENT(ArcherGamePlayerGuns);

void ArcherGamePlayerGuns::FlyAt(ArcherGameEnemy& enemy) {
    enemy_ = enemy;
    const Vec2 ahead = Nose() - Vec2(GetNode().WorldPosition());
    direction_ = ahead / ahead.Length();
    isFlying_ = true;
}

void ArcherGamePlayerGuns::Step() {
    if (!isFlying_) {
        return;
    }
    const float passed = engine::Clock::Get().Delta();
    // The nose is read before the node moves, so FindHit gets the whole stretch of this frame, not
    // just its end.
    const Vec2 way = direction_ * (m_MoveSpeed * passed), from = Nose();
    GetNode().SetWorldPosition(Vec2(GetNode().WorldPosition()) + way);
    const ArcherGameHit hit = enemy_ ? enemy_->FindHit(from, from + way) : ArcherGameHit::Miss;
    m_LifeTime -= passed;
    if (hit != ArcherGameHit::Miss || m_LifeTime < 0) {
        Land(hit);
    }
}

void ArcherGamePlayerGuns::Land(ArcherGameHit hit) {
    GetNode().SetActive(false);
    ArcherGameController& game = ArcherGameController::Instance();
    if (hit == ArcherGameHit::Miss) {
        game.FailGame();
    } else {
        game.SetHurt(*enemy_, hit == ArcherGameHit::Head);
    }
}

} // namespace cafe
