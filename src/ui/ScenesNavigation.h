#pragma once

#include "core/Common.h"
#include "engine/anim/Tween.h"
#include "ui/BaseSceneNode.h"

namespace cafe {

class ScenesNavigation;

// Leads the camera from one part of the main view to the next when its buttons are tapped.
class ScenesNavHelper final : public Singleton<ScenesNavHelper> {
public:
    enum class Direction { Left, Right };

    static BaseSceneNode* Get(const BaseSceneNode* from, Direction dir);
    static void TweenMove(Direction dir, float duration);
    // A finger has the whole scene: nothing in it can be tapped.
    static bool IsDragingScene();

private:
    friend class ScenesNavigation;
    Ref<ScenesNavigation> m_Navigation; // of the main view, while it is open
    Ref<engine::Tween> m_ActiveTween;
    bool m_DragEnable = true;
};

// The same by dragging the hall itself. The main view has one for as long as it is open.
class ScenesNavigation final : public Object {
public:
    enum class SceneDragStateEnum {
        Nil,
        Ready,
        DragingHorizontal,
        DragingVertical,
        ReleasingHorizontal,
        ReleasingVertical
    };

    void AddListener();
    void RemoveListener();

    SceneDragStateEnum DragState() const { return m_DragState; }
    bool IsDraging() const { return m_DragState != SceneDragStateEnum::Nil; }
    void ResetDrag();

    // For scenes that need the camera for themselves.
    static bool DragEnable() {
        const ScenesNavHelper& helper = ScenesNavHelper::Instance();
        return helper.m_DragEnable && !helper.m_ActiveTween;
    }
    static void SetDragEnable(bool enable) { ScenesNavHelper::Instance().m_DragEnable = enable; }
    static bool IsAllowDrag(); // not while a pop is shown, or a transition

private:
    void OnDragStart();
    void OnDragUpdate(Vec2 delta);
    void OnDragComplete();
    void Snap(Vec2 target);
    void UpdateSceneFocus();

    static constexpr float kDragThreshold = 10; // reference pixels until it is clear which way
    static constexpr float kDragLen = 300;      // a full move to the neighbour

    Vec2 m_Delta;
    SceneDragStateEnum m_DragState = SceneDragStateEnum::Nil;
    Ref<engine::Tween> m_DeltaLerpTween;
    Ref<BaseSceneNode> m_SceneWhenDragStart;
};

} // namespace cafe
