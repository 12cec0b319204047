#pragma once

#include "engine/draw/DrawList.h"

#include <memory>
#include <vector>

struct SDL_Window;

namespace engine {

// Puts batches onto a target. There are two: SDL's renderer on a graphics processor, and our own in software, which
// serves windows without one and pictures taken without a window. Both sample alike, so a picture is the same on both.
class Renderer {
public:
    virtual ~Renderer() = default;
    // A window shows it at once.
    virtual void Draw(const DrawList& list, Color background) = 0;
    // Pixels of the target; a window may change its size at any time.
    virtual Vec2 Size() const = 0;
};

// Draws into memory.
class PictureRenderer : public Renderer {
public:
    // What was drawn last, 32 bits a pixel, red first, row by row from the top.
    virtual const std::vector<std::uint32_t>& Pixels() const = 0;
};

std::unique_ptr<PictureRenderer> MakeSoftwareRenderer(int width, int height);
// On the graphics processor, or in software where there is none.
std::unique_ptr<Renderer> MakeWindowRenderer(SDL_Window* window);

} // namespace engine
