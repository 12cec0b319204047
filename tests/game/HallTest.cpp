#include "drive/Driver.h"
#include "game/Game.h"
#include "game/Words.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

namespace cafe {
namespace {

// Plays the whole game as a script does. Each test begins in the open hall.
struct HallTest : testing::Test {
    std::filesystem::path saves = std::filesystem::path(testing::TempDir()) / Unique();
    std::unique_ptr<drive::Driver> game = Open();

    static std::string Unique() {
        return std::string("hall-") + testing::UnitTest::GetInstance()->current_test_info()->name();
    }
    std::unique_ptr<drive::Driver> Open() const {
        std::filesystem::create_directories(saves);
        engine::EngineOptions options;
        options.content = ContentFolder();
        options.saves = saves;
        options.seed = 7;
        options.sound = false;
        auto driver = std::make_unique<drive::Driver>(options);
        std::ostringstream out;
        driver->Do("enter", out);
        return driver;
    }
    ~HallTest() override {
        game.reset();
        std::filesystem::remove_all(saves);
    }

    std::string Do(const std::string &line) const {
        std::ostringstream out;
        game->Do(line, out);
        return out.str();
    }
    std::int64_t Coins() const { return std::stoll(Do("goods coin")); }
};

TEST_F(HallTest, CoinsOnTheFloorAreOwnedWithTheTapAndCountedWhenTheyLand) {
    while (Do("tree Hall").find("FloorCoin") == std::string::npos) {
        Do("step 1");
    }
    const std::int64_t before = Coins();
    const std::string shown = Do("tree Coins/Number");
    Do("tap FloorCoin");
    EXPECT_GT(Coins(), before);
    EXPECT_EQ(Do("tree Coins/Number"), shown);
    Do("step 1.5");
    EXPECT_NE(Do("tree Coins/Number").find('"' + ShortNumber(Coins()) + '"'), std::string::npos);
}

TEST_F(HallTest, StaffIsHiredForCoinsComesToWorkAndIsThereAfterARestart) {
    Do("goods coin +1000");
    const std::int64_t before = Coins();
    Do("tap Staff");
    Do("step 0.5");
    Do("tap Buy");
    EXPECT_LT(Coins(), before);
    Do("tap Close");
    Do("step 1");
    EXPECT_NE(Do("tree People").find("network_admin"), std::string::npos);
    const std::string record = Do("record Hall");
    game.reset();
    game = Open();
    EXPECT_EQ(Do("record Hall"), record);
    Do("step 1");
    EXPECT_NE(Do("tree People").find("network_admin"), std::string::npos);
}

TEST_F(HallTest, TheSameSeedGivesTheSameMinute) {
    const auto play = [this] {
        Do("step 60");
        const std::filesystem::path picture = saves / "hall.png";
        Do("shot " + picture.string());
        std::ifstream file(picture, std::ios::binary);
        return std::pair(Do("tree"), std::string(std::istreambuf_iterator<char>(file), {}));
    };
    const auto first = play();
    game.reset();
    std::filesystem::remove_all(saves);
    game = Open();
    const auto second = play();
    EXPECT_EQ(first.first, second.first);
    EXPECT_TRUE(first.second == second.second) << "the pictures differ";
}

} // namespace
} // namespace cafe
