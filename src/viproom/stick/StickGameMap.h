#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// The way with all that stands on it, and the land behind it, which passes more slowly.
class StickGameMap final : public GameBase {
public:
    void ScrollTo(float mapPos); // the left edge of the screen

private:
    void Show(float mapPos);

    Ref<engine::Node> m_Map;
    Ref<engine::Animator> m_Background1;
    float mapPos_ = 0;

    FIELDS(StickGameMap, GameBase, m_Map, m_Background1)
};

} // namespace cafe
