#include "engine/draw/SoftwareDriver.h"

#include <SDL.h>
#include <ctime>
#include <memory>

namespace engine {

// A first try also compiles shaders, and other threads of the game may be at work during any. That only adds, so one
// quick try is enough to know. Other programs don't count, nor does waiting: clock() has the time that all threads of
// this one have spent. (Not on Windows. A port asks QueryProcessCycleTime there.)
bool KeepsProcessorBusy(const std::function<void()>& work) {
    constexpr int kTries = 4;
    constexpr std::clock_t kLittle = CLOCKS_PER_SEC / 200;
    for (int i = 0; i < kTries; ++i) {
        const std::clock_t start = std::clock();
        work();
        if (std::clock() - start < kLittle) {
            return false;
        }
    }
    return true;
}

bool PaintsOnProcessor(SDL_Renderer* renderer) {
    // 4 million pixels: 30 ms for a processor, and next to nothing for one that has them painted.
    constexpr int kSide = 512, kLayers = 16;
    const auto make = [&](int side) {
        return std::unique_ptr<SDL_Texture, decltype(&SDL_DestroyTexture)>(
            SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, side, side),
            &SDL_DestroyTexture);
    };
    const auto paper = make(kSide), glass = make(kSide / 2);
    if (!paper || !glass) {
        return false;
    }
    SDL_SetTextureBlendMode(glass.get(), SDL_BLENDMODE_BLEND);
    const bool isBusy = KeepsProcessorBusy([&] {
        SDL_SetRenderTarget(renderer, paper.get());
        for (int i = 0; i < kLayers; ++i) {
            SDL_RenderCopy(renderer, glass.get(), nullptr, nullptr);
        }
        const SDL_Rect one{0, 0, 1, 1};
        std::uint32_t pixel = 0;
        SDL_RenderReadPixels(renderer, &one, SDL_PIXELFORMAT_RGBA32, &pixel, sizeof(pixel)); // comes when all is done
    });
    SDL_SetRenderTarget(renderer, nullptr);
    return isBusy;
}

} // namespace engine
