/*
 * Places a picture around its pivot, in world units, and hands it to the draw list. `Bounds` does
 * the placing for drawing, touching and `WorldBounds` alike, so mirroring is worked out there
 * once.
 */
#include "engine/draw/Sprite.h"

#include "engine/files/Bundles.h"
#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(Sprite);

void Sprite::SetPicture(const Picture* picture) {
    if (picture != picture_) {
        picture_ = picture;
        LookChanged();
    }
}

void Sprite::SetPicture(std::string_view name) {
    SetPicture(&Bundles::Get().GetPicture(name));
}

void Sprite::SetFlipped(bool flip) {
    if (flip != flip_) {
        flip_ = flip;
        LookChanged();
    }
}

Rect Sprite::Bounds() const {
    if (picture_ == nullptr) {
        return {};
    }
    const Vec2 pivot = picture_->pivot * picture_->size;
    const Rect& drawn = picture_->drawn;
    // Mirrored around the pivot: with the pivot at 50 and pixels drawn from 10 to 70, the left
    // edge is at -40, or at -20 when flipped.
    const float left = flip_ ? pivot.x - drawn.Right() : drawn.x - pivot.x;
    return {left * kUnit, (drawn.y - pivot.y) * kUnit, drawn.width * kUnit, drawn.height * kUnit};
}

bool Sprite::IsHit(Vec2 point) const {
    const Rect seen = Bounds();
    const float margin = touchMargin_ * kUnit;
    // Without the check for null, the margin alone could be hit.
    return picture_ != nullptr &&
           Rect{seen.x - margin, seen.y - margin, seen.width + 2 * margin, seen.height + 2 * margin}.Contains(point);
}

Rect Sprite::WorldBounds() const {
    const Rect own = Bounds();
    const Affine& toWorld = GetNode().ToWorld();
    return Rect::Between(toWorld * own.Min(), toWorld * (own.Min() + own.Size()));
}

void Sprite::Draw(DrawList& list, float alpha) const {
    if (picture_ == nullptr) {
        return;
    }
    Rect source = picture_->source;
    if (flip_) {
        // A negative width reads the page from right to left; `Bounds` has only moved the
        // rectangle.
        source = {source.Right(), source.y, -source.width, source.height};
    }
    list.Quad(GetNode().ToWorld(), Bounds(), *picture_, source, {color_.r, color_.g, color_.b, color_.a * alpha});
}

} // namespace engine
