#include "viproom/fishing/FishingGameProgressBar.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(FishingGameProgressBar);

namespace {

Vec2 MarkerAt(float part) {
    constexpr float kEnd = 140, kHeight = 25;
    return {std::lerp(-kEnd, kEnd, part), kHeight};
}

} // namespace

void FishingGameProgressBar::SetFill(float fill) {
    m_Fill->SetAmount(fill);
}

// Told every tenth of a second; the marker glides from one place to the next.
void FishingGameProgressBar::SetTimeRemain(float current, float max) {
    constexpr float kTick = 0.1F;
    engine::KillTweens(m_TimeRemain);
    engine::AnchoredTo(m_TimeRemain, MarkerAt(current / max), kTick).Eased(engine::Ease::Linear);
}

void FishingGameProgressBar::ToggleVisible(bool visible) {
    if (visible) {
        m_TimeRemain->SetAnchored(MarkerAt(0));
    }
    m_Visible->SetActive(visible);
}

} // namespace cafe
