/*
 * Turns an SVG into the pixels and the entry of a packed picture. Draw renders it with librsvg and
 * Cairo, takes the multiplied alpha out again, finds the part that has any colour and copies it
 * with a border. The entry keeps the size of the whole picture and where the part lay in it. The
 * order counts: Bleed needs unmultiplied colours, and has to run before the copy so that the
 * border gets its colours too.
 */
#include "pack/Picture.h"

#include "engine/base/Log.h"
#include "pack/ContentError.h"

#include <algorithm>
#include <cairo.h>
#include <cmath>
#include <librsvg/rsvg.h>
#include <memory>

namespace pack {
namespace {

struct Image {
    int width, height;
    std::vector<std::uint32_t> pixels;

    // Beyond the edges the outermost pixels go on.
    std::uint32_t At(int x, int y) const {
        return pixels[static_cast<std::size_t>(std::clamp(y, 0, height - 1)) * static_cast<std::size_t>(width) +
                      static_cast<std::size_t>(std::clamp(x, 0, width - 1))];
    }
};

// Corners of a part of an image; right and bottom lie outside of it.
struct Part {
    int left, top, right, bottom;
};

// Alpha is in the top byte both in Cairo's pixels and in ours, so this works before and after
// Unmultiplied.
constexpr std::uint32_t Alpha(std::uint32_t pixel) {
    return pixel >> 24;
}

// Takes over the error. The message is copied first, because it is freed along with it.
[[noreturn]] void Throw(const Svg& svg, GError* error) {
    const std::string why = error->message;
    g_error_free(error);
    throw ContentError(svg.name, svg.line, why);
}

// How many pixels a length takes. They come in pairs, which half the size needs, and the density gives way a little to
// fill the last one: where a pixel is half empty, tiles would show a line between them.
struct Grid {
    int pixels;
    float density;

    // A length of 25.3 at a wanted density of 1.5 counts as 26 and gives 19.5 pairs, rounded to
    // 20: 40 pixels at a density of 40 / 26, about 1.54. `pixels` has to be declared before
    // `density`, which is computed from it.
    Grid(float length, float wanted)
        : pixels(2 * std::max(1, static_cast<int>(std::lround(std::ceil(length) * wanted / 2)))),
          density(static_cast<float>(pixels) / std::ceil(length)) {}
    float Units(int count) const { return static_cast<float>(count) / density; }
};

// Cairo's pixels: blue in the lowest byte, alpha multiplied in.
Image Render(const Svg& svg, const Grid& across, const Grid& down) {
    const int width = across.pixels, height = down.pixels;
    Image image{width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width) * height)};

    GError* error = nullptr;
    const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> handle(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.text.data()), svg.text.size(), &error),
        g_object_unref);
    if (!handle) {
        Throw(svg, error);
    }
    // Cairo draws straight into the vector, which starts out transparent and has to outlive the
    // surface.
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(image.pixels.data()), CAIRO_FORMAT_ARGB32,
                                            width, height, width * 4),
        cairo_surface_destroy);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(surface.get()), cairo_destroy);
    // Each direction has its own density, since the two lengths are rounded on their own.
    cairo_scale(context.get(), across.density, down.density);
    const RsvgRectangle all{0, 0, svg.width, svg.height};
    if (!rsvg_handle_render_document(handle.get(), context.get(), &all, &error)) {
        Throw(svg, error);
    }
    // Cairo may hold drawing back until the flush; only then may the pixels be read directly.
    cairo_surface_flush(surface.get());
    return image;
}

std::uint32_t Unmultiplied(std::uint32_t pixel) {
    const std::uint32_t alpha = Alpha(pixel);
    if (alpha == 0) {
        return 0;
    }
    // Half of alpha is added to round to the nearest: 64 at alpha 128 gives (16320 + 64) / 128 =
    // 128. The minimum keeps a channel that is above its alpha from running into the next byte.
    // The line below also swaps red and blue.
    const auto channel = [&](int shift) { return std::min(255U, ((pixel >> shift & 255U) * 255 + alpha / 2) / alpha); };
    return alpha << 24 | channel(0) << 16 | channel(8) << 8 | channel(16);
}

