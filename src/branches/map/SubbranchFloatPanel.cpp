/*
 * Slides a panel between two x positions and fades the mask behind it in step. SetState is the way
 * in for both directions; m_IsOn changes at once, while the nodes stay active until the slide has
 * ended.
 */
#include "branches/map/SubbranchFloatPanel.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchFloatPanel);

void SubbranchFloatPanel::Created() {
    GameBase::Created();
    m_MaskButton->onClick.Add(this, [this] { SetState(false); });
    m_Mask->SetAlpha(0);
    m_Mask->GetNode().SetActive(false);
    m_PanelRectTransform->SetActive(false);
}

// Turned round on its way, it goes back from where it is.
void SubbranchFloatPanel::SetState(bool isOn) {
    if (std::exchange(m_IsOn, isOn) == isOn) {
        return;
    }
    engine::Node& panel = *m_PanelRectTransform;
    // A panel still sliding out is active and keeps its place; one at rest starts from the off
    // position.
    if (isOn && !panel.IsActive()) {
        panel.SetAnchored({m_Panel_Off_AnchorPosX, panel.Anchored().y});
    }
    engine::KillTweens(m_Mask);
    engine::KillTweens(&panel);
    m_Mask->GetNode().SetActive(true);
    m_Mask->SetTouchable(isOn);
    panel.SetActive(true);
    engine::FadeTo(Ref<engine::Graphic>(m_Mask), isOn ? m_FadeOnMaskAlpha : 0, m_FadeTime);
    engine::AnchoredTo(panel, {isOn ? m_Panel_On_AnchorPosX : m_Panel_Off_AnchorPosX, panel.Anchored().y}, m_FadeTime)
        .OnDone(this, [this] {
            // m_IsOn is false after a slide out, so both nodes are switched off only then.
            m_Mask->GetNode().SetActive(m_IsOn);
            m_PanelRectTransform->SetActive(m_IsOn);
        });
}

} // namespace cafe
