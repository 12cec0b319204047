#pragma once

#include "engine/draw/Texture.h"

#include <string>

namespace engine {

// A picture on its page. Lengths are in reference pixels, places on the page in its pixels.
// Pictures live as long as the engine; a missing one is the visible placeholder, never null.
struct Picture {
    std::string name;
    std::shared_ptr<Texture> page;
    Rect source;            // on the page, counted from its upper left
    Vec2 size;              // of the whole picture
    Rect drawn;             // the part that isn't empty, counted from the picture's lower left
    Vec2 pivot{0.5F, 0.5F}; // 0..1 from the lower left
    float sliceLeft = 0, sliceTop = 0, sliceRight = 0, sliceBottom = 0;

    bool IsSliced() const { return sliceLeft + sliceTop + sliceRight + sliceBottom > 0; }
};

} // namespace engine
