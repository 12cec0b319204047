/*
 * Owns the services of a running game and drives them through frames, with a window or without.
 * RunWindow waits for events, works out how many frames real time has earned and runs them,
 * drawing only the last; Run does a given number without drawing. Frame calls the services in a
 * fixed order, so each works on what the earlier ones changed. quit_ ends both loops between
 * frames; while away_ is set, RunWindow starts no frames and calls whileAway instead.
 */
#include "engine/Engine.h"

#include "engine/Window.h"
#include "engine/anim/Animations.h"
#include "engine/anim/Tweens.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/Png.h"
#include "engine/files/Bundles.h"
#include "engine/files/Preferences.h"
#include "engine/files/Workers.h"
#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/scene/Scene.h"
#include "engine/sound/Mixer.h"
#include "engine/templates/Templates.h"
#include "engine/text/Fonts.h"
#include "engine/time/Clock.h"
#include "engine/time/Routine.h"
#include "engine/ui/Layout.h"

#include <chrono>
#include <random>

namespace engine {
namespace {

// Seconds on a clock that never goes back when the system's time is set. Only differences between
// two moments mean anything.
double Moment() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Adds the time from its making to its end.
class Measure {
public:
    explicit Measure(double& total) : total_(total), start_(Moment()) {}
    ~Measure() { total_ += Moment() - start_; }

private:
    double& total_;
    double start_;
};

constexpr Color kBackground = Color::Hex(0x2d2440);

} // namespace

// In the order in which they need each other. The scene ends first, while everything else is still there.
struct Engine::Services {
    explicit Services(const EngineOptions& options)
        : clock(options.window ? Clock::Source::Device : Clock::Source::Frames, options.begins),
          random(options.seed != 0 ? options.seed : std::random_device()()),
          preferences(options.saves / "preferences.json"), bundles(options.content, !options.window),
          fonts(options.content.parent_path() / "font.ttc"), mixer([](std::string_view bundle, std::string_view name) {
              return Bundles::Get().Find(bundle, "sound", name);
          }) {
        // Runs after all members are made, so the node finds its services, and before any drawing,
        // which asks for the main camera.
        Node::Make("MainCamera").Add<Camera>();
        Camera::SetScreenSize(options.size);
    }

    void Draw(Renderer& target, Work& work) {
        do {
            list.Begin(Camera::Main().WorldToScreen(), target.Size());
            // A true from End starts the list over: everything is put in again, and only the pass
            // that End accepts reaches the target.
            order.Draw(list);
        } while (list.End());
        target.Draw(list, kBackground);
        work.drawingCalls = list.BatchCount();
        ++work.pictures;
    }

