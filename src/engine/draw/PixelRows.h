#pragma once

#include <cstddef>
#include <cstdint>

// What the software renderer does to rows of pixels, four at a time. Weights run from 0 to 256.
namespace engine::rows {

// a * (256 - weight) + b * weight, for each pixel.
void Mix(std::uint32_t* to, const std::uint32_t* a, const std::uint32_t* b, std::uint32_t weight, std::size_t count);

// Stretches or shrinks a row: pixel i lies between from[places[i]] and the one after it.
void Resample(std::uint32_t* to, const std::uint32_t* from, const std::int32_t* places, const std::uint32_t* weights,
              std::size_t count);

// Reads a row that runs through a page at any angle, from a place on in equal steps: each pixel lies between four. As
// many as `skipped` are left out at its start.
struct Page {
    const std::uint32_t* pixels;
    int width, height;
};
struct Line {
    float x, y, stepX, stepY;
};
void Sample(std::uint32_t* to, const Page& page, const Line& line, int skipped, std::size_t count);
// A single one.
std::uint32_t Sample(const Page& page, float x, float y);

// Multiplies a pixel by a colour.
std::uint32_t Tint(std::uint32_t pixel, std::uint32_t color);

// Multiplies pixels by a colour, and lays them over opaque ones by their alpha.
void Blend(std::uint32_t* to, const std::uint32_t* from, std::uint32_t color, std::size_t count);

// The same with one colour everywhere.
void Fill(std::uint32_t* to, std::uint32_t color, std::size_t count);

// Changes red first to blue first, which is how most windows want it.
void SwapRedAndBlue(std::uint32_t* to, const std::uint32_t* from, std::size_t count);

} // namespace engine::rows
