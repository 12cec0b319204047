#pragma once

#include "viproom/archer/ArcherGameClimber.h"
#include "viproom/archer/ArcherGamePlayerGuns.h"
#include "viproom/archer/ArcherGameSlight.h"

namespace cafe {

// The archer, whose aim swings up and down until he shoots.
class ArcherGamePlayer final : public ArcherGameClimber {
public:
    void StartSlight();                 // after a moment, with a new plane
    void Shoot(ArcherGameEnemy& enemy); // only while he aims
    void PlayDead();                    // and is gone two seconds later

    void Step() override;

private:
    engine::Routine AimSoon();

    Ref<ArcherGameSlight> m_Slight;
    Ref<engine::Node> m_GunsParent;
    float m_SlightMoveScale = 1; // degrees a second
    Ref<ArcherGamePlayerGuns> plane_;
    bool isAiming_ = false;
    bool sinks_ = false; // downward
    float angle_ = 0;    // degrees

    FIELDS(ArcherGamePlayer, ArcherGameClimber, m_Slight, m_GunsParent, m_SlightMoveScale)
};

} // namespace cafe
