#include "guide/GuideHandTips.h"

#include "engine/draw/Camera.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "ui/widgets/SpriteButton.h"

namespace cafe {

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

Vec2 GuideHandTips::PlaceOf(const engine::Node& target) {
    const auto* const inWorld = target.Size() == Vec2{} ? target.GetBelow<SpriteButton>() : nullptr;
    return (inWorld != nullptr ? inWorld->Area() : target.WorldRect()).Center();
}

Vec2 GuideHandTips::PlaceBesideWords(const engine::Node& target) {
    constexpr float kFromCorner = 0.15F, kRoomForWords = 1;
    const Vec2 middle = PlaceOf(target);
    const Rect area = target.WorldRect();
    if (area.width < kRoomForWords || ComesFromAbove(middle)) {
        return middle;
    }
    return {std::max(middle.x, area.x + area.width - kFromCorner), std::min(middle.y, area.Min().y + kFromCorner)};
}

bool GuideHandTips::ComesFromAbove(Vec2 position) {
    constexpr float kLength = 1;
    return position.y - kLength < engine::Camera::Main().View().Min().y;
}

void GuideHandTips::MoveTo(Vec2 position) {
    GetNode().SetRotation(ComesFromAbove(position) ? 180 : 0);
    ClickHandTip->GetNode().SetWorldPosition(Vec3(position, 0));
}

// ---- on a place

void GuideHandTips::ShowHandTipClick(Vec2 position, int loopTimes) {
    if (!ClickHandTip) {
        return;
    }
    MoveTo(position);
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
            MoveTo(Vec2(target->WorldPosition()) + offset);
            co_await engine::NextFrame{};
        }
        isTracing_ = false;
        ClickHandTip->SetBool("LoopClick", false);
    }
    onComplete();
}

} // namespace cafe
