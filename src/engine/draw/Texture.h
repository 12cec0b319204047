#pragma once

#include "engine/base/Math.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

// Pixels that pictures are drawn from: 32 bits each, red first, alpha not multiplied in.
// Whoever keeps a copy renews the rows that have changed since the `Version` that he has.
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
    void RowsChanged(int top, int count);
    std::uint32_t Version() const { return version_; }
    // Calls `rows(top, count)` for each run of rows that is newer than a version.
    template <class F>
    void ForRowsSince(std::uint32_t version, F&& rows) const {
        const auto isNewer = [=](std::uint32_t row) { return row > version; };
        for (auto end = rowVersions_.begin(); end != rowVersions_.end();) {
            const auto top = std::find_if(end, rowVersions_.end(), isNewer);
            end = std::find_if_not(top, rowVersions_.end(), isNewer);
            if (top != end) {
                rows(static_cast<int>(top - rowVersions_.begin()), static_cast<int>(end - top));
            }
        }
    }

private:
    int width_, height_;
    std::uint32_t* own_ = nullptr;
    const std::uint32_t* pixels_;
    std::uint32_t version_ = 0;
    std::vector<std::uint32_t> rowVersions_;
};

} // namespace engine
