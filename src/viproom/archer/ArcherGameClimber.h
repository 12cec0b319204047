#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// Somebody in the tower, who can climb to the next stop.
class ArcherGameClimber : public GameBase {
public:
    Vec2 Place() const { return GetNode().WorldPosition(); }    // of his feet
    bool IsLeft() const { return GetNode().Position().x <= 0; } // of the tower's middle
    void SetLookByPos();                                        // he looks there
    // Along these places of the world.
    void MoveUpFloor(const std::vector<Vec2>& way, Callback<> onArrive = {});
    void MoveIn(Vec2 place); // from beyond the edge of the screen

protected:
    void Play(engine::AnimationName clip);
    void PlayHit(engine::AnimationName clip); // with a thud

    Ref<engine::Node> m_Figure; // what turns around, with the animator on it or below

    FIELDS(ArcherGameClimber, GameBase, m_Figure)
};

} // namespace cafe
