/*
 * Turns touch events into clicks and shows the finger's press as a tweened change of scale.
 * Pressing and leaving set a flag and start a tween from the current scale; a click raises a
 * counter, then calls the template's listeners and the added ones. Turning the button off or
 * hiding it also ends a press.
 */
#include "engine/ui/Button.h"

#include "engine/templates/ComponentType.h"
#include "engine/ui/TouchArea.h"

#include <algorithm>

namespace engine {

COMPONENT(Button);

void Button::Created() {
    Node& node = GetNode();
    if (!pressNode_) {
        pressNode_ = node;
    }
    const std::vector<Graphic*> seen = node.GetAllBelow<Graphic>(true);
    if (std::none_of(seen.begin(), seen.end(), [](const Graphic* graphic) { return graphic->IsTouchable(); })) {
        TouchArea::Ensure(node);
    }
    ShowInteractable();
}

void Button::Hidden() {
    isDown_ = false;
    KillTweens(shrinking_);
    if (restScale_ && pressNode_) {
        pressNode_->SetScale(*restScale_);
    }
    restScale_.reset();
}

// ---- clicks

void Button::Click() {
    ++clicks_;
    onClick_();
    onClick();
}

Until Button::NextClick() {
    // Comparing counts also catches a click made between two looks; the Ref is asked first, since
    // the button may be gone by then.
    return {[self = Ref<Button>(this), before = clicks_] { return !self || self->clicks_ != before; }};
}

void Button::Pressed() {
    if (!interactable_) {
        return;
    }
    isDown_ = true;
    Shrink(pressScale_);
    TellDown();
}

void Button::Left() {
    if (isDown_) {
        isDown_ = false;
        Shrink(1);
    }
}

void Button::Released() {
    Button::Left();
    if (interactable_) {
        TellUp();
    }
}

void Button::Clicked() {
    if (!interactable_) {
        return;
    }
    if (!sound_.empty()) {
        Touch::Get().onSound(sound_);
    }
    Click();
}

// ---- looks

void Button::SetInteractable(bool interactable) {
    if (interactable == interactable_) {
        return;
    }
    Button::Left();
    interactable_ = interactable;
    ShowInteractable();
}

void Button::ShowInteractable() {
    auto* const seen = GetNode().Get<Graphic>();
    // A kept colour means that it looks grey now. Without this test a second greying would save
    // the grey as the colour to return to.
    if (seen == nullptr || interactable_ == !enabledColor_) {
        return;
    }
    if (interactable_) {
        seen->SetColor(*enabledColor_);
        enabledColor_.reset();
    } else {
        enabledColor_ = seen->GetColor();
        seen->SetColor(*enabledColor_ * disabledColor_);
    }
}

void Button::Shrink(float scale) {
    if (!Shrinks() || !pressNode_) {
        return;
    }
    KillTweens(shrinking_);
    // Kept until it is back at rest, or a quick second press would take a half shrunk scale, such
    // as 0.97, for the full one.
    if (!restScale_) {
        restScale_ = pressNode_->Scale();
    }
    const auto show = [node = pressNode_](Vec3 now) {
        if (node) {
            node->SetScale(now);
        }
    };
    const auto done = [this] {
        if (!isDown_) {
            restScale_.reset();
        }
    };
    shrinking_ = Animate(this, pressNode_->Scale(), *restScale_ * scale, kPressSeconds, show).OnDone(this, done);
}

} // namespace engine
