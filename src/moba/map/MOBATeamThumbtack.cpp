/*
 * Moves a marker along its parent and runs the glow beside it. The glow is a routine kept in
 * glow_, so that it can be stopped between its burst and its loop.
 */
#include "moba/map/MOBATeamThumbtack.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBATeamThumbtack);

void MOBATeamThumbtack::Validate() {
    GameBase::Validate();
    if (!_Anchor) {
        _Anchor = &GetNode();
    }
    SetProgress(_Process);
}

void MOBATeamThumbtack::SetProgress(float value) {
    _Process = std::clamp(value, 0.0F, 1.0F);
    engine::Node& anchor = *_Anchor;
    // Both anchors share one x, so 0.3 pins the node at 30 percent of its parent's width. The
    // height stays untouched, and an unchanged value writes nothing.
    if (anchor.AnchorMin().x != _Process || anchor.AnchorMax().x != _Process) {
        anchor.SetAnchors({_Process, anchor.AnchorMin().y}, {_Process, anchor.AnchorMax().y});
        anchor.SetAnchored({0, anchor.Anchored().y});
    }
}

void MOBATeamThumbtack::SetAccel() {
    // Stops a glow that is still running, or two routines would steer one animator.
    SetCanceAccel();
    glow_ = StartRoutine(IAccel());
}

engine::Routine MOBATeamThumbtack::IAccel() {
    constexpr float kBurst = 0.75F;
    co_await engine::EndOfFrame{};
    co_await engine::EndOfFrame{};
    m_AccelEffect->Play("Esports_PKwinnerEffect_Start_Animation");
    co_await engine::Seconds(kBurst);
    m_AccelEffect->Play("Esports_PKwinnerEffect_Loop_Animation");
}

// Also a glow that has just begun: the match may be played once more by then.
void MOBATeamThumbtack::SetCanceAccel() {
    if (const Ref<engine::RoutineRun> glow = std::exchange(glow_, nullptr)) {
        glow->Stop();
    }
    m_AccelEffect->Play("Esports_PKwinnerEffect_Idle_Animation");
}

} // namespace cafe
