#include "ui/RestsOutOfSight.h"

#include "engine/draw/Camera.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(RestsOutOfSight);

void RestsOutOfSight::Validate() {
    GameBase::Validate();
    if (!inside_) {
        inside_ = GetNode().Child(0);
    }
}

// After everything that moves the camera, and before anything is drawn.
void RestsOutOfSight::LateStep() {
    const bool isInSight = engine::Camera::Main().View().Overlaps(GetNode().WorldRect());
    if (isInSight != inside_->IsActiveSelf()) {
        inside_->SetActive(isInSight);
    }
}

} // namespace cafe