    Clock clock;
    Random random;
    Preferences preferences; // ends after the workers, who write it
    Workers workers;
    Bundles bundles;
    Fonts fonts;
    Mixer mixer;
    Input input;
    Touch touch;
    Tweens tweens;
    Routines routines;
    Templates templates;
    Animations animations;
    Layout layout;
    DrawOrder order;
    Scene scene;
    DrawList list;
    std::uint64_t drawnLook = 0; // the scene as the window shows it
};

// options_ is declared before services_, so it is filled by the time Services reads it. The
// parameter has been moved from by then.
Engine::Engine(EngineOptions options) : options_(std::move(options)), services_(std::make_unique<Services>(options_)) {}

Engine::~Engine() {
    // Called in the destructor's body, before any member ends, so listeners can still use the
    // services.
    quitting();
}

void Engine::Frame(bool draws) {
    {
        // The braces end this measure before Draw, which counts its own time as pictureSeconds. A
        // second measure takes up the rest of the frame.
        const Measure measure(work_.frameSeconds);
        Services& s = *services_;
        const int fixedSteps = s.clock.Advance();
        s.input.BeginFrame();
        s.touch.Update();
        for (int i = 0; i < fixedSteps; ++i) {
            s.scene.RunFixedSteps();
            s.routines.RunFixedStep();
        }
        s.workers.RunPosted();
        timers();
        s.tweens.Update();
        s.scene.RunSteps();
        s.routines.RunFrame();
        s.scene.RunLateSteps();
        s.layout.Update();
        ++work_.frames;
    }
    if (draws) {
        Draw();
    }
    const Measure measure(work_.frameSeconds);
    services_->routines.RunEndOfFrame();
    // Comes after the routines above, which may still reach what was destroyed during this frame.
    services_->scene.RemoveDestroyed();
    services_->mixer.Update(services_->clock.Now());
    services_->preferences.Flush();
    frameEnded();
}

void Engine::Run(double seconds) {
    if (away_) {
        Clock& clock = services_->clock;
        // Time away passes in one jump with a single call of whileAway. The calendar takes whole
        // seconds: 90.4 moves Real by 90.4 and Utc by 90.
        clock.SetReal(clock.Real() + seconds);
        clock.SetUtc(clock.Utc() + std::llround(seconds));
        whileAway();
        return;
    }
    const auto frames = std::llround(seconds / Clock::kFrame);
    for (std::int64_t i = 0; i < frames && !quit_; ++i) {
        Frame();
    }
}

// A picture that would look like the last one isn't drawn.
void Engine::Draw() {
    // Needs an open window. Only RunWindow asks for drawn frames; the public Frame() passes false.
    Renderer& target = window_->Target();
    if (target.Size() != Camera::ScreenSize()) {
        Camera::SetScreenSize(target.Size());
    }
    // Asking clears the mark, so the answer is kept. When it is set, even an unchanged scene is
    // drawn.
    const bool lost = window_->TakeLost();
    if (!lost && !target.IsBehind() && services_->drawnLook == services_->scene.LookVersion()) {
        return;
    }
    const Measure measure(work_.pictureSeconds);
    // Noted before drawing: a look that changes during it differs from this number, and the next
    // drawn frame shows it.
    services_->drawnLook = services_->scene.LookVersion();
    services_->Draw(target, work_);
}

std::vector<std::uint32_t> Engine::TakePicture() {
    const Vec2 size = Camera::ScreenSize();
    const auto renderer = MakeSoftwareRenderer(static_cast<int>(size.x), static_cast<int>(size.y));
    const Measure measure(work_.pictureSeconds);
    // A picture can be asked for between frames, when changes haven't been laid out yet. drawnLook
    // stays as it is, since the window shows nothing of this picture.
    services_->layout.Update();
    services_->Draw(*renderer, work_);
    return renderer->Pixels();
}

std::string Engine::SavePicture(const std::filesystem::path& file) {
    const Vec2 size = Camera::ScreenSize();
    return SavePng(file, TakePicture(), static_cast<int>(size.x), static_cast<int>(size.y));
}

void Engine::SetAway(bool away) {
    // The window reports its state with each window event, so listeners are told only of real
    // changes.
    if (away_ != away) {
        away_ = away;
        services_->mixer.SetSilent(away);
        paused(away);
    }
}

void Engine::SetNotice(const std::string& words) {
    if (window_) {
        window_->SetTitle(words.empty() ? options_.title : words, !words.empty());
    }
}

bool Engine::RunWindow() {
    window_ = Window::Open(options_);
    if (!window_) {
        return false;
    }
    double shown = Moment(); // the game has come as far as this moment
    while (!quit_) {
        // Waits until the next frame is due, or 0.2 seconds while away. When the game is behind,
        // this is negative and becomes no wait at all.
        const double next = away_ ? 0.2 : shown + Clock::kFrame - Moment();
        window_->TakeEvents(std::max(next, 0.0));
        if (away_) {
            services_->mixer.LetSpeakerGo();
            whileAway();
        }
        const double now = Moment();
        // What is too much to catch up with (a laptop that slept) is left out: the game goes on where it was.
        if (away_ || now - shown > 0.25) {
            // However long the gap was, about one frame is left to run: after 3 seconds, one and
            // not 3 seconds' worth. While away nothing is owed.
            shown = now - (away_ ? 0 : Clock::kFrame);
        }
        if (options_.sound && !away_) {
            services_->mixer.LookForSpeaker();
        }
        while (now - shown >= Clock::kFrame && !quit_ && !away_) {
            shown += Clock::kFrame;
            // shown has already moved on, so this asks whether another frame is still due. At 2.5
            // frames behind, the first leaves 1.5 and isn't drawn; the second leaves 0.5 and is.
            Frame(now - shown < Clock::kFrame);
        }
    }
    window_.reset();
    return true;
}

} // namespace engine
