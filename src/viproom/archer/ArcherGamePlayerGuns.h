#pragma once

#include "viproom/archer/ArcherGameEnemy.h"

namespace cafe {

// The paper plane that lies on the bow, then flies straight on until it hits or is out of sight.
class ArcherGamePlayerGuns final : public GameBase {
public:
    void FlyAt(ArcherGameEnemy& enemy);

    void Step() override;

private:
    void Land(ArcherGameHit hit);
    Vec2 Nose() const { return m_Direction->WorldPosition(); }

    Ref<engine::Node> m_Direction; // the plane's nose
    float m_MoveSpeed = 1;         // units of the world a second
    float m_LifeTime = 1.5F;       // seconds of flight
    Ref<ArcherGameEnemy> enemy_;
    Vec2 direction_;
    bool isFlying_ = false;

    FIELDS(ArcherGamePlayerGuns, GameBase, m_Direction, m_MoveSpeed, m_LifeTime)
};

} // namespace cafe