// Transparent pixels take the colour of their neighbours, or filtering would mix black into the edges.
void Bleed(Image& image) {
    // Reads from a copy, so colours spread by exactly one pixel and pixels filled here don't feed
    // the next ones.
    const Image source = image;
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) {
            if (Alpha(source.At(x, y)) != 0) {
                continue;
            }
            // The mean is weighted by alpha, so transparent neighbours add nothing. Red 200 at
            // alpha 255 and red 80 at alpha 51 give (51000 + 4080) / 306 = 180. The result gets no
            // alpha and stays invisible.
            std::uint32_t red = 0, green = 0, blue = 0, weight = 0;
            for (int dy = -1; dy <= 1; ++dy) {
                for (int dx = -1; dx <= 1; ++dx) {
                    const std::uint32_t pixel = source.At(x + dx, y + dy), alpha = Alpha(pixel);
                    red += (pixel & 255U) * alpha;
                    green += (pixel >> 8 & 255U) * alpha;
                    blue += (pixel >> 16 & 255U) * alpha;
                    weight += alpha;
                }
            }
            if (weight != 0) {
                image.pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(image.width) +
                             static_cast<std::size_t>(x)] =
                    (blue / weight) << 16 | (green / weight) << 8 | red / weight;
            }
        }
    }
}

// What has any colour, in pairs of pixels: cut between them, it would be blurred at half its size.
Part FindDrawn(const Image& image) {
    // Starts inside out. When nothing is drawn it stays so, and Draw recognises that by left >=
    // right.
    Part part{image.width, image.height, 0, 0};
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) {
            if (Alpha(image.At(x, y)) != 0) {
                part = {std::min(part.left, x), std::min(part.top, y), std::max(part.right, x + 1), y + 1};
            }
        }
    }
    // A part from 5 to 11 becomes 4 to 12. Rounding up can't leave the image, whose sizes are
    // even.
    const auto down = [](int pixel) { return pixel / 2 * 2; };
    const auto up = [&](int pixel) { return down(pixel + 1); };
    return {down(part.left), down(part.top), up(part.right), up(part.bottom)};
}

} // namespace

Picture Draw(const Svg& svg) {
    // The border takes its pixels on both sides: 4092 are left, which at density 2 is 2046 units.
    const float largest = static_cast<float>(kLargestPage - 2 * Picture::kBorder) / svg.density;
    if (svg.width > largest || svg.height > largest) {
        throw ContentError(
            svg.name, svg.line,
            engine::Format("{} x {} is too large: at most {} x {}", svg.width, svg.height, largest, largest));
    }
    const Grid across(svg.width, svg.density), down(svg.height, svg.density);
    Image image = Render(svg, across, down);
    std::transform(image.pixels.begin(), image.pixels.end(), image.pixels.begin(), Unmultiplied);
    const Part part = FindDrawn(image);
    if (part.left >= part.right) {
        throw ContentError(svg.name, svg.line, "nothing is drawn");
    }
    Bleed(image);

    Picture picture;
    // Rounds up to the next multiple: 10 pixels and 4 of border make 14, so 16 are taken. The
    // spare ones lie at the right and the bottom.
    const auto withBorder = [](int size) {
        return (size + 2 * Picture::kBorder + Picture::kMultiple - 1) / Picture::kMultiple * Picture::kMultiple;
    };
    picture.width = withBorder(part.right - part.left);
    picture.height = withBorder(part.bottom - part.top);
    picture.pixels.reserve(static_cast<std::size_t>(picture.width) * static_cast<std::size_t>(picture.height));
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            // The first pixels lie kBorder before the part, which may be outside of the image; At
            // then repeats its edge.
            picture.pixels.push_back(image.At(part.left + x - Picture::kBorder, part.top + y - Picture::kBorder));
        }
    }

    engine::PictureEntry& entry = picture.entry;
    entry.pageX = entry.pageY = static_cast<float>(Picture::kBorder);
    entry.pageWidth = static_cast<float>(part.right - part.left);
    entry.pageHeight = static_cast<float>(part.bottom - part.top);
    entry.width = svg.width;
    entry.height = svg.height;
    // The drawn part again, now in the SVG's own units. Units divides by the density that was
    // really used, not by the wanted one, so the part lands exactly where it was drawn.
    entry.trimLeft = across.Units(part.left);
    entry.trimTop = down.Units(part.top);
    entry.trimWidth = across.Units(part.right - part.left);
    entry.trimHeight = down.Units(part.bottom - part.top);
    entry.pivotX = svg.pivotX;
    entry.pivotY = svg.pivotY;
    entry.sliceLeft = svg.sliceLeft;
    entry.sliceTop = svg.sliceTop;
    entry.sliceRight = svg.sliceRight;
    entry.sliceBottom = svg.sliceBottom;
    return picture;
}

} // namespace pack
