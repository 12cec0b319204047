#pragma once

#include "engine/Engine.h"
#include "game/Backstage.h"

#include <functional>
#include <iosfwd>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace drive {

// A command that can't be done, with the reason for the script.
struct Refusal : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Plays the game from a script: a command a line, answered with text, then "ok" or "error: why".
class Driver {
public:
    explicit Driver(engine::EngineOptions options);
    ~Driver();

    // Reads commands until the end or `quit`. Answers false when any was refused.
    bool Run(std::istream& in, std::ostream& out);
    // One command; throws Refusal.
    void Do(const std::string& line, std::ostream& out);

private:
    using Words = std::vector<std::string>;
    struct Command;
    static const std::vector<Command>& Commands();

    void Start();
    void End();

    void Enter(const Words& words, std::ostream& out);
    void Step(const Words& words, std::ostream& out);
    void Tap(const Words& words, std::ostream& out);
    void Hold(const Words& words, std::ostream& out);
    void Drag(const Words& words, std::ostream& out);
    void Type(const Words& words, std::ostream& out);
    void Tree(const Words& words, std::ostream& out);
    void Shot(const Words& words, std::ostream& out);
    void Record(const Words& words, std::ostream& out);
    void Goods(const Words& words, std::ostream& out);
    void SetClock(const Words& words, std::ostream& out);
    void Advert(const Words& words, std::ostream& out);
    void Events(const Words& words, std::ostream& out);
    void Log(const Words& words, std::ostream& out);
    void Monkey(const Words& words, std::ostream& out);
    void Stats(const Words& words, std::ostream& out);
    void Pause(const Words& words, std::ostream& out);
    void Resume(const Words& words, std::ostream& out);
    void Restart(const Words& words, std::ostream& out);
    void Quit(const Words& words, std::ostream& out);

    void Press(engine::Vec2 screen, double seconds);
    std::vector<std::string> TakeLog();

    engine::EngineOptions options_;
    std::unique_ptr<engine::Engine> engine_;
    std::unique_ptr<cafe::Backstage> game_;
    std::mutex logLock_; // workers write, too
    std::vector<std::string> log_;
    std::string firstError_;
    bool quit_ = false;
};

} // namespace drive
