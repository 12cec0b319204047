#pragma once

#include "engine/base/Service.h"
#include "engine/scene/Node.h"

namespace engine {

// Across or up: one of the two directions in which things are sized and placed, one after the other. All widths are
// settled before any height, since the height of a text depends on its width.
enum class Axis { X, Y };

constexpr float Along(Axis axis, const Vec2& v) {
    return axis == Axis::X ? v.x : v.y;
}
constexpr float& Along(Axis axis, Vec2& v) {
    return axis == Axis::X ? v.x : v.y;
}

// Brings layout groups and fitting nodes in order after their content changed.
class Layout : public Service<Layout> {
public:
    // Once a frame, before drawing.
    void Update();

    // How long a node wants to be: as its `LayoutItem` says; as its content needs, when it is to fit that or has no
    // size yet; else as it is.
    static float Wanted(const Node& node, Axis axis, bool fits);
    static void SetSize(Node& node, Axis axis, float size);

private:
    static void Arrange(Node& node, Axis axis);
};

} // namespace engine
