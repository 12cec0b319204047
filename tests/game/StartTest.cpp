#include "../TestFolder.h"

#include "drive/Driver.h"
#include "game/Game.h"

#include <gtest/gtest.h>

#include <sstream>

namespace cafe {
namespace {

namespace fs = std::filesystem;

// From the first frame into the hall, with the taps of a person.
struct StartTest : testing::Test {
    fs::path folder = TestFolder("start");
    std::unique_ptr<drive::Driver> game;

    void Open(const fs::path& content = ContentFolder()) {
        game.reset();
        engine::EngineOptions options;
        options.content = content;
        options.saves = folder;
        options.seed = 3;
        options.sound = false;
        game = std::make_unique<drive::Driver>(options);
    }
    std::string Do(const std::string& line) const {
        std::ostringstream out;
        game->Do(line, out);
        return out.str();
    }
    bool Has(const std::string& what) const { return Do("tree").find(what) != std::string::npos; }
};

TEST_F(StartTest, ThreeTapsAndANameLeadIntoTheHallAndLaterOneTap) {
    Open();
    Do("step 8");
    Do("tap Btn_Permissions");
    Do("step 1");
    Do("tap GuestLogin");
    Do("step 3");
    EXPECT_TRUE(Has("Pop_SetName"));
    Do("tap Name");
    Do("type 24");
    Do("tap Confirm");
    Do("step 1");
    EXPECT_TRUE(Has("\"小城24网咖\"")) << "the sign doesn't show the name";
    EXPECT_FALSE(Has("Pop_"));
    const std::string record = Do("record UserDataModel");
    EXPECT_NE(record.find("\"LoginTimes\": 1"), std::string::npos) << record;

    Open();
    Do("step 8");
    Do("tap ClickRange");
    Do("step 3");
    EXPECT_TRUE(Has("\"小城24网咖\""));
    EXPECT_FALSE(Has("Pop_"));
    EXPECT_NE(Do("record UserDataModel").find("\"LoginTimes\": 2"), std::string::npos);
}

TEST_F(StartTest, TheGameBeginsAnewWithoutBeingClosed) {
    Open();
    Do("enter");
    Do("goods goods_gold +77");
    const std::string coins = Do("goods goods_gold");
    Do("restart");
    Do("step 2");
    EXPECT_TRUE(Has("Window_Start"));
    Do("enter");
    EXPECT_FALSE(Has("Window_Start"));
    EXPECT_EQ(Do("goods goods_gold"), coins);
}

TEST_F(StartTest, WithoutTablesItEndsAndSaysWhy) {
    const fs::path content = folder / "content/Linux";
    fs::create_directories(content);
    for (const auto& file : fs::directory_iterator(ContentFolder())) {
        const fs::path name = file.path().filename();
        if (name != "resources.pack" && name != "gamedatas.pack") {
            fs::create_symlink(fs::absolute(file.path()), content / name);
        }
    }
    fs::create_symlink(fs::absolute(ContentFolder()).parent_path() / "font.ttc", folder / "content/font.ttc");
    Open(content);
    try {
        Do("enter");
        ADD_FAILURE() << "the hall opened";
    } catch (const drive::Refusal& refusal) {
        EXPECT_NE(std::string(refusal.what()).find(".pack"), std::string::npos) << refusal.what();
    }
}

} // namespace
} // namespace cafe
