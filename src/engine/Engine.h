#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/base/Service.h"

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class Window;

struct EngineOptions {
    std::filesystem::path content; // folder of the packed bundles; the font lies beside it
    std::filesystem::path saves;   // folder for everything that is written
    std::string title = "Game";
    std::string icon;           // the window's; a picture of a bundle that is open by then
    bool window = false;        // without one, time runs with the frames and pictures are drawn only when asked for
    Vec2 size{640, 1138};       // pixels of the window or of pictures
    bool fitsDisplay = true;    // a high one shows a larger window
    std::optional<float> notch; // pixels that the device covers at the upper edge; none: its shape tells
    std::uint32_t seed = 0;     // 0: another one each run
    // Where the calendar of a run without a window begins, in unix seconds. None: on the same morning each time, so
    // that it can be repeated. Saves that are also played in a window want the device's time, or theirs goes back.
    std::optional<std::int64_t> begins;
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

    // One frame of game time.
    void Frame() { Frame(false); }
    // Frames for so many seconds, as fast as possible. While the player is away only the calendar goes on.
    void Run(double seconds);
    // Before the window is shown.
    void SetTitle(std::string title, std::string icon) {
        options_.title = std::move(title);
        options_.icon = std::move(icon);
    }
    // Shows the window until the player leaves. False when there is no display to show it on.
    bool RunWindow();
    void Quit() { quit_ = true; }
    bool IsQuitting() const { return quit_; }

    // The player leaves the app or returns to it.
    void SetAway(bool away);
    bool IsAway() const { return away_; }
    // Calls him back: the window bears these words and asks for attention. Empty: it has its own title again.
    void SetNotice(const std::string& words);

    // What a player sees now: 32 bits a pixel, red first.
    std::vector<std::uint32_t> TakePicture();
    // The same as PNG. Answers an empty text, or what went wrong.
    std::string SavePicture(const std::filesystem::path& file);

    // What frames and pictures have cost so far.
    struct Work {
        std::uint64_t frames = 0, pictures = 0;
        double frameSeconds = 0, pictureSeconds = 0;
        std::size_t drawingCalls = 0; // of the last picture
    };
    const Work& GetWork() const { return work_; }

    // The place of timers in the frame.
    Listeners<> timers;
    // After everything else in a frame.
    Listeners<> frameEnded;
    // The player left (true) or returned.
    Listeners<bool> paused;
    // A few times a second while he is away, and no frames run.
    Listeners<> whileAway;
    Listeners<> quitting;

private:
    struct Services;

    void Frame(bool draws);
    void Draw();

    EngineOptions options_;
    std::unique_ptr<Services> services_;
    std::unique_ptr<Window> window_;
    Work work_;
    bool quit_ = false;
    bool away_ = false;
};

} // namespace engine
