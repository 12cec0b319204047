#include "guide/GuideHandTips.h"

#include "engine/draw/Camera.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "engine/ui/TouchArea.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {
namespace {

constexpr Rect kHand{-16, -66, 44, 64}; // of its picture, from the tip of its finger, and room to tap

} // namespace

COMPONENT(GuideHandTips);

void GuideHandTips::Created() {
    GameBase::Created();
    if (!ClickHandTip) {
        ClickHandTip = GetNode().GetBelow<engine::Animator>(true);
    }
}

// ---- where

std::optional<Vec2> GuideHandTips::Place() const {
    return isClicking_ || isTracing_ ? std::optional(Vec2(ClickHandTip->GetNode().WorldPosition())) : std::nullopt;
}

Rect GuideHandTips::Covers() const {
    const engine::Affine& hand = GetNode().ToWorld();
    const Vec2 tip(ClickHandTip->GetNode().WorldPosition());
    return Rect::Between(tip + hand.Direction(kHand.Min()), tip + hand.Direction({kHand.Right(), kHand.Top()}));
}

Rect GuideHandTips::AreaOf(const engine::Node& target) {
    if (target.Size() == Vec2{}) {
        if (const auto* const inWorld = target.GetBelow<SpriteButton>()) {
            return inWorld->Area();
        }
        if (const auto* const touched = target.GetBelow<engine::TouchArea>()) {
            return touched->GetNode().WorldRect();
        }
    }
    return target.WorldRect();
}

// In the middle of small things, and of those that have no rectangle of their own, like a bubble or a city: no corner
// of theirs is sure to show anything. Else near the corner that it hangs over. Words in its way it only touches.
GuideHandTips::Pose GuideHandTips::PoseBesideWords(const engine::Node& target) const {
    constexpr float kFromCorner = 0.15F, kSmallThing = 1.1F;
    const Rect area = AreaOf(target);
    const Vec2 middle = area.Center();
    float low = middle.y, high = middle.y;
    for (const engine::Text* const text : target.GetAllBelow<engine::Text>()) {
        if (text->GetText().empty()) {
            continue;
        }
        const Rect letters = text->Measure().letters;
        const engine::Affine& world = text->GetNode().ToWorld();
        const Vec2 foot = world * Vec2{letters.Center().x, letters.y};
        const Vec2 head = world * Vec2{letters.Center().x, letters.Top()};
        low = area.Contains(foot) ? std::min(low, foot.y) : low;
        high = std::max(high, head.y); // also of a badge on its upper edge
    }
    Vec2 tip{middle.x, low};
    if (target.WorldRect().width >= kSmallThing) {
        tip = {std::max(middle.x, area.Right() - kFromCorner), std::min(low, area.y + kFromCorner)};
    }
    return HasRoomBelow(tip) ? Pose{tip} : Pose{{middle.x, high}, true};
}

// At the lower edge of the screen it has to come from above.
bool GuideHandTips::HasRoomBelow(Vec2 position) const {
    return position.y + kHand.y * GetNode().WorldScale().y >= engine::Camera::Main().View().Min().y;
}

void GuideHandTips::MoveTo(const Pose& pose) {
    GetNode().SetRotation(pose.isFromAbove ? 180 : 0);
    ClickHandTip->GetNode().SetWorldPosition(Vec3(pose.tip, 0));
}

// ---- on a place

void GuideHandTips::Click(const Pose& pose, int loopTimes) {
    if (!ClickHandTip) {
        return;
    }
    MoveTo(pose);
    isClicking_ = true;
    ClickHandTip->SetBool("Click", true);
    if (loopTimes >= 1) {
        if (hiding_) {
            hiding_->Stop();
        }
        hiding_ = StartRoutine(HideLater(ClickAnimClipTime * static_cast<float>(loopTimes)));
    }
}

void GuideHandTips::HideHandTipClick() {
    if (std::exchange(isClicking_, false)) {
        ClickHandTip->SetBool("Click", false);
    }
}

engine::Routine GuideHandTips::HideLater(float seconds) {
    co_await engine::Seconds(seconds);
    HideHandTipClick();
}

// ---- on something that moves

void GuideHandTips::ShowHandTipsTrace(Ref<engine::Node> target, int clickTimes, Callback<> onComplete, Vec2 offset) {
    StopTrace();
    tracing_ = StartRoutine(IShowHandTipsTrace(target, offset, clickTimes, std::move(onComplete)));
}

void GuideHandTips::StopTrace() {
    if (tracing_) {
        tracing_->Stop();
    }
    if (std::exchange(isTracing_, false)) {
        ClickHandTip->SetBool("LoopClick", false);
    }
}

engine::Routine GuideHandTips::IShowHandTipsTrace(Ref<engine::Node> target, Vec2 offset, int clickTimes,
                                                  Callback<> onComplete) {
    if (ClickHandTip) {
        isTracing_ = true;
        ClickHandTip->Play("PlayTraceClick");
        ClickHandTip->SetBool("LoopClick", true);
        const double end = engine::Clock::Get().Now() + static_cast<double>(ClickAnimClipTime) * clickTimes;
        while (target && !engine::Clock::Get().IsOver(end)) {
            MoveTo(PoseAt(Vec2(target->WorldPosition()) + offset));
            co_await engine::NextFrame{};
        }
        isTracing_ = false;
        ClickHandTip->SetBool("LoopClick", false);
    }
    onComplete();
}

} // namespace cafe
