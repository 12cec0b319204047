#include "drive/Driver.h"
#include "game/Game.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sstream>
#include <thread>

namespace cafe {
namespace {

namespace fs = std::filesystem;

// Plays the whole game as a script does. Each test begins in the open hall.
struct HallTest : testing::Test {
    fs::path saves = fs::path(testing::TempDir()) / Unique();
    std::unique_ptr<drive::Driver> game;

    HallTest() { Open(); }
    ~HallTest() override {
        game.reset();
        fs::remove_all(saves);
    }

    static std::string Unique() {
        return std::string("hall-") + testing::UnitTest::GetInstance()->current_test_info()->name();
    }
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

TEST_F(HallTest, AGuestPlaysAfterATapAndHisCoinsCountWhenTheyLand) {
    const std::int64_t before = Coins();
    EarnSomething();
    EXPECT_EQ(Coins(), before);
    Do("tap Drop_coins");
    EXPECT_EQ(Coins(), before);
    Do("step 1.5");
    EXPECT_GT(Coins(), before);
    EXPECT_NE(Do("tree Coins/Number").find('"' + std::to_string(Coins()) + '"'), std::string::npos);
}

TEST_F(HallTest, ASnackMachineIsBoughtStandsInTheHallAndIsThereAfterARestart) {
    const std::int64_t before = Coins();
    Do("tap Decor");
    Do("step 0.5");
    Do("tap Buy");
    EXPECT_LT(Coins(), before);
    Do("tap Close");
    Do("step 1");
    const std::string record = Do("record HallDecorationUserData");
    EXPECT_NE(record.find("\"Dec_Snacks_1\""), std::string::npos);
    Open();
    EXPECT_EQ(Do("record HallDecorationUserData"), record);
    EXPECT_NE(Do("tree Snacks").find("Dec_Snacks_1"), std::string::npos);
}

// Closed, killed, or begun anew without being closed: coins, rubbish and the clock are there once.
TEST_F(HallTest, WhatLiesInTheHallComesBackOnceHoweverTheGameEnds) {
    EarnSomething();
    Do("step 65"); // rubbish falls
    for (const char* const end : {"closed", "killed", "anew"}) {
        const int drops = Lying("\"DropAward\""), pieces = Lying("\"Rubbish\"");
        const std::int64_t coins = Coins();
        ASSERT_GT(drops, 0);
        ASSERT_GT(pieces, 0);
        if (end == std::string("closed")) {
            Open();
        } else if (end == std::string("killed")) {
            std::this_thread::sleep_for(std::chrono::seconds(2)); // the saves of the last second are written
            fs::copy(saves, saves.string() + "-then", fs::copy_options::recursive);
            game.reset();
            fs::remove_all(saves);
            fs::rename(saves.string() + "-then", saves);
            Open();
        } else {
            Do("restart");
            Do("step 2");
            Do("enter");
        }
        EXPECT_EQ(Lying("\"DropAward\""), drops) << end;
        EXPECT_EQ(Lying("\"Rubbish\""), pieces) << end;
        EXPECT_EQ(Coins(), coins) << end;
        EXPECT_TRUE(Has("Drop_coins")) << end;
    }
    const std::string player = Do("record UserDataModel");
    const auto clock = std::stoll(player.substr(player.find("InGameSecondOfDay") + 20));
    EXPECT_GT(clock, 28800 + 65 * 60); // since the café opened at eight
}

TEST_F(HallTest, TheSameSeedGivesTheSameMinute) {
    const auto play = [this] {
        Do("step 60");
        const fs::path picture = saves / "hall.png";
        Do("shot " + picture.string());
        std::ifstream file(picture, std::ios::binary);
        return std::pair(Do("tree"), std::string(std::istreambuf_iterator<char>(file), {}));
    };
    const auto first = play();
    game.reset();
    fs::remove_all(saves);
    Open();
    const auto second = play();
    EXPECT_EQ(first.first, second.first);
    EXPECT_TRUE(first.second == second.second) << "the pictures differ";
}

} // namespace
} // namespace cafe
