#pragma once

#include "TestFolder.h"
#include "TestLog.h"

#include "drive/Driver.h"
#include "engine/time/Clock.h"
#include "game/Game.h"
#include "game/GameManager.h"
#include "services/analytics/AnalyticsLog.h"

#include <gtest/gtest.h>

#include <sstream>

namespace cafe {

// The whole game, played as a script does. It stands before its first frame; `Do("enter")` opens the hall.
class GameWorld : public testing::Test {
protected:
    explicit GameWorld(std::uint32_t seed = 7) {
        options.content = ContentFolder();
        options.saves = TestFolder("game");
        options.seed = seed;
        options.sound = false;
        AnalyticsLog::Take(); // it lasts as long as the process, and holds what earlier tests have told
        Start();
    }

    // The program is closed and started again, with what it has saved.
    void Start(std::optional<MultiLanguageType> language = {}) {
        Close();
        std::filesystem::create_directories(options.saves);
        game_ = std::make_unique<drive::Driver>(options, language);
    }
    void Close() {
        if (game_) {
            options.begins = engine::Clock::Get().Utc(); // the next start comes right after
        }
        game_.reset();
    }
    // The game is gone at once, and begins again with what lies on the disk at this moment.
    void Kill() {
        const std::filesystem::path left = TestFolder("killed") / "saves";
        CopyAsAtOneMoment(options.saves, left);
        Close();
        std::filesystem::remove_all(options.saves);
        std::filesystem::rename(left, options.saves);
        Start();
    }
    // Starts it anew and goes into the hall, past errors that the test expects. Answers what the player is told when
    // the start stops instead.
    std::string Enter() {
        constexpr int kTries = 50;
        Start();
        std::string answer;
        for (int i = 0; i < kTries && answer != "ok" && GameManager::StartError().empty(); ++i) {
            answer = Answer("enter");
        }
        return !GameManager::StartError().empty() ? GameManager::StartError() : answer == "ok" ? "" : answer;
    }

    // What the command prints. One that is refused ends the test.
    std::string Do(const std::string& line) const {
        std::ostringstream out;
        game_->Do(line, out);
        return out.str();
    }
    // The same as a script reads it, up to "ok" or "error: why".
    std::string Answer(const std::string& line) const {
        std::istringstream in(line);
        std::ostringstream out;
        game_->Run(in, out);
        return out.str().substr(0, out.str().size() - 1);
    }
    // False when it isn't there, or is covered just now.
    bool Tap(const std::string& what) const { return Answer("tap " + what) == "ok"; }
    // Skips the frames of the comic, scratches its card open, and waits until the title takes taps.
    void PassComic() const {
        Do("await Top/Skip");
        Do("tap Top/Skip");
        Do("step 0.6");
        for (const char* const y : {"560", "630", "700", "770"}) {
            Do(Format("drag 150 {0} 490 {0} 0.05", y));
        }
        Do("step 6.5");
    }
    // Somewhere among what can be seen: a name, a picture, a text.
    bool Has(const std::string& what) const { return Do("tree").find(what) != std::string::npos; }
    std::int64_t Coins() const { return std::stoll(Do("goods goods_gold")); }

    engine::EngineOptions options; // for the next start

private:
    std::unique_ptr<drive::Driver> game_;
};

} // namespace cafe
