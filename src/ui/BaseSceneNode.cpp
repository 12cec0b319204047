/*
 * Moves the camera and the focus between parts of the main view. Move places the camera by a
 * progress from 0 to 1 and calls Focus at either end; Focus makes a node the current one,
 * broadcasts that and calls its hook. The shared isLeaving_ tells Focus that Move has already
 * called LoseFocust on the current node.
 */
#include "ui/BaseSceneNode.h"

#include "api/Guide.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "ui/UIManager.h"

namespace cafe {

void BaseSceneNode::Validate() {
    GameBase::Validate();
    if (!m_MainView) {
        m_MainView = GetNode().GetAbove<GameViewBase>();
    }
}

void BaseSceneNode::Focus() {
    if (!CanFocusThis()) {
        return;
    }
    if (currentFocusNode_ == this) {
        // OnFocus makes up for the LoseFocust in Move. There is no broadcast, as the current node
        // is still the same.
        if (std::exchange(isLeaving_, false)) { // the player has turned back halfway
            OnFocus();
        }
        return;
    }
    SetCameraFocus(GetNode().WorldPosition());
    if (BaseSceneNode* const left = CurrentFocusNode(); left != nullptr && !isLeaving_) { // a leap, not a walk
        left->LoseFocust();
    }
    currentFocusNode_ = this;
    isLeaving_ = false;
    MEventCentre::Broadcast(MEventType::OnSceneNodeFocused, OnSceneNodeFocusedArgs{this});
    OnFocus();
    if (!api::Guide::Get().IsGuiding()) {
        api::Guide::Get().HideHandTip();
    }
}

void BaseSceneNode::SetCameraFocus(Vec2 targetPos) {
    engine::Node& eye = UIManager::UiCamera().GetNode();
    eye.SetWorldPosition(Vec3(targetPos, eye.WorldPosition().z));
}

void BaseSceneNode::SetCameraFocus() {
    if (const BaseSceneNode* const focused = CurrentFocusNode()) {
        SetCameraFocus(focused->GetNode().WorldPosition());
    }
}

void BaseSceneNode::Move(BaseSceneNode* from, BaseSceneNode* to, float lerp) {
    if (from == nullptr || to == nullptr) {
        return;
    }
    const Vec2 start = from->GetNode().WorldPosition(), end = to->GetNode().WorldPosition();
    // Only the camera's place is clamped: a lerp of 1.2 puts it on `to` and counts as arrival
    // below.
    SetCameraFocus(engine::Lerp(start, end, std::clamp(lerp, 0.0F, 1.0F)));
    if (lerp > 0 && CurrentFocusNode() == from) {
        isLeaving_ = true;
        from->LoseFocust();
    }
    if (lerp >= 1) {
        to->Focus();
        // Focus returns early when CanFocusThis refuses, so `from` is still current and gets
        // camera and focus back.
        if (CurrentFocusNode() == from) { // nobody may go there yet
            SetCameraFocus();
            from->Focus();
        }
    } else if (lerp <= 0) {
        from->Focus();
    }
}

} // namespace cafe
