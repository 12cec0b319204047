#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// Shows on the bar of a match how far a team has come, and glows while it is the faster one.
class MOBATeamThumbtack final : public GameBase {
public:
    void SetProgress(float value); // 0 to 1
    void SetAccel();
    void SetCanceAccel();

    void Validate() override;

private:
    engine::Routine IAccel();

    Ref<engine::Node> _Anchor; // the own node where nothing is said
    Ref<engine::Animator> m_AccelEffect;
    float _Process = 0;
    Ref<engine::RoutineRun> glow_;

    FIELDS(MOBATeamThumbtack, GameBase, _Anchor, m_AccelEffect, _Process)
};

} // namespace cafe
