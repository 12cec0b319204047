#pragma once

#include "viproom/archer/ArcherGameClimber.h"

namespace cafe {

enum class ArcherGameHit { Miss, Body, Head };

// Whom the archer shoots at.
class ArcherGameEnemy : public ArcherGameClimber {
public:
    // What a thing hits first that flies from one place of the world to another.
    ArcherGameHit FindHit(Vec2 from, Vec2 to) const;

    bool HasDead() const { return isDead_; }
    void PlayHurt();
    void PlayDead(); // and is gone a second later
    void PlayCrit(); // hit on the head

    engine::Node& CritPos() const { return *m_CritPos; } // above the head

    void Created() override;

private:
    Ref<engine::Node> m_CritPos;
    Ref<engine::Node> head_, body_; // as large as what can be hit
    bool isDead_ = false;

    FIELDS(ArcherGameEnemy, ArcherGameClimber, m_CritPos)
};

// An enemy of those who come several at a time. He gives up at the first hit.
class ArcherGameEnemySimple final : public ArcherGameEnemy {
public:
    void Created() override;

    FIELDS(ArcherGameEnemySimple, ArcherGameEnemy)
};

} // namespace cafe
