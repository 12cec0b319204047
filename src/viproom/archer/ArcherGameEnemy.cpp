/*
 * Decides what a flying thing hits on an enemy, and plays his reactions. Head and body are two
 * nodes whose world rectangles are tested against each piece of the flight that FindHit is given.
 */
#include "viproom/archer/ArcherGameEnemy.h"

#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/BundleNames.h"
#include "viproom/games/MiniGameFactory.h"

#include <limits>

namespace cafe {

COMPONENT(ArcherGameEnemySimple);

namespace {

// The part of the way from one point to another after which it enters the rectangle; more than 1 when it doesn't.
float EntersAfter(const Rect& room, Vec2 from, Vec2 to) {
    // The part of the way inside the rectangle, narrowed by one axis after the other. Flying from
    // x = 0 to 10 at a fitting height into a room from 4 to 6 leaves 0.4 to 0.6, so the result is
    // 0.4.
    float enters = 0, leaves = 1;
    const auto cut = [&](float start, float end, float low, float high) {
        if (start == end) {
            // Without movement on this axis there is nothing to divide by; outside the range, -1
            // makes the final test fail, as enters is at least 0.
            leaves = start < low || start > high ? -1 : leaves;
            return;
        }
        const float a = (low - start) / (end - start), b = (high - start) / (end - start);
        enters = std::max(enters, std::min(a, b));
        leaves = std::min(leaves, std::max(a, b));
    };
    cut(from.x, to.x, room.x, room.Right());
    cut(from.y, to.y, room.y, room.Top());
    return enters <= leaves ? enters : std::numeric_limits<float>::max();
}

} // namespace

void ArcherGameEnemy::Created() {
    ArcherGameClimber::Created();
    head_ = GetNode().FindDeep("Col_Head");
    body_ = GetNode().FindDeep("Col_Body");
}

// The part entered first counts; when both are entered at the same point, it is the body.
ArcherGameHit ArcherGameEnemy::FindHit(Vec2 from, Vec2 to) const {
    const float head = EntersAfter(head_->WorldRect(), from, to), body = EntersAfter(body_->WorldRect(), from, to);
    return std::min(head, body) > 1 ? ArcherGameHit::Miss : head < body ? ArcherGameHit::Head : ArcherGameHit::Body;
}

void ArcherGameEnemy::PlayHurt() {
    PlayHit("ArcherGame_GetHit");
}

void ArcherGameEnemy::PlayDead() {
    // Set at once, since the node lives on for a second while the controller already asks HasDead.
    isDead_ = true;
    PlayHit("ArcherGame_Dead");
    GetNode().Destroy(1);
}

void ArcherGameEnemy::PlayCrit() {
    MiniGameFactory::CreateEffect("ArcherCritLook", *m_CritPos, MMCustomResManifest::archergame);
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Perfect");
}

void ArcherGameEnemySimple::Created() {
    // The figure has to be there before the base searches the nodes below for the head and the
    // body.
    MiniGameFactory::CreateArcherGameRandEnemy(*m_Figure);
    ArcherGameEnemy::Created();
}

} // namespace cafe
