/*
 * Plays the start as a person would, through text commands given to Do: steps in seconds, taps,
 * typing and waiting for something to appear. Has then looks for text in what is on show. Start
 * begins the game again with the saved data kept, so a test can compare a first visit with a later
 * one. The last tests listen for warnings and take files away to see how the start ends.
 */
#include "../GameWorld.h"

#include "engine/base/LogListener.h"
#include "engine/input/Input.h"

namespace cafe {
namespace {

namespace fs = std::filesystem;

// From the first frame into the hall, with the taps of a person.
using StartTest = GameWorld;

TEST_F(StartTest, AFewTapsAndANameLeadIntoTheHallAndLaterOneTap) {
    Do("step 8");
    Do("tap Btn_Permissions");
    PassComic();
    Do("tap GuestLogin");
    Do("step 3");
    EXPECT_TRUE(Has("Pop_SetName"));
    Do("type 24"); // in place of the name that was suggested
    // The sign is the typed text followed by 网咖, so "24" must read "24网咖" in the pop already, and
    // again in the hall after Confirm.
    EXPECT_TRUE(Has("\"24网咖\"")) << "he doesn't see how his sign will read";
    Do("tap Confirm");
    Do("step 1");
    EXPECT_TRUE(Has("\"24网咖\"")) << "the sign doesn't show the name";
    EXPECT_FALSE(Has("Pop_"));
    const std::string record = Do("record UserDataModel");
    EXPECT_NE(record.find("\"LoginTimes\": 1"), std::string::npos) << record;

    // The same player comes back: no agreement, comic or name this time, and LoginTimes goes from
    // 1 to 2.
    Start();
    Do("step 8");
    Do("tap ClickRange");
    Do("step 3");
    EXPECT_TRUE(Has("\"24网咖\""));
    EXPECT_FALSE(Has("Pop_"));
    EXPECT_NE(Do("record UserDataModel").find("\"LoginTimes\": 2"), std::string::npos);
}

TEST_F(StartTest, TheNameIsGivenWithTheKeyboardAlone) {
    Do("step 8");
    Do("tap Btn_Permissions");
    PassComic();
    engine::Input::Get().PutEnter();
    Do("await Pop_SetName");
    // Erases what stands in the field first, because a suggested name or a refused one would
    // otherwise stay in front of the new text.
    const auto submit = [this](const std::string& typed) {
        engine::Input::Get().PutErase();
        Do("type " + typed);
        engine::Input::Get().PutEnter();
        Do("step 1");
    };
    // A lone "!" is refused and the pop stays open, while a single Chinese character is enough for
    // a name.
    submit("!");
    EXPECT_TRUE(Has("Pop_SetName"));
    submit("店");
    EXPECT_FALSE(Has("Pop_SetName"));
    EXPECT_TRUE(Has("\"店网咖\""));
}

TEST_F(StartTest, ALanguageIsSpokenFromTheConsentOnAndRemembered) {
    Start(MultiLanguageType::French);
    Do("await Pop_PermissionsRequest");
    EXPECT_TRUE(Has("\"Bienvenue"));
    Do("enter");
    Do("restart");
    Do("await \"Touche pour commencer\"");
    // Without a language the start must use the one kept from before, French. A language that is
    // given, as Chinese below, wins over the kept one.
    Start();
    Do("await \"Touche pour commencer\"");
    Start(MultiLanguageType::Chinese);
    Do("await \"点击屏幕开始\"");
}

TEST_F(StartTest, WhoComesBackWaitsOnlyForLogoFlashAndLine) {
    Do("enter");
    Start();
    // The three waits make 6.1 s, which leaves 0.05 s, or three frames at 60 a second, for the
    // changes between them.
    Do("step 6.15"); // 3.2 s, 1.5 s and 1.4 s, and the frames between them
    Do("tap ClickRange");
    Do("step 3");
    EXPECT_FALSE(Has("Window_Start"));
}

TEST_F(StartTest, TheGameBeginsAnewWithoutBeingClosed) {
    Do("enter");
    Do("goods goods_gold +77");
    // Compared as text after the restart. The test gives no order to save, so the restart itself
    // has to keep the coins.
    const std::string coins = Do("goods goods_gold");
    Do("restart");
    Do("step 2");
    EXPECT_TRUE(Has("Window_Start"));
    Do("enter");
    EXPECT_FALSE(Has("Window_Start"));
    EXPECT_EQ(Do("goods goods_gold"), coins);
}

// What is left out on purpose is nothing to warn of.
TEST_F(StartTest, ANormalStartWarnsOfNothing) {
    std::string warnings;
    const engine::log::Listener listener([&](const engine::log::Line& line) {
        warnings += line.level == engine::log::Level::Info ? "" : line.text + "\n";
    });
    // The first round is that of a new player, the second that of one who comes back, so both ways
    // through the start are listened to.
    for (int run = 0; run < 2; ++run) {
        Start();
        Do("enter");
        Do("step 5");
    }
    // Closed while the listener still lives, so a warning on the way out counts as well.
    Close();
    EXPECT_EQ(warnings, "");
}

TEST_F(StartTest, WithoutTablesItEndsAndSaysWhy) {
    const fs::path content = TestFolder("content") / "Linux";
    fs::create_directories(content);
    for (const auto& file : fs::directory_iterator(ContentFolder())) {
        const fs::path name = file.path().filename();
        if (name != "resources.pack" && name != "gamedatas.pack") {
            // The target is made absolute because a relative link would be resolved from the
            // folder that holds the link.
            fs::create_symlink(fs::absolute(file.path()), content / name);
        }
    }
    fs::create_symlink(fs::absolute(ContentFolder()).parent_path() / "font.ttc", content.parent_path() / "font.ttc");
    options.content = content;
    const std::string why = Enter();
    EXPECT_NE(why.find(".pack"), std::string::npos) << why;
    EXPECT_NE(TakeErrors().find("The game can't start"), std::string::npos);
}

} // namespace
} // namespace cafe
