#pragma once

#include <functional>

struct SDL_Renderer;

namespace engine {

// Some drivers paint on the processor and don't say so. The time that they take of it tells.

// Whether the processor does this work itself, on any of its threads, or only waits for it. Doing it may be tried
// several times.
bool KeepsProcessorBusy(const std::function<void()>& work);
// Whether a renderer's pictures are painted on the processor. Nothing of the trial is shown.
bool PaintsOnProcessor(SDL_Renderer* renderer);

} // namespace engine
