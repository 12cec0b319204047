/*
 * Shows a progress value on a fill bar and a line of text beside it, each skipped when its
 * component is missing.
 */
#include "ui/LoadingProgressBar.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(LoadingProgressBar);

void LoadingProgressBar::Validate() {
    BaseMonoClass::Validate();
    if (!m_Bar) {
        m_Bar = GetNode().GetBelow<engine::FillBar>(true);
    }
}

void LoadingProgressBar::SetValue(float value) {
    // Kept even without a bar; 1.2 is stored as 1.
    m_Value = std::clamp(value, 0.0F, 1.0F);
    if (m_Bar) {
        m_Bar->SetValue(m_Value);
    }
}

void LoadingProgressBar::SetText(const std::string& text) {
    if (m_TimeText) {
        m_TimeText->SetText(text);
    }
}

} // namespace cafe
