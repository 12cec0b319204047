#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Picture.h"

#include <string_view>

namespace engine {

// How the visible part of an image grows with its amount; `Clock` turns like a clock's hand, from the top.
enum class ImageFill { None, Right, Left, Up, Down, Clock };
BOOST_DESCRIBE_ENUM(ImageFill, None, Right, Left, Up, Down, Clock)

// A picture on a screen, stretched over its node. A picture with slice borders keeps its corners.
// Without a picture it is a plain rectangle.
class Image final : public Graphic {
public:
    const Picture* GetPicture() const { return picture_; }
    void SetPicture(const Picture* picture);
    void SetPicture(std::string_view name);

    // The part that is visible, from 0 to 1, where `fill` says how.
    float Amount() const { return amount_; }
    void SetAmount(float amount);
    // Only the picture's shape, in the image's colour.
    void SetSilhouette(bool silhouette);

    // A node that was given no size takes the picture's.
    void Validate() override;
    void Draw(DrawList& list, float alpha) const override;
    // Stripes of light on its shape, which have come so far from left (0) to right (1); see ShineSweep.
    void DrawShine(DrawList& list, const Color& color, float way) const;

private:
    struct Layout;

    const Picture& PictureOrWhite() const;
    // The rectangle that the picture fills, and how it does.
    Rect Room() const;
    Layout& Arrange(const Rect& room) const;

    const Picture* picture_ = nullptr;
    bool tiled_ = false;          // repeated in its natural size, from the upper left
    bool preserveAspect_ = false; // as large as fits, not stretched; it rests at the node's pivot
    ImageFill fill_ = ImageFill::None;
    float amount_ = 1;
    bool silhouette_ = false;

    FIELDS(Image, Graphic, picture_, tiled_, preserveAspect_, fill_, amount_, silhouette_)
};

} // namespace engine
