/*
 * Scales and sizes the node in each late step so that it covers the main camera's view, unless it
 * is set in the world.
 */
#include "engine/ui/Canvas.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Node.h"
#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(Canvas);

Canvas::Canvas() {
    SetLayer(SortingLayer::UI);
}

void Canvas::Created() {
    GetNode().SetScale(kUnit);
    LateStep(); // so that whoever is made on it finds it ready
}

void Canvas::LateStep() {
    if (inWorld_) {
        return;
    }
    constexpr Vec2 kReference = Vec2{Camera::kReferenceWidth, Camera::kReferenceHeight} / kUnit;
    const Rect view = Camera::Main().View();
    // The smaller ratio wins: a view of 6.4 by 14 units gives 0.01, and the size becomes 640 by
    // 1400.
    const float scale = std::min(view.width / kReference.x, view.height / kReference.y);
    Node& node = GetNode();
    node.SetScale(scale);
    node.SetSize(view.Size() / scale);
    node.SetWorldPosition(Vec3(view.Center(), node.WorldPosition().z));
}

} // namespace engine
