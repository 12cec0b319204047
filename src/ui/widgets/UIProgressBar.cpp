/*
 * Shows progress as a filled bar and a text, either of which may be missing. The public setters
 * differ in how they come by the text; all of them end in Fill, which limits the bar to 0 to 1,
 * and Write.
 */
#include "ui/widgets/UIProgressBar.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(UIProgressBar);

void UIProgressBar::Validate() {
    BaseMonoClass::Validate();
    if (!FillImage) {
        FillImage = GetNode().GetBelow<engine::FillBar>(true);
    }
    if (!Text) {
        Text = GetNode().GetBelow<engine::Text>(true);
    }
}

void UIProgressBar::Fill(float cur, float max) {
    // 7 of 10 fills 0.7, or 0.3 when inverted. Without a positive max the bar stays empty either
    // way.
    const float part = max > 0 ? std::clamp(cur / max, 0.0F, 1.0F) : 0;
    if (FillImage) {
        FillImage->SetValue(InvertFill && max > 0 ? 1 - part : part);
    }
}

void UIProgressBar::Write(const std::string& text) {
    if (Text) {
        Text->SetText(text);
    }
}

void UIProgressBar::SetProgress(float cur, float max) {
    // The numbers aren't limited as the bar is: 12 of 10 reads "12/10" beside a full bar.
    SetProgress(cur, max, Format("{}/{}", static_cast<std::int64_t>(cur), static_cast<std::int64_t>(max)));
}

void UIProgressBar::SetProgress2(float cur, float max) {
    if (SetText) {
        SetProgress(cur, max, SetText(std::clamp(cur, 0.0F, std::max(max, 0.0F)), max));
    } else {
        SetProgress(cur, max);
    }
}

void UIProgressBar::SetProgress(float progress, const std::string& text) {
    Fill(progress, 1);
    Write(text);
}

void UIProgressBar::SetProgress(float cur, float max, const std::string& text) {
    Fill(cur, max);
    Write(text);
}

} // namespace cafe
