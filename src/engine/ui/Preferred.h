#pragma once

#include "engine/base/Math.h"

namespace engine {

// A component that knows how large its node would like to be, in the node's own units: a text, a picture, a layout.
// The height is the one for the node's present width, since lines may wrap; the width never depends on the present one.
// Layouts find it through `node.Get<HasPreferredSize>()`. When the wish changes, call `node.ContentChanged()`.
class HasPreferredSize {
public:
    virtual Vec2 PreferredSize() const = 0;

protected:
    ~HasPreferredSize() = default;
};

} // namespace engine
