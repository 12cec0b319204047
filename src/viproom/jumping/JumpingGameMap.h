#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/anim/Tween.h"

namespace cafe {

// The tower with the market at its foot, and the night behind it, which passes more slowly. Rises with the player.
class JumpingGameMap final : public GameBase {
public:
    void Created() override;

private:
    void Scroll();
    void Show(float height);

    Ref<engine::Node> m_Map;
    Ref<engine::Animator> m_MapBackground;
    Ref<engine::Tween> scroll_;
    float shown_ = 0;

    FIELDS(JumpingGameMap, GameBase, m_Map, m_MapBackground)
};

} // namespace cafe
