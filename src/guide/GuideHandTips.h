#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

#include <optional>

namespace cafe {

// A hand that taps on what the player may like to do next.
class GuideHandTips final : public GameBase {
public:
    // So many times, then it goes; with 0 it taps until it is hidden.
    void ShowHandTipClick(Vec2 position, int loopTimes);
    void HideHandTipClick();
    // Taps on something that moves, and calls back when it is done or the target is gone.
    void ShowHandTipsTrace(Ref<engine::Node> target, int clickTimes, Callback<> onComplete = {}, Vec2 offset = {});
    bool IsTracing() const { return isTracing_; }
    void StopTrace(); // without calling back

    // Where in the world it points; none while it is away.
    std::optional<Vec2> Place() const;
    // Where a finger would go to tap that: the middle of what it shows.
    static Vec2 PlaceOf(const engine::Node& target);
    // The same beside its words and its price, which stand in the middle: near the corner that the hand hangs over.
    static Vec2 PlaceBesideWords(const engine::Node& target);
    // At the lower edge of the screen it has no room, and comes from above.
    static bool ComesFromAbove(Vec2 position);

    void Created() override;

private:
    void MoveTo(Vec2 position);
    engine::Routine HideLater(float seconds);
    engine::Routine IShowHandTipsTrace(Ref<engine::Node> target, Vec2 offset, int clickTimes, Callback<> onComplete);

    Ref<engine::Animator> ClickHandTip;
    float ClickAnimClipTime = 1; // one tap
    Ref<engine::RoutineRun> hiding_, tracing_;
    bool isClicking_ = false, isTracing_ = false;

    FIELDS(GuideHandTips, GameBase, ClickHandTip, ClickAnimClipTime)
};

} // namespace cafe
