/*
 * Keeps one function pointer for each step; `Set` swaps it, `Run` calls it if there is one.
 */
#include "startup/GameSteps.h"

#include "core/Common.h"

#include <array>

namespace cafe {
namespace {

GameSteps::Work& At(GameStep step) {
    // Built on first use, so `GAME_STEP` can fill it during static initialization.
    static std::array<GameSteps::Work, static_cast<std::size_t>(GameStep::Count)> works{};
    return works[static_cast<std::size_t>(step)];
}

} // namespace

void GameSteps::Run(GameStep step) {
    if (const Work work = At(step)) {
        const Callback<> guarded(work);
        guarded();
    }
}

GameSteps::Work GameSteps::Set(GameStep step, Work work) {
    return std::exchange(At(step), work);
}

} // namespace cafe
