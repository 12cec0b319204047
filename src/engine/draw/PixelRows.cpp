/*
 * Does the arithmetic of drawing on rows of 32-bit pixels, red in the lowest byte and alpha in the
 * highest. Channels are spread into 16-bit lanes, multiplied by weights that add up to 256,
 * rounded and joined again. Most row functions pass through `ForAll`, which hands them groups of
 * four and shields what lies behind the row's end; `Resample` and the sampling of lines handle
 * their remainders themselves. Sampling turns places into whole numbers first, takes a quick path
 * while all neighbours lie on the page, and otherwise goes pixel by pixel through `SampleAt`.
 * Nothing is kept between calls.
 */
#include "engine/draw/PixelRows.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>

namespace engine::rows {
namespace {

// Four pixels. For arithmetic they are split in two: red and blue, green and alpha, each with 16 bits of room.
using Pixels = std::uint32_t __attribute__((vector_size(16)));
using Channels = std::uint16_t __attribute__((vector_size(16)));
using Bytes = std::uint8_t __attribute__((vector_size(8)));

// Keeps the first and third byte of each pixel, which are red and blue; shifted down by 8, a pixel
// shows green and alpha there instead.
constexpr std::uint32_t kEveryOther = 0x00FF00FF;

// Rows may begin at any pixel, while the vector type expects an address divisible by 16; copying
// asks for no alignment.
Pixels Load(const std::uint32_t* from) {
    Pixels pixels;
    std::memcpy(&pixels, from, sizeof pixels);
    return pixels;
}
void Store(std::uint32_t* to, Pixels pixels) {
    std::memcpy(to, &pixels, sizeof pixels);
}

// One to three pixels. The library would take longer to copy so few than it takes to mix them.
Pixels LoadFew(const std::uint32_t* from, std::size_t count) {
    // Reads nothing beyond `count`, which must be at least 1. The lanes left over are zero, so
    // they count as invisible.
    return Pixels{from[0], count > 1 ? from[1] : 0, count > 2 ? from[2] : 0, 0};
}
void StoreFew(std::uint32_t* to, Pixels pixels, std::size_t count) {
    to[0] = pixels[0];
    if (count > 1) {
        to[1] = pixels[1];
    }
    if (count > 2) {
        to[2] = pixels[2];
    }
}

Channels RedBlue(Pixels pixels) {
    return (Channels)(pixels & kEveryOther);
}
Channels GreenAlpha(Pixels pixels) {
    return (Channels)(pixels >> 8 & kEveryOther);
}
// Back from products with weights up to 256.
Pixels Join(Channels redBlue, Channels greenAlpha) {
    // Each lane holds a result times 256. Red and blue have to move down a byte, but green and
    // alpha already stand in their final bytes and only lose the fraction below.
    return (Pixels)(redBlue >> 8) | ((Pixels)greenAlpha & ~kEveryOther);
}

Channels Everywhere(std::uint32_t weight) {
    return Channels{} + static_cast<std::uint16_t>(weight);
}
// 0..255 to 0..256, so that a whole alpha is a whole weight.
Pixels ToWeight(Pixels parts) {
    // 255 becomes 256, 128 becomes 129, and all up to 127 stay as they are.
    return parts + (parts >> 7);
}
std::uint32_t ToWeight(std::uint32_t part) {
    return part + (part >> 7);
}

constexpr std::uint16_t kRound = 128;

// The weights add up to 256, so a lane reaches at most 255 * 256 + 128 = 65408 and never overflows
// its 16 bits. Weight 0 gives exactly `a`, and 256 exactly `b`.
Pixels Mixed(Pixels a, Pixels b, Channels weight) {
    const Channels rest = 256 - weight;
    return Join(RedBlue(a) * rest + RedBlue(b) * weight + kRound,
                GreenAlpha(a) * rest + GreenAlpha(b) * weight + kRound);
}

// Calls `four(to, i)` for whole groups of four pixels, and once more, on a copy, for those that are left.
template <class Four>
void ForAll(std::uint32_t* to, std::size_t count, Four&& four) {
    std::size_t i = 0;
    for (; i + 4 <= count; i += 4) {
        four(to + i, i, 4);
    }
    // Working on a copy keeps a full store of four from writing over what follows the row. Only
    // the pixels that belong to it are copied back.
    if (i < count) {
        std::uint32_t last[4];
        Store(last, LoadFew(to + i, count - i));
        four(last, i, count - i);
        StoreFew(to + i, Load(last), count - i);
    }
}

// A group from a row that may end within it.
Pixels Load(const std::uint32_t* from, std::size_t count) {
    return count == 4 ? Load(from) : LoadFew(from, count);
}

// Two neighbours, with 16 bits of room for each channel.
Channels LoadPair(const std::uint32_t* from) {
    Bytes pair;
    std::memcpy(&pair, from, sizeof pair);
    return __builtin_convertvector(pair, Channels);
}

// One pixel between two.
void StoreMixed(std::uint32_t* to, Channels pair, std::uint32_t weight) {
    // Multiplying by 0xFFFF is the same as negating in 16 bits, so the first pixel gets 256 -
    // weight and the second gets weight: for 64, that is 192 and 64.
    constexpr Channels kFirst{256, 256, 256, 256}, kSign{0xFFFF, 0xFFFF, 0xFFFF, 0xFFFF, 1, 1, 1, 1};
    const Channels parts = pair * (kFirst + Everywhere(weight) * kSign);
    // Adding the vector to itself with its halves swapped brings both pixels' shares together. The
    // sum then stands in both halves, and only the first four bytes are stored.
    const Channels mixed = (parts + __builtin_shufflevector(parts, parts, 4, 5, 6, 7, 0, 1, 2, 3) + kRound) >> 8;
    const Bytes bytes = __builtin_convertvector(mixed, Bytes);
    std::memcpy(to, &bytes, sizeof *to);
}

// The two pixels at each of four places: all left ones, and all right ones.
struct Neighbours {
    Pixels left, right;
};
Neighbours LoadPairs(const std::array<const std::uint32_t*, 4>& places) {
    using Pairs = std::uint64_t __attribute__((vector_size(16)));
    const auto load = [](const std::uint32_t* from) {
        std::uint64_t pair = 0;
        std::memcpy(&pair, from, sizeof pair);
        return pair;
    };
    const auto upper = (Pixels)Pairs{load(places[0]), load(places[1])};
    const auto lower = (Pixels)Pairs{load(places[2]), load(places[3])};
    // The even lanes hold the left pixel of each pair and the odd ones the right, in the order of
    // the places.
    return {__builtin_shufflevector(upper, lower, 0, 2, 4, 6), __builtin_shufflevector(upper, lower, 1, 3, 5, 7)};
}

// Places on a page, in 65536ths of a pixel. Quicker than std::lrint: what is added to so large a number is rounded.
std::int32_t ToFixed(float length) {
    // At this size neighbouring doubles lie exactly 1 apart, so the sum is rounded to a whole
    // number, whose low 32 bits are the result, negative ones included. 1.5 becomes 98304 and -1
    // becomes -65536. Lengths must stay within about 32768 either way to fit.
    constexpr double kWhole = 3LL << 51;
    return static_cast<std::int32_t>(std::bit_cast<std::uint64_t>(static_cast<double>(length) * (1 << 16) + kWhole));
}

// The pixel between four.
std::uint32_t SampleAt(const Page& page, std::int32_t x, std::int32_t y) {
    // The shift rounds down, also below zero: a place just left of the page is in column -1, not
    // 0.
    const int column = x >> 16, row = y >> 16;
    const std::uint32_t* above = page.pixels + static_cast<std::ptrdiff_t>(row) * page.width + column;
    const std::uint32_t* below = above + page.width;
    std::uint32_t edge[4];
    if (column < 0 || row < 0 || column + 1 >= page.width || row + 1 >= page.height) {
        // Beyond the page its outermost pixels go on.
        for (int corner = 0; corner < 4; ++corner) {
            // The corners go left to right, then down: 0 and 1 are the upper two, 2 and 3 the
            // lower.
            edge[corner] =
                page.pixels[static_cast<std::ptrdiff_t>(std::clamp(row + corner / 2, 0, page.height - 1)) * page.width +
                            std::clamp(column + corner % 2, 0, page.width - 1)];
        }
        above = edge;
        below = edge + 2;
    }
    if ((above[0] | above[1] | below[0] | below[1]) >> 24 == 0) { // as beside most shapes
        return 0;
    }
    // The upper eight bits of the fraction are the weights. At 98304, which is 1.5, the column is
    // 1 and `right` is 128.
    const auto right = static_cast<std::uint32_t>(x >> 8 & 255), down = static_cast<std::uint32_t>(y >> 8 & 255);
    std::uint32_t mixed = 0;
    // Mixes downwards first and rounds to bytes, then across. The quick path in `Sample` keeps the
    // same order and rounding, so that visible pixels don't change where one path takes over from
    // the other.
    StoreMixed(&mixed, (LoadPair(above) * Everywhere(256 - down) + LoadPair(below) * Everywhere(down) + kRound) >> 8,
               right);
    return mixed;
}

// A weight for each pixel, for all of its channels.
Channels ForChannels(Pixels weights) {
    // A weight of up to 256 needs nine bits, so it is doubled into both 16-bit halves of its
    // pixel.
    return (Channels)(weights | weights << 16);
}

// Multiplies pixels by a colour.
class Tinting {
public:
    explicit Tinting(std::uint32_t color) : redBlue_(WeightsOf(color)), greenAlpha_(WeightsOf(color >> 8)) {}
    Pixels operator()(Pixels pixels) const {
        return Join(RedBlue(pixels) * redBlue_ + kRound, GreenAlpha(pixels) * greenAlpha_ + kRound);
    }

private:
    static Channels WeightsOf(std::uint32_t parts) {
        // Takes the first and third byte of `parts`; green and alpha get there by the shift in the
        // constructor. A part of 255 weighs 256 and leaves its channel unchanged.
        return (Channels)(Pixels{} + (ToWeight(parts & 255U) | ToWeight(parts >> 16 & 255U) << 16));
    }
    Channels redBlue_, greenAlpha_;
};

template <class Change>
void BlendChanged(std::uint32_t* to, const std::uint32_t* from, std::size_t count, Change&& change) {
    ForAll(to, count, [&](std::uint32_t* four, std::size_t i, std::size_t n) {
        // Alpha is looked at only after the change, since a tint can make opaque pixels
        // translucent.
        const Pixels pixels = change(Load(from + i, n));
        // Most groups lie wholly inside a picture, or beside it.
        using Halves = std::uint64_t __attribute__((vector_size(16)));
        constexpr std::uint64_t kAlphas = 0xFF000000FF000000;
        const auto halves = (Halves)pixels;
        // Four opaque pixels replace what is below without reading it. A group filled up with
        // zeros never gets here, and is mixed instead.
        if ((halves[0] & halves[1] & kAlphas) == kAlphas) {
            Store(four, pixels);
            return;
        }
        if (((halves[0] | halves[1]) & kAlphas) == 0) {
            return;
        }
        const Pixels alpha = ToWeight(pixels >> 24);
        // The source counts as opaque in its own alpha channel, so an opaque target stays at 255.
        // Alpha 128 weighs 129, which leaves 127 parts of 256 to what was there.
        Store(four, Mixed(Load(four), pixels | 0xFF000000, (Channels)(alpha | alpha << 16)));
    });
}

} // namespace

void Mix(std::uint32_t* to, const std::uint32_t* a, const std::uint32_t* b, std::uint32_t weight, std::size_t count) {
    const Channels weights = Everywhere(weight);
    // Both sources are loaded before a group is stored, so `to` may be the same row as `a` or `b`.
    ForAll(to, count, [&](std::uint32_t* four, std::size_t i, std::size_t n) {
        Store(four, Mixed(Load(a + i, n), Load(b + i, n), weights));
    });
}

void Resample(std::uint32_t* to, const std::uint32_t* from, const std::int32_t* places, const std::uint32_t* weights,
              std::size_t count) {
    std::size_t i = 0;
    for (; i + 4 <= count; i += 4) {
        // The pixel after each place is read even if its weight is 0, so a place can be at most
        // the last but one of its row.
        const auto [left, right] =
            LoadPairs({from + places[i], from + places[i + 1], from + places[i + 2], from + places[i + 3]});
        Store(to + i, Mixed(left, right, ForChannels(Load(weights + i))));
    }
    for (; i < count; ++i) {
        StoreMixed(to + i, LoadPair(from + places[i]), weights[i]);
    }
}

void Sample(std::uint32_t* to, const Page& page, const Line& line, int skipped, std::size_t count) {
    const std::int32_t stepX = ToFixed(line.stepX), stepY = ToFixed(line.stepY);
    // Skipping is multiplied in whole numbers, as the steps are, so a row read in pieces hits the
    // same places as one read at once.
    const std::int32_t startX = ToFixed(line.x) + skipped * stepX, startY = ToFixed(line.y) + skipped * stepY;
    const auto isInside = [&](std::int32_t column, std::int32_t row) {
        // The right and lower neighbours must be on the page as well, not only the pixel itself.
        return column >= 0 && row >= 0 && (column >> 16) + 1 < page.width && (row >> 16) + 1 < page.height;
    };
    constexpr Pixels kFirstFour{0, 1, 2, 3};
    const int further = static_cast<int>(count) - 1;
    // Fewer than four pixels can't fill a group. For the others the two ends decide, because a
    // straight line between two places inside never leaves the page.
    if (further < 3 || !isInside(startX, startY) || !isInside(startX + further * stepX, startY + further * stepY)) {
        for (std::size_t i = 0; i < count; ++i) {
            to[i] = SampleAt(page, startX + static_cast<int>(i) * stepX, startY + static_cast<int>(i) * stepY);
        }
        return;
    }
    for (std::size_t next = 0; next < count; next += 4) { // all between are inside, too
        // With six pixels the groups begin at 0 and 2; pixels 2 and 3 are worked out twice, with
        // the same result.
        const std::size_t i = std::min(next, count - 4);  // the last four may begin among those before
        const std::int32_t x = startX + static_cast<int>(i) * stepX, y = startY + static_cast<int>(i) * stepY;
        const auto at = [&](int each) {
            return page.pixels + static_cast<std::ptrdiff_t>((y + each * stepY) >> 16) * page.width +
                   ((x + each * stepX) >> 16);
        };
        const std::array above{at(0), at(1), at(2), at(3)};
        const std::array below{above[0] + page.width, above[1] + page.width, above[2] + page.width,
                               above[3] + page.width};
        // Unsigned numbers may wrap around, which does no harm to the low bits that are wanted,
        // even for steps backwards.
        const Pixels right =
            (static_cast<std::uint32_t>(x) + kFirstFour * static_cast<std::uint32_t>(stepX)) >> 8 & 255;
        const Pixels down = (static_cast<std::uint32_t>(y) + kFirstFour * static_cast<std::uint32_t>(stepY)) >> 8 & 255;
        const Neighbours upper = LoadPairs(above), lower = LoadPairs(below);
        // As `Mixed` would, but without joining the channels in between.
        const Channels toLower = ForChannels(down), toUpper = 256 - toLower;
        const Channels toRight = ForChannels(right), toLeft = 256 - toRight;
        const auto mixed = [&](Channels (*part)(Pixels)) {
            // Brought back to bytes here, or the second multiplication would overflow 16 bits.
            const Channels atLeft = (part(upper.left) * toUpper + part(lower.left) * toLower + kRound) >> 8;
            const Channels atRight = (part(upper.right) * toUpper + part(lower.right) * toLower + kRound) >> 8;
            return atLeft * toLeft + atRight * toRight + kRound;
        };
        Store(to + i, Join(mixed(RedBlue), mixed(GreenAlpha)));
    }
}

std::uint32_t Sample(const Page& page, float x, float y) {
    return SampleAt(page, ToFixed(x), ToFixed(y));
}

std::uint32_t Tint(std::uint32_t pixel, std::uint32_t color) {
    // The other three lanes are zero and are dropped.
    return Tinting(color)(Pixels{pixel})[0];
}

void Blend(std::uint32_t* to, const std::uint32_t* from, std::uint32_t color, std::size_t count) {
    // White weighs 256 in every channel and would change nothing, so the multiplication is left
    // out.
    if (color == 0xFFFFFFFF) {
        BlendChanged(to, from, count, [](Pixels pixels) { return pixels; });
    } else {
        BlendChanged(to, from, count, Tinting(color));
    }
}

void Fill(std::uint32_t* to, std::uint32_t color, std::size_t count) {
    if (color >> 24 == 255) {
        std::fill_n(to, count, color);
        return;
    }
    // The colour's share is the same for all pixels and is worked out once, rounding included;
    // each group then needs only its own share. At alpha 128 the colour weighs 129 and what is
    // below 127.
    const Channels alpha = Everywhere(ToWeight(color >> 24)), rest = 256 - alpha;
    const Pixels opaque = Pixels{} + (color | 0xFF000000);
    const Channels redBlue = RedBlue(opaque) * alpha + kRound, greenAlpha = GreenAlpha(opaque) * alpha + kRound;
    ForAll(to, count, [&](std::uint32_t* four, std::size_t, std::size_t) {
        const Pixels below = Load(four);
        Store(four, Join(RedBlue(below) * rest + redBlue, GreenAlpha(below) * rest + greenAlpha));
    });
}

void SwapRedAndBlue(std::uint32_t* to, const std::uint32_t* from, std::size_t count) {
    ForAll(to, count, [&](std::uint32_t* four, std::size_t i, std::size_t n) {
        const Pixels pixels = Load(from + i, n), redBlue = pixels & kEveryOther;
        // Each shift pushes one of the two out of the pixel and moves the other to its new place:
        // 0xFF332211 becomes 0xFF112233.
        Store(four, (pixels & ~kEveryOther) | redBlue << 16 | redBlue >> 16);
    });
}

} // namespace engine::rows
