/*
 * Shows health as a bar and a number, with a second image that fades from the old amount after a
 * jump.
 */
#include "moba/qte/BaronGameHPBar.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

#include <cmath>

namespace cafe {

COMPONENT(BaronGameHPBar);

void BaronGameHPBar::SetMark(float fill) {
    m_Mark->SetAnchors({0, 0}, {fill, 1});
}

void BaronGameHPBar::UpdateAmount(int current, int max) {
    constexpr float kSudden = 0.1F, kFadeSeconds = 2;
    const float fill = static_cast<float>(std::clamp(current, 0, max)) / static_cast<float>(max);
    // Falling from 1 to 0.85 starts a trail at 1; steps of 0.05 start none. `max` must be above 0.
    if (std::abs(fill - lastFill_) > kSudden) {
        engine::KillTweens(m_FillImage_2);
        m_FillImage_2->SetAmount(lastFill_);
        m_FillImage_2->SetAlpha(1);
        engine::FadeTo(m_FillImage_2, 0, kFadeSeconds);
    }
    m_FillImage->SetAmount(fill);
    m_Text->SetText(Format("{}/{}", current, max));
    lastFill_ = fill;
}

} // namespace cafe
