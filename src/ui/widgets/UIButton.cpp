/*
 * Adds movement of its own to the engine's button and delays the news of down and up until the
 * press movement is over. Created notes the resting scale and angle, to which Rest returns. Shown
 * starts the standby movement, by way of Appear if the button expands; a press stops it, and
 * TellUp starts it again. Hidden ends all of it.
 */
#include "ui/widgets/UIButton.h"

#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(UIButton);

using engine::Ease;

void UIButton::Created() {
    Button::Created();
    // Taken before any movement starts, or a passing scale would count as the resting one.
    restScale_ = TweenNode().Scale();
    restAngle_ = TweenNode().Rotation();
}

void UIButton::Shown() {
    Button::Shown();
    if (AppearEffect == UIAppear::Expand) {
        Appear();
    } else {
        Standby();
    }
}

void UIButton::Hidden() {
    Button::Hidden();
    Rest();
    // Killed, not completed, so neither onDown nor onUp comes after the button is hidden.
    engine::KillTweens(down_);
    engine::KillTweens(up_);
}

// ---- under the finger

void UIButton::Pressed() {
    if (IsInteractable()) {
        // Before the base class is told, so that the press starts from the resting scale and
        // angle.
        Rest();
    }
    Button::Pressed();
}

void UIButton::Clicked() {
    if (IsInteractable()) {
        Button::Clicked();
    } else {
        Click();
    }
}

void UIButton::TellDown() {
    // Hold serves as a timer here; a button that doesn't shrink has nothing to wait for.
    down_ = engine::Hold(this, Shrinks() ? kPressSeconds : 0).OnDone(this, [this] { onDown(); });
}

void UIButton::TellUp() {
    // Finishing the timer early calls onDown now, so it comes before onUp however short the tap
    // was.
    engine::CompleteTweens(down_); // a short tap was down, too
    if (up_) {
        return; // still busy with the last time
    }
    up_ = engine::Hold(this, Shrinks() ? kPressSeconds : 0).OnDone(this, [this] {
        onUp();
        // The finger may be down again by now, or a listener of onUp may have closed the screen;
        // then no standby starts.
        if (!IsDown() && IsLive()) {
            Standby();
        }
    });
}

engine::Until UIButton::IWaitUntilClick(bool completeIfInvisible) {
    // The next click is taken when the wait is made, so one that comes before the first check
    // still counts.
    return {[self = Ref<UIButton>(this), next = NextClick(), completeIfInvisible] {
        return next.done() || (completeIfInvisible && !self->GetNode().IsActive());
    }};
}

// ---- by itself

void UIButton::Appear() {
    TweenNode().SetScale(0);
    moving_ = engine::ScaleTo(TweenNode(), restScale_, 0.5F).Eased(Ease::OutBack).OnDone(this, &UIButton::Standby);
}

void UIButton::Standby() {
    engine::Node& node = TweenNode();
    switch (StandbyEffect) {
    case UIStandby::Breath:
        moving_ = engine::ScaleTo(node, restScale_ * 1.1F, 1).Eased(Ease::InOutSine).ThereAndBack(engine::kEndless);
        break;
    case UIStandby::ShakeRotate:
        moving_ = engine::Sequence(this)
                      .Append(engine::RotateTo(node, 30, 0.05F))
                      .Append(engine::RotateTo(node, -30, 0.05F).ThereAndBack(4))
                      .Append(engine::RotateTo(node, restAngle_, 0.05F))
                      .Pause(2)
                      .Loop();
        break;
    case UIStandby::None:
        break;
    }
}

void UIButton::Rest() {
    // Stopping a tween leaves the node halfway, perhaps at 1.07 of its scale, so both values are
    // put back. If nothing moved by itself, they stay untouched.
    if (moving_) {
        engine::KillTweens(moving_);
        TweenNode().SetScale(restScale_);
        TweenNode().SetRotation(restAngle_);
    }
}

} // namespace cafe
