#pragma once

#include "engine/draw/Graphic.h"

namespace engine {

// An invisible rectangle that takes taps: for a button without a picture of its own, or to keep taps from what lies
// behind.
class TouchArea final : public Graphic {
public:
    TouchArea() { touchable_ = true; }

    void Draw(DrawList&, float) const override {}

    // Lets a finger find this node: by what it shows itself, else by a new area as large as the node.
    static void Ensure(Node& node);

    FIELDS(TouchArea, Graphic)
};

} // namespace engine
