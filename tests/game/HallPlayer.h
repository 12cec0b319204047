#pragma once

#include "../TestFolder.h"

#include "drive/Driver.h"
#include "game/Game.h"

#include <gtest/gtest.h>

#include <sstream>

namespace cafe {

namespace fs = std::filesystem;

// Plays the whole game as a script does. Each test begins in the open hall.
struct HallPlayer : testing::Test {
    fs::path saves = TestFolder("hall");
    std::unique_ptr<drive::Driver> game;

    HallPlayer() { Open(); }

    void Open() {
        game.reset();
        fs::create_directories(saves);
        engine::EngineOptions options;
        options.content = ContentFolder();
        options.saves = saves;
        options.seed = 7;
        options.sound = false;
        game = std::make_unique<drive::Driver>(options);
        Do("enter");
    }

    std::string Do(const std::string& line) const {
        std::ostringstream out;
        game->Do(line, out);
        return out.str();
    }
    std::int64_t Coins() const { return std::stoll(Do("goods goods_gold")); }
    bool Has(const std::string& what) const { return Do("tree").find(what) != std::string::npos; }
    // New guests introduce themselves now and then.
    void StepUntil(const std::string& what) const {
        for (int i = 0; i < 200 && (!Has(what) || Has("Pop_")); ++i) {
            Do(Has("Pop_") ? "tap Close" : "step 0.5");
        }
        ASSERT_TRUE(Has(what)) << what;
    }
    // A guest gets his game, and pays for it.
    void EarnSomething() const {
        StepUntil("PlayGameBubble");
        Do("tap PlayGameBubble");
        StepUntil("Drop_coins");
    }
    // What lies in the hall, as it would be found after a sudden end.
    int Lying(const std::string& type) const {
        const std::string record = Do("record SerializeSceneObjectUserData");
        int count = 0;
        for (std::size_t at = record.find(type); at != std::string::npos; at = record.find(type, at + 1)) {
            ++count;
        }
        return count;
    }
};

} // namespace cafe
