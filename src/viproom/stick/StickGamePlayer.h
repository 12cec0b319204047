/*
 * Declares the player's figure: MoveTo is a routine to be awaited, while the other two start their
 * effects and return without a wait.
 */
#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// Walks over sticks.
class StickGamePlayer final : public GameBase {
public:
    engine::Routine MoveTo(float posFromStart);
    void PlayFail();
    void ShowScore(int points);

private:
    Ref<engine::Animator> m_Animator;
    Ref<engine::Node> m_PlaceScoreFloat;

    FIELDS(StickGamePlayer, GameBase, m_Animator, m_PlaceScoreFloat)
};

} // namespace cafe
