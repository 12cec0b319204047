/*
 * Tries KeepsProcessorBusy with made-up painters whose use of the processor is known, then
 * compares the real driver's trial with what the window's renderer says of itself. The second test
 * needs SDL's video part and skips itself where no accelerated renderer can be made.
 */
#include "engine/draw/SoftwareDriver.h"
#include "engine/draw/Renderer.h"

#include <gtest/gtest.h>

#include <SDL.h>
#include <chrono>
#include <ctime>
#include <thread>

namespace engine {
namespace {

constexpr int kMilliseconds = CLOCKS_PER_SEC / 1000;

// std::clock counts the processor time of the whole process, its other threads included, so this
// burns 15 ms of work however long that takes. Wait lasts as long but uses next to none.
void Toil() {
    const std::clock_t start = std::clock();
    while (std::clock() - start < 15 * kMilliseconds) {
    }
}
void Wait() {
    std::this_thread::sleep_for(std::chrono::milliseconds(15));
}

TEST(SoftwareDriverTest, OnlySteadyWorkIsTheProcessors) {
    const struct {
        const char* driver;
        void (*paint)(int time);
        bool isBusy;
    } cases[] = {
        {"quick", [](int) {}, false},
        {"quick, but held up by the screen or by other programs", [](int) { Wait(); }, false},
        {"quick, once its shaders are compiled", [](int time) { time == 0 ? Toil() : Wait(); }, false},
        {"quick, while the game has to load something", [](int time) { time < 3 ? Toil() : Wait(); }, false},
        {"software", [](int) { Toil(); }, true},
        {"software with threads of its own", [](int) { std::jthread([] { Toil(); }); }, true},
    };
    for (const auto& [driver, paint, isBusy] : cases) {
        int time = 0;
        // time counts the calls from 0, so the loading case toils in the first three only.
        EXPECT_EQ(KeepsProcessorBusy([&] { paint(time++); }), isBusy) << driver;
    }
}

// Needs a driver, though no display.
TEST(SoftwareDriverTest, TrialAgreesWithTheName) {
#if defined(__SANITIZE_ADDRESS__) || defined(__SANITIZE_THREAD__)
    GTEST_SKIP() << "the driver isn't ours to examine";
#endif
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE); // whatever the environment says
    SDL_SetHintWithPriority(SDL_HINT_RENDER_DRIVER, nullptr, SDL_HINT_OVERRIDE);
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
    SDL_Window* const window = SDL_CreateWindow("", 0, 0, 64, 64, 0);
    SDL_Renderer* const renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    const bool isThere = renderer != nullptr;
    const bool isSoftware = isThere && PaintsOnProcessor(renderer);
    // SDL allows a window one renderer at a time, so the first must go before MakeWindowRenderer
    // gets the window.
    SDL_DestroyRenderer(renderer);
    if (isThere) {
        const auto chosen = MakeWindowRenderer(window);
        EXPECT_EQ(isSoftware, chosen->IsBehind()); // ours, which has shown nothing yet
    }
    SDL_DestroyWindow(window);
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    // Skipping returns from the test, so it has to come after the clean-up.
    if (!isThere) {
        GTEST_SKIP() << "no graphics driver here";
    }
}

} // namespace
} // namespace engine
