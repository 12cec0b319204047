#include "ui/ScenesNavigation.h"

#include "api/Guide.h"
#include "ui/InputManager.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"

namespace cafe {

// ---- by button

BaseSceneNode* ScenesNavHelper::Get(const BaseSceneNode* from, Direction dir) {
    if (from == nullptr) {
        return nullptr;
    }
    return dir == Direction::Right ? from->Right() : from->Left();
}

void ScenesNavHelper::TweenMove(Direction dir, float duration) {
    ScenesNavHelper& self = Instance();
    BaseSceneNode* const focused = BaseSceneNode::CurrentFocusNode();
    if (focused == nullptr || self.m_ActiveTween) {
        return;
    }
    const auto show = [from = Ref(focused), to = Ref(Get(focused, dir))](float part) {
        BaseSceneNode::Move(from.Get(), to.Get(), part);
    };
    self.m_ActiveTween = engine::Animate(&self, 0.0F, 1.0F, duration, show).Eased(engine::Ease::Linear);
}

bool ScenesNavHelper::IsDragingScene() {
    const ScenesNavigation* const navigation = Instance().m_Navigation.Get();
    return navigation != nullptr && navigation->IsDraging();
}

// ---- by finger

void ScenesNavigation::AddListener() {
    ScenesNavHelper::Instance().m_Navigation = this;
    InputManager& input = InputManager::Instance();
    input.onDragStart.Add(this, &ScenesNavigation::OnDragStart);
    input.onDragUpdate.Add(this, &ScenesNavigation::OnDragUpdate);
    input.onDragComplete.Add(this, &ScenesNavigation::OnDragComplete);
}

void ScenesNavigation::RemoveListener() {
    InputManager& input = InputManager::Instance();
    input.onDragStart.Remove(this, &ScenesNavigation::OnDragStart);
    input.onDragUpdate.Remove(this, &ScenesNavigation::OnDragUpdate);
    input.onDragComplete.Remove(this, &ScenesNavigation::OnDragComplete);
    ResetDrag();
}

bool ScenesNavigation::IsAllowDrag() {
    const TransitionTool* const cover = TransitionTool::Instance();
    return !PopManager::Instance().HasPopOpenning() && DragEnable() && !api::Guide::Get().IsGuiding() &&
           (cover == nullptr || !cover->IsInSight());
}

void ScenesNavigation::ResetDrag() {
    engine::KillTweens(m_DeltaLerpTween);
    m_DragState = SceneDragStateEnum::Nil;
}

void ScenesNavigation::OnDragStart() {
    BaseSceneNode* const focused = BaseSceneNode::CurrentFocusNode();
    if (m_DragState != SceneDragStateEnum::Nil || focused == nullptr || !IsAllowDrag() ||
        !UIManager::GetMouseEventUI().empty()) {
        return;
    }
    m_DragState = SceneDragStateEnum::Ready;
    m_SceneWhenDragStart = focused;
    m_Delta = {};
}

void ScenesNavigation::OnDragUpdate(Vec2 delta) {
    const bool isHeld = m_DragState == SceneDragStateEnum::Ready ||
                        m_DragState == SceneDragStateEnum::DragingHorizontal ||
                        m_DragState == SceneDragStateEnum::DragingVertical;
    if (!isHeld) {
        return;
    }
    if (!IsAllowDrag()) { // a pop or a transition has come: back to where the finger found the camera
        OnDragComplete();
        return;
    }
    m_Delta = delta;
    const Vec2 way{std::abs(delta.x), std::abs(delta.y)};
    if (m_DragState == SceneDragStateEnum::Ready && std::max(way.x, way.y) > kDragThreshold) {
        m_DragState = way.x > way.y ? SceneDragStateEnum::DragingHorizontal : SceneDragStateEnum::DragingVertical;
    }
    UpdateSceneFocus();
}

// Once the finger has dragged the scene a tenth of the way to its neighbour, the camera goes on there by itself.
void ScenesNavigation::OnDragComplete() {
    if (m_DragState == SceneDragStateEnum::DragingHorizontal) {
        m_DragState = SceneDragStateEnum::ReleasingHorizontal;
    } else if (m_DragState == SceneDragStateEnum::DragingVertical) {
        m_DragState = SceneDragStateEnum::ReleasingVertical;
    } else {
        m_DragState = m_DragState == SceneDragStateEnum::Ready ? SceneDragStateEnum::Nil : m_DragState;
        return;
    }
    const auto end = [](float way) { return std::abs(way) / kDragLen > 0.1F ? std::copysign(kDragLen, way) : 0.0F; };
    Snap(IsAllowDrag() ? Vec2{end(m_Delta.x), end(m_Delta.y)} : Vec2{});
}

void ScenesNavigation::Snap(Vec2 target) {
    const auto show = [this](Vec2 delta) {
        m_Delta = delta;
        UpdateSceneFocus();
    };
    m_DeltaLerpTween = engine::Animate(this, m_Delta, target, 0.2F, show).OnDone(this, &ScenesNavigation::ResetDrag);
}

void ScenesNavigation::UpdateSceneFocus() {
    BaseSceneNode* const from = m_SceneWhenDragStart.Get();
    if (from == nullptr) {
        return;
    }
    switch (m_DragState) {
    case SceneDragStateEnum::DragingHorizontal:
    case SceneDragStateEnum::ReleasingHorizontal:
        if (BaseSceneNode* const to = m_Delta.x <= 0 ? from->Right() : from->Left()) {
            BaseSceneNode::Move(from, to, std::abs(m_Delta.x) / kDragLen);
        } else { // the finger may have come back from the other side
            BaseSceneNode::Move(from, from, 0);
        }
        break;
    case SceneDragStateEnum::DragingVertical:
    case SceneDragStateEnum::ReleasingVertical:
        BaseSceneNode::Move(from, m_Delta.y <= 0 ? from->Top() : from->Bottom(), std::abs(m_Delta.y) / kDragLen);
        break;
    default:
        break;
    }
}

} // namespace cafe
