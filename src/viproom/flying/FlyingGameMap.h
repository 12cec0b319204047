#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// The way with all pillars, and the sky behind it, which passes more slowly.
class FlyingGameMap final : public GameBase {
public:
    void ScrollMap(float posFromStart);

private:
    Ref<engine::Animator> m_Parallax;

    FIELDS(FlyingGameMap, GameBase, m_Parallax)
};

} // namespace cafe
