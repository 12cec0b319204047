#pragma once

#include "engine/draw/Graphic.h"

namespace engine {

// Shows a texture that was made while playing, stretched over its node.
class RawImage final : public Graphic {
public:
    const std::shared_ptr<Texture>& GetTexture() const { return texture_; }
    void SetTexture(std::shared_ptr<Texture> texture);

    void Draw(DrawList& list, float alpha) const override;

private:
    std::shared_ptr<Texture> texture_;

    FIELDS(RawImage, Graphic)
};

} // namespace engine
