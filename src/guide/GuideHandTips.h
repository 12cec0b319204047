#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

#include <optional>

namespace cafe {

// A hand that taps on what the player may like to do next.
class GuideHandTips final : public GameBase {
public:
    // So many times, then it goes; with 0 it taps until it is hidden.
    void ShowHandTipClick(Vec2 position, int loopTimes) { Click(PoseAt(position), loopTimes); }
    // Taps there until it is hidden, clear of the words and the price.
    void PointAt(const engine::Node& target) { Click(PoseBesideWords(target), 0); }
    void HideHandTipClick();
    // Taps on something that moves, and calls back when it is done or the target is gone.
    void ShowHandTipsTrace(Ref<engine::Node> target, int clickTimes, Callback<> onComplete = {}, Vec2 offset = {});
    bool IsTracing() const { return isTracing_; }
    void StopTrace(); // without calling back

    // Where in the world it points; none while it is away.
    std::optional<Vec2> Place() const;
    Rect Covers() const; // of the world
    // What a finger can tap of that.
    static Rect AreaOf(const engine::Node& target);
    static Vec2 PlaceOf(const engine::Node& target) { return AreaOf(target).Center(); }

    void Created() override;

private:
    // The tip of its finger, and whether the hand is above that.
    struct Pose {
        Vec2 tip;
        bool isFromAbove = false;
    };

    Pose PoseAt(Vec2 position) const { return {position, !HasRoomBelow(position)}; }
    Pose PoseBesideWords(const engine::Node& target) const;
    bool HasRoomBelow(Vec2 position) const;
    void Click(const Pose& pose, int loopTimes);
    void MoveTo(const Pose& pose);
    engine::Routine HideLater(float seconds);
    engine::Routine IShowHandTipsTrace(Ref<engine::Node> target, Vec2 offset, int clickTimes, Callback<> onComplete);

    Ref<engine::Animator> ClickHandTip;
    float ClickAnimClipTime = 1; // one tap
    Ref<engine::RoutineRun> hiding_, tracing_;
    bool isClicking_ = false, isTracing_ = false;

    FIELDS(GuideHandTips, GameBase, ClickHandTip, ClickAnimClipTime)
};

} // namespace cafe
