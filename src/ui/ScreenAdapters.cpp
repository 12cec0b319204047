#include "ui/ScreenAdapters.h"

#include "core/MEventCentre.h"
#include "engine/templates/ComponentType.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(CameraSizeAdapter);
COMPONENT(GameObjectAdaptScaler);
COMPONENT(RtAnchorOffseter);

void CameraSizeAdapter::Created() {
    GameBase::Created();
    MEventCentre::AddListener(MEventType::OnGameInited_NoArgs, {this, [this] { isOpen_ = true; }});
}

// In each frame, since the player may pull at the window.
void CameraSizeAdapter::Step() {
    GameBase::Step();
    if (isOpen_) {
        Adapter();
    }
}

void CameraSizeAdapter::Adapter() {
    if (UIManager::IsPad()) {
        SetSize(6);
    }
}

void CameraSizeAdapter::SetSize(float size) {
    UIManager::UiCamera().SetHalfHeight(size);
}

void GameObjectAdaptScaler::Validate() {
    GameBase::Validate();
    if (ScaleBase == Vec3{}) {
        ScaleBase = GetNode().Scale();
    }
}

void GameObjectAdaptScaler::Adapt() {
    using engine::Lerp;
    const Vec2 size = engine::Camera::ScreenSize();
    const float wide = size.x / ReferenceResolution.x, high = size.y / ReferenceResolution.y;
    const float match = std::clamp(Match, 0.0F, 1.0F);
    const float x = Lerp(1.0F, wide / high, match) * ScaleBase.x;
    const float y = Lerp(high / wide, 1.0F, match) * ScaleBase.y;
    if (KeepAspect) {
        GetNode().SetScale(Lerp(x, y, match));
    } else {
        GetNode().SetScale({x, y, ScaleBase.z});
    }
    matchSynced_ = Match;
}

// An animation may change how much it follows.
void GameObjectAdaptScaler::Step() {
    GameBase::Step();
    if (matchSynced_ != Match) {
        Adapt();
    }
}

void RtAnchorOffseter::Shown() {
    GameBase::Shown();
    if (UIManager::IsNotch() && !isOffseted_) {
        isOffseted_ = true;
        engine::Node& node = GetNode();
        node.SetAnchored(node.Anchored() + NotchAnchorPosOffset);
        node.SetSizeDelta(node.SizeDelta() + NotchAnchorSizeOffset);
    }
}

} // namespace cafe
