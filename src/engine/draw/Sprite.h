#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Picture.h"

#include <string_view>

namespace engine {

// A picture in the world, in its natural size: 100 pixels are a unit. Its pivot lies on the node's place.
class Sprite final : public Graphic {
public:
    static constexpr float kUnit = 0.01F; // of the world, a pixel

    // Null shows nothing.
    const Picture* GetPicture() const { return picture_; }
    void SetPicture(const Picture* picture);
    void SetPicture(std::string_view name);
    // Mirrored from left to right.
    void SetFlipped(bool flip);

    bool IsHit(Vec2 point) const override;
    Rect Bounds() const override;
    Rect WorldBounds() const; // of one that isn't turned
    void Draw(DrawList& list, float alpha) const override;

private:
    const Picture* picture_ = nullptr;
    bool flip_ = false;
    float touchMargin_ = 0; // pixels around the picture where it can be touched, too

    FIELDS(Sprite, Graphic, picture_, flip_, touchMargin_)
};

} // namespace engine
