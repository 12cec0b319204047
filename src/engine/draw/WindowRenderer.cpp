/*
 * Brings draw lists into a window, through an SDL renderer or by painting in software on the
 * window's surface. `MakeWindowRenderer` creates the SDL renderer first and asks `WhyNot` about
 * it; an empty answer keeps it, any other leads to the surface. `GraphicsRenderer` holds a copy of
 * each texture and sends every batch anew. `PlainWindowRenderer` shows only the patches that
 * `Painting` reports, unless the window's content was lost.
 */
#include "engine/base/Log.h"
#include "engine/draw/Painting.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SoftwareDriver.h"

#include <SDL.h>
#include <unordered_map>
#include <utility>

namespace engine {
namespace {

struct Ending {
    void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
    void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
};
using SdlRenderer = std::unique_ptr<SDL_Renderer, Ending>;
using SdlTexture = std::unique_ptr<SDL_Texture, Ending>;

// On the graphics processor, which keeps its own copy of each texture.
class GraphicsRenderer final : public Renderer {
public:
    explicit GraphicsRenderer(SdlRenderer renderer) : renderer_(std::move(renderer)) {}

    void Draw(const DrawList& list, Color background) override;
    Vec2 Size() const override {
        int width = 1, height = 1;
        SDL_GetRendererOutputSize(renderer_.get(), &width, &height);
        return {static_cast<float>(width), static_cast<float>(height)};
    }

private:
    struct Copy {
        std::weak_ptr<Texture> original;
        std::uint32_t version = 0;
        SdlTexture texture;
    };
    SDL_Texture* CopyOf(const std::shared_ptr<Texture>& texture);

    SdlRenderer renderer_;
    // Declared after `renderer_` and so destroyed before it: SDL textures must not be destroyed
    // after their renderer.
    std::unordered_map<const Texture*, Copy> copies_;
};

void GraphicsRenderer::Draw(const DrawList& list, Color background) {
    // Has to come before any lookup. The keys are bare addresses, and a new texture may get the
    // address of one that is gone and would be taken for it.
    std::erase_if(copies_, [](const auto& copy) { return copy.second.original.expired(); });
    SDL_Renderer* const renderer = renderer_.get();
    // Adding a half rounds to the nearest: 0.5 becomes 128, and values outside 0 to 1 end at 0 or
    // 255.
    const auto part = [](float value) { return static_cast<Uint8>(std::clamp(value, 0.0F, 1.0F) * 255 + 0.5F); };
    SDL_RenderSetClipRect(renderer, nullptr);
    SDL_SetRenderDrawColor(renderer, part(background.r), part(background.g), part(background.b), 255);
    SDL_RenderClear(renderer);
    for (const Batch& batch : list.Batches()) {
        if (batch.clip) {
            const SDL_Rect clip{static_cast<int>(batch.clip->x), static_cast<int>(batch.clip->y),
                                static_cast<int>(batch.clip->width), static_cast<int>(batch.clip->height)};
            SDL_RenderSetClipRect(renderer, &clip);
        } else {
            SDL_RenderSetClipRect(renderer, nullptr);
        }
        // SDL reads the colour as four bytes straight from the vertex, so r, g, b and a have to
        // lie side by side.
        static_assert(sizeof(SDL_Color) == 4 && offsetof(Vertex, a) == offsetof(Vertex, r) + 3);
        constexpr int kStep = sizeof(Vertex);
        const Vertex* const first = batch.vertices.data();
        // Position, colour and texture place are read from the same vertices, each a whole
        // `Vertex` apart, so nothing is copied into separate arrays.
        SDL_RenderGeometryRaw(renderer, CopyOf(batch.texture), &first->x, kStep,
                              reinterpret_cast<const SDL_Color*>(&first->r), kStep, &first->u, kStep,
                              static_cast<int>(batch.vertices.size()), batch.indices.data(),
                              static_cast<int>(batch.indices.size()), sizeof(int));
    }
    SDL_RenderPresent(renderer);
}

SDL_Texture* GraphicsRenderer::CopyOf(const std::shared_ptr<Texture>& texture) {
    Copy& copy = copies_[texture.get()];
    // The lookup above makes an empty entry for a texture not seen before; it is filled here.
    if (!copy.texture) {
        copy.original = texture;
        copy.texture.reset(SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                             texture->Width(), texture->Height()));
        SDL_SetTextureBlendMode(copy.texture.get(), SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(copy.texture.get(), SDL_ScaleModeLinear);
    }
    // A new copy stands at version 0 and takes all patches that the texture has kept. Later ones
    // take only what is newer.
    if (copy.version != texture->Version()) {
        const int width = texture->Width();
        texture->ForChangesSince(copy.version, [&](const Patch& patch) {
            const auto [left, top] = std::pair(patch.columns.first, patch.rows.first);
            const SDL_Rect area{left, top, patch.columns.end - left, patch.rows.end - top};
            // Starts at the patch's first pixel but steps by whole rows of the page: in one 512
            // wide, column 10 of row 2 is pixel 1034, and the next row is 2048 bytes on.
            SDL_UpdateTexture(copy.texture.get(), &area, texture->Pixels() + top * width + left, width * 4);
        });
        copy.version = texture->Version();
    }
    return copy.texture.get();
}

// In software, straight into the window's own picture.
class PlainWindowRenderer final : public Renderer {
public:
    explicit PlainWindowRenderer(SDL_Window* window) : window_(window) {}

