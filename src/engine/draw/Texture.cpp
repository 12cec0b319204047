#include "engine/draw/Texture.h"

#include <sys/mman.h>
#include <unistd.h>

namespace engine {
namespace {

constexpr std::uint32_t Alpha(std::uint32_t pixel) {
    return pixel >> 24;
}

std::uint32_t Average(const std::uint32_t (&pixels)[4]) {
    constexpr std::uint32_t kEveryOther = 0x00FF00FF, kHalf = 0x00020002;
    const std::uint32_t first = Alpha(pixels[0]);
    if (Alpha(pixels[1]) == first && Alpha(pixels[2]) == first && Alpha(pixels[3]) == first) {
        if (first == 0) {
            return 0;
        }
        std::uint32_t redBlue = kHalf, greenAlpha = kHalf;
        for (const std::uint32_t pixel : pixels) {
            redBlue += pixel & kEveryOther;
            greenAlpha += pixel >> 8 & kEveryOther;
        }
        return (redBlue >> 2 & kEveryOther) | (greenAlpha >> 2 & kEveryOther) << 8;
    }
    // Colours count by their alpha, so that what is invisible leaves no trace.
    std::uint32_t red = 0, green = 0, blue = 0, alpha = 0;
    for (const std::uint32_t pixel : pixels) {
        const std::uint32_t weight = Alpha(pixel);
        red += (pixel & 255U) * weight;
        green += (pixel >> 8 & 255U) * weight;
        blue += (pixel >> 16 & 255U) * weight;
        alpha += weight;
    }
    return (alpha + 2) / 4 << 24 | blue / alpha << 16 | green / alpha << 8 | red / alpha;
}

// An empty pixel takes the colour of a visible neighbour, or filtering would mix black into the edges.
void ColorEdges(std::uint32_t* pixels, int width, int height) {
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x, ++pixels) {
            if (*pixels != 0) {
                continue;
            }
            const std::uint32_t neighbours[] = {x > 0 ? pixels[-1] : 0, x + 1 < width ? pixels[1] : 0,
                                                y > 0 ? pixels[-width] : 0, y + 1 < height ? pixels[width] : 0};
            for (const std::uint32_t neighbour : neighbours) {
                if (Alpha(neighbour) != 0) {
                    *pixels = neighbour & 0x00FFFFFF;
                }
            }
        }
    }
}

} // namespace

Texture::Texture(int width, int height, std::span<const std::byte> pixels)
    : width_(width), height_(height), pixels_(reinterpret_cast<const std::uint32_t*>(pixels.data())) {}

Texture::Texture(int width, int height)
    : width_(width), height_(height), own_(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)),
      pixels_(own_.data()) {}

const std::shared_ptr<Texture>& Texture::Half() {
    if (halfVersion_ == version_ || width_ % 2 != 0 || height_ % 2 != 0) {
        return half_;
    }
    halfVersion_ = version_;
    if (!half_) {
        half_ = std::make_shared<Texture>(width_ / 2, height_ / 2);
    }
    const std::uint32_t* from = pixels_;
    std::uint32_t* to = half_->OwnPixels();
    for (int y = 0; y < half_->height_; ++y, from += width_) {
        for (int x = 0; x < half_->width_; ++x, from += 2) {
            *to++ = Average({from[0], from[1], from[width_], from[width_ + 1]});
        }
    }
    ColorEdges(half_->OwnPixels(), half_->width_, half_->height_);
    half_->Changed();
    return half_;
}

void Texture::Rest() const {
#ifdef MADV_PAGEOUT
    if (own_.empty()) {
        const auto page = static_cast<std::uintptr_t>(sysconf(_SC_PAGESIZE));
        const auto begin = (reinterpret_cast<std::uintptr_t>(pixels_) + page - 1) / page * page;
        const auto end = reinterpret_cast<std::uintptr_t>(pixels_ + static_cast<std::size_t>(width_) * height_);
        if (end > begin) {
            madvise(reinterpret_cast<void*>(begin), end - begin, MADV_PAGEOUT);
        }
    }
#endif
}

const std::shared_ptr<Texture>& Texture::Silhouette() {
    if (silhouetteVersion_ != version_) {
        silhouetteVersion_ = version_;
        if (!silhouette_) {
            silhouette_ = std::make_shared<Texture>(width_, height_);
        }
        std::transform(pixels_, pixels_ + silhouette_->own_.size(), silhouette_->OwnPixels(),
                       [](std::uint32_t pixel) { return pixel | 0x00FFFFFF; });
        silhouette_->Changed();
    }
    return silhouette_;
}

} // namespace engine
