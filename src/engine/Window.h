#pragma once

#include "engine/draw/Renderer.h"
#include "engine/time/SleepWatch.h"

#include <memory>
#include <string>
#include <utility>

struct SDL_Window;
union SDL_Event;

namespace engine {

struct EngineOptions;

// The game's window, and what comes from it: fingers, keys, leaving and returning.
class Window {
public:
    // Null when there is no display; the log says why.
    static std::unique_ptr<Window> Open(const EngineOptions& options);
    ~Window();

    // Hands everything that has happened to the input and the engine; waits up to so many seconds for the first event.
    void TakeEvents(double wait);
    // Part of what was shown is lost: it has to be drawn again. True once each time.
    bool TakeLost() { return std::exchange(lost_, false); }

    void SetTitle(const std::string& title, bool wantsAttention);

    Renderer& Target() { return *renderer_; }

private:
    explicit Window(SDL_Window* window);
    void Take(const SDL_Event& event);
    void SetAway(bool away);
    void RenewRenderer();
    Vec2 InPixels(int x, int y) const;

    SDL_Window* window_;
    std::unique_ptr<Renderer> renderer_;
    SleepWatch sleepWatch_;
    bool lost_ = true;
};

} // namespace engine