    void Draw(const DrawList& list, Color background) override;
    void ShowAgain() override { isLost_ = true; }
    bool IsBehind() const override { return isLost_; }
    Vec2 Size() const override {
        int width = 1, height = 1;
        SDL_GetWindowSizeInPixels(window_, &width, &height);
        return {static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
    }

private:
    struct SurfaceEnding {
        void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
    };

    static int Threads() { return std::clamp(SDL_GetCPUCount(), 1, 8); }

    SDL_Window* window_;
    Painting painting_{Threads()};
    std::unique_ptr<SDL_Surface, SurfaceEnding> between_; // for a window whose pixels aren't like ours
    std::vector<SDL_Rect> changed_;
    bool isNew_ = true; // an earlier renderer at the same address may have marked the surface
    // True at first, so the first picture is shown whole.
    bool isLost_ = true;
};

void PlainWindowRenderer::Draw(const DrawList& list, Color background) {
    SDL_Surface* const surface = SDL_GetWindowSurface(window_);
    if (surface == nullptr) {
        // Stays behind, so that `IsBehind` tells it and the next `Draw` that succeeds shows the
        // whole window.
        isLost_ = true;
        return;
    }
    const SDL_PixelFormat& format = *surface->format;
    // Green lies in the middle both ways; only red and blue change places.
    const auto isIn = [&](Uint32 red, Uint32 blue) {
        return format.BytesPerPixel == 4 && format.Rmask == red && format.Gmask == 0xFF00 && format.Bmask == blue;
    };
    const bool hasBlueFirst = isIn(0xFF0000, 0xFF), hasRedFirst = isIn(0xFF, 0xFF0000);
    // The mark in `userdata` tells a known surface from a new one, which SDL creates without it.
    // `isNew_` is cleared even when the mark alone would have been enough.
    if (std::exchange(isNew_, false) || surface->userdata != this) { // another one: the window has another size
        surface->userdata = this;
        // A new surface holds nothing of the last picture, so patches alone wouldn't do.
        painting_.Forget();
        // The surface in between has red first and no alpha, so the blit below converts pixels and
        // doesn't blend them.
        between_.reset(hasBlueFirst || hasRedFirst
                           ? nullptr
                           : SDL_CreateRGBSurfaceWithFormat(0, surface->w, surface->h, 32, SDL_PIXELFORMAT_XBGR8888));
    }
    SDL_Surface* const paper = between_ ? between_.get() : surface;
    changed_.clear();
    // SDL counts `pitch` in bytes, and four of them are a pixel.
    for (const auto& [columns, rows] : painting_.Update(
             {static_cast<std::uint32_t*>(paper->pixels), paper->w, paper->h, paper->pitch / 4, hasBlueFirst}, list,
             background)) {
        SDL_Rect patch{columns.first, rows.first, columns.end - columns.first, rows.end - rows.first};
        if (between_) {
            SDL_BlitSurface(paper, &patch, surface, &patch);
        }
        changed_.push_back(patch);
    }
    // After a loss even unchanged parts must be shown again, and `changed_` may be empty.
    // Otherwise a picture without changes costs no update.
    if (isLost_) {
        SDL_UpdateWindowSurface(window_);
    } else if (!changed_.empty()) {
        SDL_UpdateWindowSurfaceRects(window_, changed_.data(), static_cast<int>(changed_.size()));
    }
    isLost_ = false;
}

// What the driver says of itself; SDL counts graphics in software as accelerated, too. Only OpenGL's can be asked.
std::string DriverName() {
    constexpr unsigned kRenderer = 0x1F01;
    using GetString = const char* (*)(unsigned);
    // glGetString needs a current context. Without one the name stays empty, and `WhyNot` measures
    // instead.
    const auto getString = SDL_GL_GetCurrentContext() != nullptr
                               ? reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"))
                               : nullptr;
    const char* const name = getString != nullptr ? getString(kRenderer) : nullptr;
    return name != nullptr ? name : "";
}

// Why our own drawing serves better; nothing when it doesn't.
std::string WhyNot(SDL_Renderer* renderer) {
    // The quick questions come first. The trial by drawing takes longest and is only for a driver
    // without a name.
    if (renderer == nullptr) {
        return SDL_GetError();
    }
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    if ((info.flags & SDL_RENDERER_SOFTWARE) != 0) {
        return "SDL has only its own";
    }
    // Without a texture for the sheet, every picture would be a plain rectangle.
    const int limit = std::min(info.max_texture_width, info.max_texture_height);
    if (limit != 0 && limit < DrawList::kLargestSheet) { // 0 is no limit
        return "its textures are too small";
    }
    // A driver that was asked for by hint is taken without looking at its name or speed, but only
    // after the checks above.
    if (const char* const wanted = SDL_GetHint(SDL_HINT_RENDER_DRIVER); wanted != nullptr && *wanted != '\0') {
        return "";
    }
    const std::string driver = DriverName();
    if (driver.empty()) {
        return PaintsOnProcessor(renderer) ? "its driver paints on the processor" : "";
    }
    // Upper and lower case don't matter, and a part of the name is enough, as drivers add versions
    // and other details to it.
    const auto isOne = [&](const char* name) { return SDL_strcasestr(driver.c_str(), name) != nullptr; };
    constexpr const char* kInSoftware[] = {"llvmpipe", "softpipe",    "swrast",      "swiftshader",
                                           "software", "gdi generic", "basic render"};
    return std::ranges::any_of(kInSoftware, isOne) ? driver : "";
}

} // namespace

std::unique_ptr<Renderer> MakeWindowRenderer(SDL_Window* window) {
    // X11 shows a picture of ours without a graphics driver's help. SDL asks only once, and that may be for a renderer
    // of its own, so it has to be said before there is one.
    if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }
    SdlRenderer renderer(SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED));
    const std::string why = WhyNot(renderer.get());
    if (why.empty()) {
        return std::make_unique<GraphicsRenderer>(std::move(renderer));
    }
    log::Info("window", "no graphics processor that will do, so pictures are drawn in software: {}", why);
    // SDL doesn't allow a window's surface beside a renderer for the same window, so the renderer
    // has to go first.
    renderer.reset();
    if (SDL_GetWindowSurface(window) == nullptr) { // as on a display with 10 bits a colour
        log::Info("window", "the window has no picture to draw into, so it is the driver's after all: {}",
                  SDL_GetError());
        // Without flags SDL may pick any driver, its own software one included. `WhyNot` isn't
        // asked again, as there is nothing else left.
        renderer.reset(SDL_CreateRenderer(window, -1, 0));
        if (renderer != nullptr) {
            return std::make_unique<GraphicsRenderer>(std::move(renderer));
        }
        log::Error("window", "nothing can draw into this window: {}", SDL_GetError());
    }
    // Also reached when all has failed, so the caller never gets null. `Draw` then asks for the
    // surface each time and returns while there is none.
    return std::make_unique<PlainWindowRenderer>(window);
}

} // namespace engine
