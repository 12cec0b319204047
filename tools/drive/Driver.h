#pragma once

#include "config/LanguageManager.h"
#include "drive/stage/Backstage.h"
#include "engine/Engine.h"
#include "engine/base/LogListener.h"

#include <functional>
#include <iosfwd>
#include <memory>
#include <mutex>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

namespace drive {

// A command that can't be done, with the reason for the script.
struct Refusal : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The finger doesn't reach what it was meant for; perhaps later.
struct Miss : Refusal {
    using Refusal::Refusal;
};

// Plays the game from a script: a command a line, answered with text, then "ok" or "error: why".
// An error in the game's log fails the command during which it was written.
class Driver {
public:
    // Without a language the game speaks as it did the last time.
    explicit Driver(engine::EngineOptions options, std::optional<cafe::MultiLanguageType> language = {});

    // Reads commands until the end or `quit`. Answers false when any was refused.
    bool Run(std::istream& in, std::ostream& out);
    // They take the time of the world outside, in which a script has long run through its minutes.
    void LetFilesCome();
    // One command; throws Refusal.
    void Do(const std::string& line, std::ostream& out);

    static double MegabytesInUse();

private:
    struct Command;
    static const std::vector<Command>& Commands();

    // The words after the command. Some commands take the rest of the line as it is.
    struct Arguments {
        std::string rest;
        std::vector<std::string> words;
        double Number(std::size_t index) const;
        double Seconds(std::size_t index) const;
        const std::string& Rest(const char* what) const; // or a refusal that says what is missing
        std::string Text(std::size_t index) const { return index < words.size() ? words[index] : ""; }
    };
    using Doing = void (Driver::*)(const Arguments& arguments, std::ostream& out);

    void Enter(const Arguments& arguments, std::ostream& out);
    void Follow(const Arguments& arguments, std::ostream& out);
    void Step(const Arguments& arguments, std::ostream& out);
    void Await(const Arguments& arguments, std::ostream& out);
    void Tap(const Arguments& arguments, std::ostream& out);
    void Hold(const Arguments& arguments, std::ostream& out);
    void Drag(const Arguments& arguments, std::ostream& out);
    void Type(const Arguments& arguments, std::ostream& out);
    void Tree(const Arguments& arguments, std::ostream& out);
    void Shot(const Arguments& arguments, std::ostream& out);
    void Misfits(const Arguments& arguments, std::ostream& out);
    void Record(const Arguments& arguments, std::ostream& out);
    void Goods(const Arguments& arguments, std::ostream& out);
    void SetClock(const Arguments& arguments, std::ostream& out);
    void Cause(const Arguments& arguments, std::ostream& out);
    void Visitors(const Arguments& arguments, std::ostream& out);
    void Advert(const Arguments& arguments, std::ostream& out);
    void Events(const Arguments& arguments, std::ostream& out);
    void Log(const Arguments& arguments, std::ostream& out);
    void Monkey(const Arguments& arguments, std::ostream& out);
    void Road(const Arguments& arguments, std::ostream& out);
    void Stats(const Arguments& arguments, std::ostream& out);
    void Pause(const Arguments& arguments, std::ostream& out);
    void Resume(const Arguments& arguments, std::ostream& out);
    void Restart(const Arguments& arguments, std::ostream& out);
    void Reopen(const Arguments& arguments, std::ostream& out);
    void Quit(const Arguments& arguments, std::ostream& out);

    void Go(const std::function<std::optional<std::string>()>& next, const std::string& failure, std::ostream& out);
    void OpenGame(bool isGallery);
    bool IsGallery() const;
    void Press(engine::Vec2 screen, double seconds);
    void Move(engine::Vec2 from, engine::Vec2 to, double seconds);
    void Hear(const engine::log::Line& line);
    std::string TakeError();

    std::mutex logLock_; // workers write, too
    std::vector<std::string> log_;
    std::string firstError_;
    engine::log::Listener listener_{[this](const engine::log::Line& line) { Hear(line); }};

    std::unique_ptr<engine::Engine> engine_;
    std::unique_ptr<Backstage> game_;
    bool isGuided_ = false;         // tutorials and hints come
    engine::Engine::Work lastWork_; // when `stats` was last asked for
};

} // namespace drive
