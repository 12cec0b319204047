#include "guide/GuideHandTips.h"

#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

COMPONENT(GuideHandTips);

void GuideHandTips::Created() {
    GameBase::Created();
    if (!ClickHandTip) {
        ClickHandTip = GetNode().GetBelow<engine::Animator>(true);
    }
}

void GuideHandTips::ShowHandTipClick(Vec2 position, int loopTimes) {
    if (!ClickHandTip) {
        return;
    }
    ClickHandTip->GetNode().SetWorldPosition(Vec3(position, 0));
    ClickHandTip->SetBool("Click", true);
    if (loopTimes >= 1) {
        if (hiding_) {
            hiding_->Stop();
        }
        hiding_ = StartRoutine(HideLater(ClickAnimClipTime * static_cast<float>(loopTimes)));
    }
}

void GuideHandTips::HideHandTipClick() {
    if (ClickHandTip) {
        ClickHandTip->SetBool("Click", false);
    }
}

engine::Routine GuideHandTips::HideLater(float seconds) {
    co_await engine::Seconds(seconds);
    HideHandTipClick();
}

void GuideHandTips::ShowHandTipsTrace(Ref<engine::Node> target, int clickTimes, Callback<> onComplete) {
    if (tracing_) {
        tracing_->Stop();
    }
    tracing_ = StartRoutine(IShowHandTipsTrace(target, clickTimes, std::move(onComplete)));
}

engine::Routine GuideHandTips::IShowHandTipsTrace(Ref<engine::Node> target, int clickTimes, Callback<> onComplete) {
    if (ClickHandTip) {
        ClickHandTip->SetBool("LoopClick", true);
        const double end = engine::Clock::Get().Now() + static_cast<double>(ClickAnimClipTime) * clickTimes;
        while (target && !engine::Clock::Get().IsOver(end)) {
            ClickHandTip->GetNode().SetWorldPosition(Vec3(target->WorldPosition(), 0));
            co_await engine::NextFrame{};
        }
        ClickHandTip->SetBool("LoopClick", false);
    }
    onComplete();
}

} // namespace cafe
