#pragma once

#include "../TestFolder.h"

#include "drive/Driver.h"
#include "game/Game.h"
#include "game/GameManager.h"
#include "startup/GameDataManager.h"

#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

namespace cafe {

// The whole game on a folder of saves that the test may change between two starts.
class SavedGame : public testing::Test {
protected:
    SavedGame() {
        options.content = ContentFolder();
        options.seed = 7;
        options.sound = false;
        NewDevice();
    }

    void NewDevice() {
        Close();
        options.saves = TestFolder("saved");
    }
    // Starts it anew and goes into the hall. Answers what the player is told when the start stops instead.
    std::string Enter() {
        Close();
        game_ = std::make_unique<drive::Driver>(options);
        try {
            Do("enter");
        } catch (const drive::Refusal& refusal) {
            return GameManager::StartError().empty() ? refusal.what() : GameManager::StartError();
        }
        return "";
    }
    void Close() { game_.reset(); }

    std::string Do(const std::string& line) const {
        std::ostringstream out;
        game_->Do(line, out);
        return out.str();
    }
    // False when it isn't there, or is covered just now.
    bool Tap(const std::string& what) const {
        std::istringstream in("tap " + what);
        std::ostringstream out;
        return game_->Run(in, out);
    }
    bool Has(const std::string& what) const { return Do("tree").find(what) != std::string::npos; }

    std::int64_t Count(const std::string& goods) const { return std::stoll(Do("goods " + goods)); }
    void Write(const std::string& file, std::string_view text) const { std::ofstream(options.saves / file) << text; }
    template <class T>
    static T& Record() {
        return GameDataManager::Record<T>();
    }

    engine::EngineOptions options; // for the next start

private:
    std::unique_ptr<drive::Driver> game_;
};

} // namespace cafe
