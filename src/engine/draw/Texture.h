#pragma once

#include "engine/base/Math.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

// Pixels that pictures are drawn from: 32 bits each, red first, alpha not multiplied in.
// The renderer keeps its own copy where it needs one and renews it when `Version` has risen.
class Texture {
public:
    // Pixels that lie elsewhere and outlive this texture (a page of a mapped bundle).
    Texture(int width, int height, std::span<const std::byte> pixels);
    // Pixels of its own, transparent at first (glyphs, pictures made while playing).
    Texture(int width, int height);
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width_; }
    int Height() const { return height_; }
    const std::uint32_t* Pixels() const { return pixels_; }
    std::uint32_t* OwnPixels() { return own_.data(); }

    void Changed() { ++version_; }
    std::uint32_t Version() const { return version_; }

    // Somebody has a copy: pixels that lie in a file may leave the memory. They come back by themselves when read.
    void Rest() const;

    // The same at half the size, each pixel the average of four, made when it is first asked for: a picture shown
    // small is clean and quick to draw that way. None when a side can't be halved.
    const std::shared_ptr<Texture>& Half();
    // The same shapes in white, for pictures of one colour.
    const std::shared_ptr<Texture>& Silhouette();

private:
    int width_, height_;
    std::vector<std::uint32_t> own_;
    const std::uint32_t* pixels_;
    std::uint32_t version_ = 1;
    std::shared_ptr<Texture> half_, silhouette_;
    std::uint32_t halfVersion_ = 0, silhouetteVersion_ = 0; // versions of the pixels that these show
};

} // namespace engine
