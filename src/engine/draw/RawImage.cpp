/*
 * Draws the whole of a texture over its node's rectangle, and nothing while it has none.
 */
#include "engine/draw/RawImage.h"

#include "engine/templates/ComponentType.h"

namespace engine {

COMPONENT(RawImage);

void RawImage::SetTexture(std::shared_ptr<Texture> texture) {
    texture_ = std::move(texture);
    LookChanged();
}

void RawImage::Draw(DrawList& list, float alpha) const {
    if (texture_ == nullptr) {
        return;
    }
    const Rect whole{0, 0, static_cast<float>(texture_->Width()), static_cast<float>(texture_->Height())};
    // The alpha handed in multiplies the component's own; red, green and blue pass unchanged.
    list.Quad(GetNode().ToWorld(), GetNode().LocalRect(), texture_, whole,
              {color_.r, color_.g, color_.b, color_.a * alpha});
}

} // namespace engine
