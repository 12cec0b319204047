#pragma once

#include "engine/ui/Layout.h"

namespace engine {

// What a node tells the layout group above it.
class LayoutItem final : public Component {
public:
    bool IsIgnored() const { return ignored_; }
    void SetIgnored(bool ignored);
    // A width or height of 0 says nothing.
    Vec2 Preferred() const { return preferred_; }
    Vec2 Min() const { return min_; }
    void SetMin(Vec2 size);
    Vec2 Max() const { return max_; }

private:
    bool ignored_ = false; // placed by hand
    Vec2 preferred_;
    Vec2 min_; // however little the content needs
    Vec2 max_; // however much

    FIELDS(LayoutItem, Component, ignored_, preferred_, min_, max_)
};

// Makes its node as large as what it holds: its layout group's children, or its text.
class FitContent final : public Component {
public:
    bool Fits(Axis axis) const { return axis == Axis::X ? width_ : height_; }
    void SetFits(Axis axis, bool fits);

    void Shown() override;

private:
    bool width_ = false;
    bool height_ = false;

    FIELDS(FitContent, Component, width_, height_)
};

} // namespace engine
