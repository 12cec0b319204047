#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Picture.h"

#include <vector>

namespace engine {

// A picture laid along a smooth line, again and again: rivers, roads, rails. The line runs to the picture's right.
class Stroke final : public Graphic {
public:
    void Lay(const Picture& picture, std::vector<Vec2> through);

    void Validate() override;
    Rect Bounds() const override;
    void Draw(DrawList& list, float alpha) const override;

private:
    const Picture* picture_ = nullptr;
    std::vector<Vec2> through_; // in the node's own units
    float width_ = 0;           // 0: as wide as the picture is high
    bool closed_ = false;       // leads back to where it began

    std::vector<DrawList::Corner> corners_;
    std::vector<int> indices_;

    FIELDS(Stroke, Graphic, picture_, through_, width_, closed_)
};

} // namespace engine
