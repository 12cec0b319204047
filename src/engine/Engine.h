#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/base/Service.h"

#include <filesystem>
#include <memory>
#include <string>

namespace engine {

struct EngineOptions {
    std::filesystem::path content;  // folder of the packed bundles; the font lies beside it
    std::filesystem::path saves;    // folder for everything that is written
    std::string title = "Game";
    bool window = false;            // without one, time runs with the frames and pictures are drawn only when asked for
    Vec2 size{640, 1138};           // pixels of the window or of pictures
    std::uint32_t seed = 0;         // 0: another one each run
    bool sound = true;
};

// The host: owns all services, runs the frames, shows the window.
//
// A frame is always: input, fixed steps, results of other threads, timers, components, routines, late steps, layout,
// drawing, routines that wait for the end of the frame, removal of what was destroyed.
class Engine : public Service<Engine> {
public:
    explicit Engine(EngineOptions options);
    ~Engine();

    const EngineOptions& Options() const { return options_; }

    // One frame of game time, with drawing when there is a window and something changed.
    void Frame();
    // Frames for so many seconds, as fast as possible.
    void Run(double seconds);
    // Shows the window until the player leaves.
    void RunWindow();
    void Quit() { quit_ = true; }
    bool IsQuitting() const { return quit_; }

    // What a player sees now, as PNG. Answers an empty text, or what went wrong.
    std::string SavePicture(const std::filesystem::path& file);
    std::size_t DrawingCalls() const;

    // The place of timers in the frame.
    Listeners<> timers;
    // The player leaves the app (true) or returns, and the app ends.
    Listeners<bool> paused;
    Listeners<> quitting;

private:
    struct Services;

    EngineOptions options_;
    std::unique_ptr<Services> services_;
    bool quit_ = false;
};

} // namespace engine
