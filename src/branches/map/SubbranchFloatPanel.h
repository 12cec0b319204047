#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/ui/Button.h"

namespace cafe {

// A panel that slides in from the side, while the screen behind it darkens. A tap beside it closes it.
class SubbranchFloatPanel final : public GameBase {
public:
    bool IsOn() const { return m_IsOn; }
    void SetState(bool isOn);
    void Turn() { SetState(!m_IsOn); }

    void Created() override;

private:
    Ref<engine::Node> m_PanelRectTransform;
    Ref<engine::Image> m_Mask;
    Ref<engine::Button> m_MaskButton;
    float m_Panel_Off_AnchorPosX = 0, m_Panel_On_AnchorPosX = 0;
    float m_FadeTime = 0.3F, m_FadeOnMaskAlpha = 0.3F;
    bool m_IsOn = false;

    FIELDS(SubbranchFloatPanel, GameBase, m_PanelRectTransform, m_Mask, m_MaskButton, m_Panel_Off_AnchorPosX,
           m_Panel_On_AnchorPosX, m_FadeTime, m_FadeOnMaskAlpha)
};

} // namespace cafe
