#include "engine/draw/PixelRows.h"

#include <cstring>

namespace engine::rows {
namespace {

// Four pixels. For arithmetic they are split in two: red and blue, green and alpha, each with 16 bits of room.
using Pixels = std::uint32_t __attribute__((vector_size(16)));
using Channels = std::uint16_t __attribute__((vector_size(16)));

constexpr std::uint32_t kEveryOther = 0x00FF00FF;

Pixels Load(const std::uint32_t* from) {
    Pixels pixels;
    std::memcpy(&pixels, from, sizeof pixels);
    return pixels;
}
void Store(std::uint32_t* to, Pixels pixels) { std::memcpy(to, &pixels, sizeof pixels); }

Channels RedBlue(Pixels pixels) { return (Channels)(pixels & kEveryOther); }
Channels GreenAlpha(Pixels pixels) { return (Channels)(pixels >> 8 & kEveryOther); }
// Back from products with weights up to 256.
Pixels Join(Channels redBlue, Channels greenAlpha) {
    return (Pixels)(redBlue >> 8) | ((Pixels)greenAlpha & ~kEveryOther);
}

Channels Everywhere(std::uint32_t weight) { return Channels{} + static_cast<std::uint16_t>(weight); }
// 0..255 to 0..256, so that a whole alpha is a whole weight.
Pixels ToWeight(Pixels parts) { return parts + (parts >> 7); }
std::uint32_t ToWeight(std::uint32_t part) { return part + (part >> 7); }

constexpr std::uint16_t kRound = 128;

Pixels Mixed(Pixels a, Pixels b, Channels weight) {
    const Channels rest = 256 - weight;
    return Join(RedBlue(a) * rest + RedBlue(b) * weight + kRound, GreenAlpha(a) * rest + GreenAlpha(b) * weight + kRound);
}

// Calls `four(to, i)` for whole groups of four pixels, and once more, on a copy, for those that are left.
template <class Four>
void ForAll(std::uint32_t* to, std::size_t count, Four&& four) {
    std::size_t i = 0;
    for (; i + 4 <= count; i += 4) {
        four(to + i, i, 4);
    }
    if (i < count) {
        std::uint32_t last[4] = {};
        std::memcpy(last, to + i, (count - i) * sizeof *to);
        four(last, i, count - i);
        std::memcpy(to + i, last, (count - i) * sizeof *to);
    }
}

// A group from a row that may end within it.
Pixels Load(const std::uint32_t* from, std::size_t count) {
    if (count == 4) {
        return Load(from);
    }
    Pixels pixels{};
    std::memcpy(&pixels, from, count * sizeof *from);
    return pixels;
}

} // namespace

void Mix(std::uint32_t* to, const std::uint32_t* a, const std::uint32_t* b, std::uint32_t weight, std::size_t count) {
    const Channels weights = Everywhere(weight);
    ForAll(to, count, [&](std::uint32_t* four, std::size_t i, std::size_t n) {
        Store(four, Mixed(Load(a + i, n), Load(b + i, n), weights));
    });
}

void Resample(std::uint32_t* to, const std::uint32_t* from, const std::int32_t* places, const std::uint32_t* weights,
              std::size_t count) {
    for (std::size_t i = 0; i < count; ++i) {
        const std::uint32_t* const pair = from + places[i];
        const std::uint32_t weight = weights[i], rest = 256 - weight;
        const std::uint32_t redBlue = (pair[0] & kEveryOther) * rest + (pair[1] & kEveryOther) * weight + 0x00800080;
        const std::uint32_t greenAlpha =
            (pair[0] >> 8 & kEveryOther) * rest + (pair[1] >> 8 & kEveryOther) * weight + 0x00800080;
        to[i] = (redBlue >> 8 & kEveryOther) | (greenAlpha & ~kEveryOther);
    }
}

void Tint(std::uint32_t* to, const std::uint32_t* from, std::uint32_t color, std::size_t count) {
    const auto weight = [&](int shift) { return ToWeight(color >> shift & 255U); };
    const Channels redBlue = (Channels)(Pixels{} + (weight(0) | weight(16) << 16));
    const Channels greenAlpha = (Channels)(Pixels{} + (weight(8) | weight(24) << 16));
    ForAll(to, count, [&](std::uint32_t* four, std::size_t i, std::size_t n) {
        const Pixels pixels = Load(from + i, n);
        Store(four, Join(RedBlue(pixels) * redBlue + kRound, GreenAlpha(pixels) * greenAlpha + kRound));
    });
}

void Blend(std::uint32_t* to, const std::uint32_t* from, std::size_t count) {
    ForAll(to, count, [&](std::uint32_t* four, std::size_t i, std::size_t n) {
        const Pixels pixels = Load(from + i, n);
        const Pixels alpha = ToWeight(pixels >> 24);
        Store(four, Mixed(Load(four), pixels | 0xFF000000, (Channels)(alpha | alpha << 16)));
    });
}

void Fill(std::uint32_t* to, std::uint32_t color, std::size_t count) {
    const Channels alpha = Everywhere(ToWeight(color >> 24)), rest = 256 - alpha;
    const Pixels opaque = Pixels{} + (color | 0xFF000000);
    const Channels redBlue = RedBlue(opaque) * alpha + kRound, greenAlpha = GreenAlpha(opaque) * alpha + kRound;
    ForAll(to, count, [&](std::uint32_t* four, std::size_t, std::size_t) {
        const Pixels below = Load(four);
        Store(four, Join(RedBlue(below) * rest + redBlue, GreenAlpha(below) * rest + greenAlpha));
    });
}

} // namespace engine::rows
