/*
 * Stores what graphics have in common and tells the scene of a new colour or order only when the
 * value differs, so setting the same value again doesn't make DrawOrder renew its list.
 */
#include "engine/draw/Graphic.h"

#include "engine/scene/Scene.h"

namespace engine {

void Graphic::SetColor(const Color& color) {
    if (color != color_) {
        color_ = color;
        LookChanged();
    }
}

void Graphic::SetOrder(int order) {
    if (order != order_) {
        order_ = order;
        Scene::Get().OrderChanged();
    }
}

// The scene isn't told, because DrawOrder asks IsTouchable() afresh at each tap.
void Graphic::SetTouchable(bool touchable) {
    touchable_ = touchable;
}

bool Graphic::IsHit(Vec2 point) const {
    return GetNode().LocalRect().Contains(point);
}

Rect Graphic::Bounds() const {
    return GetNode().LocalRect();
}

void Graphic::LookChanged() const {
    Scene::Get().LookChanged();
}

} // namespace engine
