#pragma once

#include "engine/draw/DrawList.h"

#include <memory>
#include <vector>

namespace engine {

// Puts batches onto a target. There are two: SDL's renderer on a graphics processor, and our own in software, which
// serves windows without one and pictures taken without a window. Both sample alike, so a picture is the same on both.
class Renderer {
public:
    virtual ~Renderer() = default;
    virtual void Draw(const DrawList& list, Color background) = 0;
    // What was drawn last, 32 bits a pixel, red first.
    virtual std::vector<std::uint32_t> Pixels(int& width, int& height) = 0;
    // Pixels of the target; a window may change its size at any time.
    virtual Vec2 Size() const = 0;
};

// Draws into memory.
std::unique_ptr<Renderer> MakeSoftwareRenderer(int width, int height);

} // namespace engine
