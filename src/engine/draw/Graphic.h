#pragma once

#include "engine/draw/DrawList.h"
#include "engine/scene/Component.h"

namespace engine {

// A component that can be seen, or touched, or both.
class Graphic : public Component {
public:
    const Color& GetColor() const { return color_; }
    void SetColor(const Color& color);
    void SetAlpha(float alpha) { SetColor({color_.r, color_.g, color_.b, alpha}); }

    // Inside its sorting group, or in the world where there is none: higher orders are drawn later.
    int Order() const { return order_; }
    void SetOrder(int order);

    // Takes taps: a finger on it reaches the button on this node or above, and nothing behind.
    bool IsTouchable() const { return touchable_; }
    void SetTouchable(bool touchable);
    // `point` is in the node's own units.
    virtual bool IsHit(Vec2 point) const;

    // What it covers, in the node's own units; the node's rectangle where a class says nothing else.
    virtual Rect Bounds() const;
    // `alpha` is what groups above leave of it.
    virtual void Draw(DrawList& list, float alpha) const = 0;

protected:
    // To be called by every setter of something that can be seen.
    void LookChanged() const;

    Color color_;
    int order_ = 0;
    bool touchable_ = false;

    FIELDS(Graphic, Component, color_, order_, touchable_)
};

} // namespace engine
