#pragma once

#include "engine/base/Math.h"
#include "engine/draw/Patch.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

// Pixels that pictures are drawn from: 32 bits each, red first, alpha not multiplied in.
// Whoever keeps a copy renews what has changed since the `Version` that he has.
class Texture {
public:
    // A page of a mapped bundle, which outlives this texture.
    Texture(int width, int height, std::span<const std::byte> pixels);
    // Pixels of its own, transparent at first (glyphs, pictures made while playing). They take memory once written.
    Texture(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width_; }
    int Height() const { return height_; }
    const std::uint32_t* Pixels() const { return pixels_; }
    std::uint32_t* OwnPixels() { return own_; }

    // After a change of its own pixels: a window that stood still is drawn again.
    void Changed();
    // After a change while a picture is drawn, which needs no second one.
    void Changed(const Patch& patch);
    std::uint32_t Version() const { return version_; }
    // Calls `renew(patch)` for all that is newer than a version. Patches may overlap.
    template <class F>
    void ForChangesSince(std::uint32_t version, F&& renew) const {
        for (const Change& change : changes_) {
            if (change.version > version) {
                renew(change.patch);
            }
        }
    }

private:
    struct Change {
        Patch patch;
        std::uint32_t version;
    };

    int width_, height_;
    std::uint32_t* own_ = nullptr;
    const std::uint32_t* pixels_;
    std::uint32_t version_ = 0;
    std::vector<Change> changes_; // the latest; those before them are one
};

} // namespace engine
