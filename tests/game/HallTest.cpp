/*
 * Plays the hall as a visitor would: a guest pays, a machine is bought, the shop is looked
 * through, and all of it has to outlast the end of the game. States are compared by the text of
 * records and of the node tree, and before and after a restart. The last test plays one minute
 * twice and expects the same tree and picture.
 */
#include "HallPlayer.h"

#include "startup/saves/GameDataSaveBufferHelper.h"

#include <fstream>

namespace cafe {
namespace {

using HallTest = HallPlayer;

// Coins aren't counted when they drop, nor at the tap, but once they have flown to the counter.
TEST_F(HallTest, AGuestPlaysAfterATapAndHisCoinsCountWhenTheyLand) {
    const std::int64_t before = Coins();
    EarnSomething();
    EXPECT_EQ(Coins(), before);
    Do("tap Drop_coins");
    EXPECT_EQ(Coins(), before);
    Do("step 1.5");
    EXPECT_GT(Coins(), before);
    // The quotes make it the whole number: 150 wouldn't be found in "1500".
    EXPECT_NE(Do("tree Coins/Number").find('"' + std::to_string(Coins()) + '"'), std::string::npos);
}

TEST_F(HallTest, ASnackMachineIsBoughtStandsInTheHallAndIsThereAfterARestart) {
    const std::int64_t before = Coins();
    Do("tap Shop");
    Do("step 0.5");
    OpenCard("Dec_Snacks_1");
    Do("tap Buy");
    EXPECT_LT(Coins(), before);
    Do("enter");
    Do("step 1");
    const std::string record = Do("record HallDecorationUserData");
    EXPECT_NE(record.find("\"Dec_Snacks_1\""), std::string::npos);
    Open();
    // The whole record is compared, so anything a restart adds, drops or moves shows up.
    EXPECT_EQ(Do("record HallDecorationUserData"), record);
    EXPECT_NE(Do("tree Snacks").find("Dec_Snacks_1"), std::string::npos);
}

TEST_F(HallTest, TheShopShowsWhatHasBecomeAvailableSinceItWasLastOpen) {
    const auto offers = [this] {
        Do("tap Shop");
        Do("step 0.5");
        const std::string page = Do("tree DecorPage");
        Do("tap Close");
        Do("step 0.5");
        return page;
    };
    const std::string before = offers();
    // Two visits with nothing changed give the same text, so a later difference comes from the new
    // members.
    EXPECT_EQ(offers(), before);
    Do("goods goods_vip +2000"); // takes the locks off the prices
    EXPECT_NE(offers(), before);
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
        // Wrapped in a std::string, since two char pointers would be compared by address.
        if (end == std::string("closed")) {
            Open();
        } else if (end == std::string("killed")) {
            GameDataSaveBufferHelper::WriteAll(); // as its thread does within a second
            // Copied while the game still runs, so that what Close writes isn't in it. The copy
            // then takes the folder's place, as if the game had ended at that moment.
            CopyAsAtOneMoment(options.saves, options.saves.string() + "-then");
            Close();
            fs::remove_all(options.saves);
            fs::rename(options.saves.string() + "-then", options.saves);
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
    // Skips the 17 letters of the name and the three characters up to its value.
    const auto clock = std::stoll(player.substr(player.find("InGameSecondOfDay") + 20));
    // 28800 is eight o'clock in seconds, and 65 * 60 adds 3900: the clock must be past 32700, or
    // 9:05. A second played is thus worth at least a minute in the café, and no restart may set it
    // back.
    EXPECT_GT(clock, 28800 + 65 * 60); // since the café opened at eight
}

TEST_F(HallTest, TheSameSeedGivesTheSameMinute) {
    const auto play = [this] {
        Do("step 60");
        // Lies in the saves folder, which is removed below, so the bytes are read before play
        // returns.
        const fs::path picture = options.saves / "hall.png";
        Do("shot " + picture.string());
        std::ifstream file(picture, std::ios::binary);
        return std::pair(Do("tree"), std::string(std::istreambuf_iterator<char>(file), {}));
    };
    const auto first = play();
    Close();
    // The second minute has to begin without saves, as the first did, or it would go on from where
    // that ended.
    fs::remove_all(options.saves);
    Open();
    const auto second = play();
    EXPECT_EQ(first.first, second.first);
    // Compared as a plain truth, so that a failure prints the sentence and not the bytes of two
    // pictures.
    EXPECT_TRUE(first.second == second.second) << "the pictures differ";
}

} // namespace
} // namespace cafe
