#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"

namespace cafe {

// With a fish on the hook: how much of the line is in, and how soon it will tear.
class FishingGameProgressBar final : public GameBase {
public:
    void SetFill(float fill); // 0 to 1
    void SetTimeRemain(float current, float max);
    void ToggleVisible(bool visible);

private:
    Ref<engine::Image> m_Fill;
    Ref<engine::Node> m_Visible, m_TimeRemain;

    FIELDS(FishingGameProgressBar, GameBase, m_Fill, m_Visible, m_TimeRemain)
};

} // namespace cafe
