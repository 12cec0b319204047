#pragma once

#include "engine/draw/Graphic.h"

#include <optional>
#include <vector>

namespace engine {

// All live graphics from back to front. The list is made again only after something came, went or changed places, so
// drawing and tapping agree and a still scene costs nothing.
class DrawOrder : public Service<DrawOrder> {
public:
    struct Item {
        Graphic* graphic;
        float alpha;              // left by the groups above
        bool takesTaps;           // no group above forbids it
        std::optional<Rect> clip; // in the world
    };

    const std::vector<Item>& Items();
    void Draw(DrawList& list);

    // The frontmost touchable graphic at a point of the world. It covers what is behind it, whatever it does itself.
    Graphic* Pick(Vec2 world);
    // All of them, frontmost first.
    std::vector<Graphic*> PickAll(Vec2 world);
};

} // namespace engine
