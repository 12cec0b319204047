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
    // The window may have lost what it showed. From now on it needs all of the next picture.
    virtual void ShowAgain() {}
    // Not all of the last picture is shown yet: drawn again, it comes.
    virtual bool IsBehind() const { return false; }
    // Pixels of the target; a window may change its size at any time.
    virtual Vec2 Size() const = 0;
};

// Draws into memory.
class PictureRenderer : public Renderer {
public:
    // What was drawn last, 32 bits a pixel, red first, row by row from the top.
    virtual const std::vector<std::uint32_t>& Pixels() const = 0;
};

// Draws the first picture whole, and of each further one only what has changed.
std::unique_ptr<PictureRenderer> MakeSoftwareRenderer(int width, int height);
// Draws on the graphics processor, or in software where there is none. SDL_RENDER_DRIVER in the environment chooses:
// with "software" it is ours, and any other of SDL's is used as it is.
std::unique_ptr<Renderer> MakeWindowRenderer(SDL_Window* window);

} // namespace engine
