#include "engine/base/Log.h"
#include "engine/draw/Renderer.h"

#include <SDL.h>
#include <unordered_map>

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
    std::unordered_map<const Texture*, Copy> copies_;
};

void GraphicsRenderer::Draw(const DrawList& list, Color background) {
    std::erase_if(copies_, [](const auto& copy) { return copy.second.original.expired(); });
    SDL_Renderer* const renderer = renderer_.get();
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
        static_assert(sizeof(SDL_Color) == 4 && offsetof(Vertex, a) == offsetof(Vertex, r) + 3);
        constexpr int kStep = sizeof(Vertex);
        const Vertex* const first = batch.vertices.data();
        SDL_RenderGeometryRaw(renderer, CopyOf(batch.texture), &first->x, kStep,
                              reinterpret_cast<const SDL_Color*>(&first->r), kStep, &first->u, kStep,
                              static_cast<int>(batch.vertices.size()), batch.indices.data(),
                              static_cast<int>(batch.indices.size()), sizeof(int));
    }
    SDL_RenderPresent(renderer);
}

SDL_Texture* GraphicsRenderer::CopyOf(const std::shared_ptr<Texture>& texture) {
    Copy& copy = copies_[texture.get()];
    if (!copy.texture) {
        copy.original = texture;
        copy.texture.reset(SDL_CreateTexture(renderer_.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                             texture->Width(), texture->Height()));
        SDL_SetTextureBlendMode(copy.texture.get(), SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(copy.texture.get(), SDL_ScaleModeLinear);
    }
    if (copy.version != texture->Version()) {
        const int width = texture->Width();
        texture->ForRowsSince(copy.version, [&](int top, int count) {
            const SDL_Rect rows{0, top, width, count};
            SDL_UpdateTexture(copy.texture.get(), &rows, texture->Pixels() + top * width, width * 4);
        });
        copy.version = texture->Version();
    }
    return copy.texture.get();
}

// In software, then copied to the window.
class PlainWindowRenderer final : public Renderer {
public:
    explicit PlainWindowRenderer(SDL_Window* window) : window_(window) {}

    void Draw(const DrawList& list, Color background) override {
        const Vec2 size = Size();
        if (!picture_ || picture_->Size() != size) {
            picture_ = MakeSoftwareRenderer(static_cast<int>(size.x), static_cast<int>(size.y));
        }
        picture_->Draw(list, background);
        if (SDL_Surface* const surface = SDL_GetWindowSurface(window_)) {
            const int width = std::min(surface->w, static_cast<int>(size.x));
            const int height = std::min(surface->h, static_cast<int>(size.y));
            SDL_ConvertPixels(width, height, SDL_PIXELFORMAT_RGBA32, picture_->Pixels().data(),
                              static_cast<int>(size.x) * 4, surface->format->format, surface->pixels, surface->pitch);
            SDL_UpdateWindowSurface(window_);
        }
    }
    Vec2 Size() const override {
        int width = 1, height = 1;
        SDL_GetWindowSizeInPixels(window_, &width, &height);
        return {static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
    }

private:
    SDL_Window* window_;
    std::unique_ptr<PictureRenderer> picture_;
};

// Without a texture for the sheet, every picture would be a plain rectangle.
bool HoldsASheet(SDL_Renderer* renderer) {
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    const int limit = std::min(info.max_texture_width, info.max_texture_height);
    return limit == 0 || limit >= DrawList::kLargestSheet; // 0 is no limit
}

} // namespace

std::unique_ptr<Renderer> MakeWindowRenderer(SDL_Window* window) {
    SdlRenderer renderer(SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED));
    if (renderer && HoldsASheet(renderer.get())) {
        return std::make_unique<GraphicsRenderer>(std::move(renderer));
    }
    log::Info("window", "no graphics processor that will do, so pictures are drawn in software: {}",
              renderer ? "its textures are too small" : SDL_GetError());
    return std::make_unique<PlainWindowRenderer>(window);
}

} // namespace engine
