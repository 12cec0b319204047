/*
 * Turns a value from 0 to 1 into the length of a child, or into an image's amount. Creation
 * anchors the child at its left end and measures its margins; later values run through a tween to
 * the one method that draws them.
 */
#include "engine/ui/FillBar.h"

#include "engine/draw/Image.h"
#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(FillBar);

void FillBar::Created() {
    if (!fill_ && GetNode().ChildCount() > 0) {
        fill_ = *GetNode().Child(0);
    }
    if (fill_) {
        // Hung up by its left end, as a part of this node's width.
        Node& fill = *fill_;
        const float left = fill.Position().x + fill.LocalRect().x - GetNode().LocalRect().x;
        margins_ = fill.Size().x - GetNode().Size().x;
        fill.SetAnchors({0, fill.AnchorMin().y}, {1, fill.AnchorMax().y});
        fill.SetPivot({0, fill.Pivot().y});
        fill.SetAnchored({left, fill.Anchored().y});
    }
    Show(value_);
}

void FillBar::Hidden() {
    KillTweens(growing_);
    Show(value_);
}

void FillBar::SetValue(float value) {
    value = std::clamp(value, 0.0F, 1.0F);
    if (value == value_) {
        return;
    }
    value_ = value;
    KillTweens(growing_);
    // While it isn't live only the value is kept; being shown draws it.
    if (IsLive()) {
        growing_ = Animate(this, shown_, value, smooth_, [this](float now) { Show(now); });
    }
}

void FillBar::Show(float value) {
    shown_ = value;
    if (!fill_) {
        return;
    }
    auto* const image = fill_->Get<Image>();
    if (image != nullptr && image->GetPicture() != nullptr && !image->GetPicture()->IsSliced()) {
        image->SetAmount(value);
        value = 1;
    }
    fill_->SetAnchors({0, fill_->AnchorMin().y}, {value, fill_->AnchorMax().y});
    // The margin shrinks with the value: a 190 wide part in a 200 wide node has a margin of -10,
    // so one half gives 100 - 5 = 95.
    fill_->SetSizeDelta({margins_ * value, fill_->SizeDelta().y});
}

} // namespace engine
