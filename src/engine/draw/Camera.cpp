/*
 * Turns the camera node's position, the half height and the shared screen size into the visible
 * rectangle, and from that into the way between world and pixels. The main camera is looked up
 * once and remembered.
 */
#include "engine/draw/Camera.h"

#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"

#include <cassert>

namespace engine {

COMPONENT(Camera);

namespace {

Ref<Camera> mainCamera;
Vec2 screen{640, 1138};

} // namespace

Camera& Camera::Main() {
    // Also true after the remembered camera is gone, so the next one is found.
    if (!mainCamera) {
        mainCamera = Scene::Get().FindFirst<Camera>();
        assert(mainCamera);
    }
    return *mainCamera;
}

Vec2 Camera::ScreenSize() {
    return screen;
}

void Camera::SetScreenSize(Vec2 pixels) {
    // At least one pixel a side, since both are divided by.
    screen = {std::max(pixels.x, 1.0F), std::max(pixels.y, 1.0F)};
    // 1280 x 720 needs only 3.6 units for the width, so 11.38 wins; 500 x 1000 needs 12.8 and gets
    // a half height of 6.4.
    Main().SetHalfHeight(std::max(kReferenceHeight, kReferenceWidth * screen.y / screen.x) / 2);
}

void Camera::SetHalfHeight(float halfHeight) {
    if (halfHeight != halfHeight_) {
        halfHeight_ = halfHeight;
        Scene::Get().LookChanged();
    }
}

Rect Camera::View() const {
    const Vec2 center = GetNode().WorldPosition();
    const float halfWidth = halfHeight_ * screen.x / screen.y;
    return {center.x - halfWidth, center.y - halfHeight_, 2 * halfWidth, 2 * halfHeight_};
}

Affine Camera::WorldToScreen() const {
    const Rect view = View();
    const float pixels = screen.y / view.height;
    // Pixels count downwards from the view's top, hence the minus. At 640 x 1138 a unit is 100
    // pixels, and the view's center lands on (320, 569).
    return {pixels, 0, 0, -pixels, -view.x * pixels, view.Top() * pixels};
}

Vec2 Camera::ToScreen(Vec2 world) const {
    return WorldToScreen() * world;
}
Vec2 Camera::ToWorld(Vec2 point) const {
    return WorldToScreen().Inverse() * point;
}

} // namespace engine
