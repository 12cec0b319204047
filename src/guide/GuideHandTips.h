#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// A hand that taps on what the player may like to do next.
class GuideHandTips final : public GameBase {
public:
    // So many times, then it goes; with 0 it taps until it is hidden.
    void ShowHandTipClick(Vec2 position, int loopTimes);
    void HideHandTipClick();
    // Taps on something that moves, and calls back when it is done or the target is gone.
    void ShowHandTipsTrace(Ref<engine::Node> target, int clickTimes, Callback<> onComplete = {});

    void Created() override;

private:
    engine::Routine HideLater(float seconds);
    engine::Routine IShowHandTipsTrace(Ref<engine::Node> target, int clickTimes, Callback<> onComplete);

    Ref<engine::Animator> ClickHandTip;
    float ClickAnimClipTime = 1; // one tap
    Ref<engine::RoutineRun> hiding_, tracing_;

    FIELDS(GuideHandTips, GameBase, ClickHandTip, ClickAnimClipTime)
};

} // namespace cafe
