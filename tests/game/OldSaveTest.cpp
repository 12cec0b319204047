/*
 * Opens the café from saves that don't fit today's tables and checks that it starts, earns and
 * keeps what it doesn't know. The constructor copies a recorded save into the test's folder, and a
 * test then replaces single records with Write before it calls Enter. To change a record later,
 * the café has to be closed first and entered again, as the first test does. What must survive is
 * saved, and the files are read back after Close.
 */
#include "SavedGame.h"

#include "characters/customers/CustomerUserData.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "engine/files/Files.h"
#include "goods/bag/InBagItemUserData.h"
#include "hall/computers/PcComponentUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/games/PcGameUserData.h"
#include "hall/seats/HallPCController.h"
#include "startup/saves/SLTools.h"
#include "ui/PopManager.h"

namespace cafe {
namespace {

// Saves that were written under other tables than today's.
struct OldSaveTest : SavedGame {
    // "first-save" was played with the first version of the game. Never change it: players have such files.
    OldSaveTest() { std::filesystem::copy(CAFE_FIRST_SAVE, options.saves); }

    // Guests are seated and get their games, and what they pay can be picked up.
    bool Earns() const {
        // Succeeds once four game bubbles have been tapped and there are more coins than at the
        // start, and gives up after 300 steps of a second. Coins left in the hall by the save
        // would count as earned, so the tests empty the scene record beforehand. Pops are closed
        // in each round, as they could lie over what is to be tapped.
        const std::int64_t before = Count("goods_gold");
        int served = 0;
        for (int second = 0; second < 300; ++second) {
            PopManager::Instance().CloseAll();
            Do("step 1");
            served += Tap("PlayGameBubble") ? 1 : 0;
            Tap("Drop_coins");
            if (served >= 4 && Count("goods_gold") > before) {
                return true;
            }
        }
        return false;
    }
    // Gives the content of a saved file as JSON. A file that can't be read counts as empty text,
    // so a search in it finds nothing.
    std::string Saved(const std::string& file) const {
        return SLTools::JsonOf(engine::ReadFile(options.saves / file).value_or(""));
    }
};

TEST_F(OldSaveTest, TheFirstSaveStillOpensAndEarns) {
    ASSERT_EQ(Enter(), "");
    EXPECT_FALSE(SLTools::HasAlert()) << "a record can't be read any more";
    // These values come from the recorded save and hold only for that file.
    EXPECT_EQ(Count("goods_gold"), 67042);
    EXPECT_EQ(Count("goods_vip"), 348);
    EXPECT_EQ(Record<HallDecorationUserData>().GetUsedDecoration(HallDecorateTypeEnum::Counter), "Dec_Counter_2");
    EXPECT_EQ(Record<PcGameUserData>().GetBuyLv("pcgame_1002"), 5);
    // Coins that lay in the hall when the game was saved lie there again.
    EXPECT_TRUE(Has("Drop_coins"));

    Close();
    Write("SerializeSceneObjectUserData", "{}"); // what it earns must be new
    ASSERT_EQ(Enter(), "");
    EXPECT_TRUE(Earns());
}

TEST_F(OldSaveTest, WhatNoTableKnowsIsPassedOverButKept) {
    Write("SerializeSceneObjectUserData", "{}");
    // Each slot has another way out. Counter names a piece that is gone and has no other, so it
    // gets the default. Desk1 turns to the owned Dec_Desk1_2. PC1 names a piece that exists but
    // belongs on the wall, and gets the owned Dec_PC1_1. Plants has nothing to turn to and stays
    // empty.
    Write("HallDecorationUserData", R"({
        "decorationsData": [{"ID": "Gone_Counter"}, {"ID": "Dec_Desk1_2"}, {"ID": "Gone_Desk"}, {"ID": "Dec_PC1_1"},
                            {"ID": "Gone_Plant"}, {"ID": "Dec_Wall_2"}, {"ID": "Dec_PC2_1"}, {"ID": "Gone_Desk2"}],
        "usingDecorations": {"Counter": "Gone_Counter", "Desk1": "Gone_Desk", "PC1": "Dec_Wall_2",
                             "Plants": "Gone_Plant", "Desk2": "Gone_Desk2", "PC2": "Dec_PC2_1"}})");
    // Level 999 is beyond the table and is brought down to the highest level in play, while the
    // file has to keep the 999.
    Write("PcGameUserData", R"({"_GamesInfo": {"Gone_Game": {"ID": "Gone_Game", "CurrentLevel": 3, "IsPurchased": true},
        "pcgame_1001": {"ID": "pcgame_1001", "CurrentLevel": 999, "IsPurchased": true}}})");
    Write("InBagItemUserData", R"({"Items": {"Gone_Item": {"Count": 4}, "goods_gold": {"Count": -7}}})");
    Write("PcComponentUserData", R"({"PCComponents": {"CPU": {"Level": 999}}})");
    Write("CustomerUserData", R"({"Customers": {"Gone_Guest": {"ID": "Gone_Guest", "IsUnlock": true}}})");
    Write("HallSkinUserData", R"({"dataList": [{"ID": "Gone_Skin", "ExpirationTime": "9999999999", "IsOff": 1}]})");
    ASSERT_EQ(Enter(), "");

    const auto& pieces = Record<HallDecorationUserData>();
    EXPECT_EQ(pieces.GetUsedDecoration(HallDecorateTypeEnum::Counter), "Dec_Counter_1") << "the default";
    EXPECT_EQ(pieces.GetUsedDecoration(HallDecorateTypeEnum::Desk1), "Dec_Desk1_2") << "an owned one";
    EXPECT_EQ(pieces.GetUsedDecoration(HallDecorateTypeEnum::PC1), "Dec_PC1_1") << "one that belongs there";
    EXPECT_EQ(pieces.GetUsedDecoration(HallDecorateTypeEnum::Plants), "");
    EXPECT_EQ(Record<PcGameUserData>().GetAllPurchased().size(), 1U);
    EXPECT_EQ(Record<PcGameUserData>().GetBuyLv("pcgame_1001"), PcGameLevels::GetMaxLevel("pcgame_1001"));
    // Asks only that the table knows the level in use, not which one it is.
    const int level = Record<PcComponentUserData>().Find(PCComponentTypeEnum::CPU)->Level;
    EXPECT_NE(PcComponents::Find(PCComponentTypeEnum::CPU, level), nullptr);
    EXPECT_EQ(Record<HallSkinUserData>().GetBuySkin(), nullptr);
    EXPECT_EQ(Count("goods_gold"), 0);
    // Read before Earns plays on for up to five minutes; the searches further down use this copy.
    const std::string log = Do("log");
    EXPECT_NE(log.find("pcgame_1001 was 999"), std::string::npos);
    EXPECT_TRUE(Earns());

    const std::pair<AnyUserData&, const char*> kept[] = {
        {Record<HallDecorationUserData>(), "Gone_Counter"}, {Record<PcGameUserData>(), "Gone_Game"},
        {Record<InBagItemUserData>(), "Gone_Item"},         {Record<CustomerUserData>(), "Gone_Guest"},
        {Record<HallSkinUserData>(), "Gone_Skin"},
    };
    // The files are looked at only after Close, so their names are gathered while the records are
    // still at hand.
    std::vector<std::pair<std::string, std::string>> files;
    for (const auto& [record, id] : kept) {
        EXPECT_NE(log.find(Format("no table knows {}", id)), std::string::npos);
        // Without saving, the text found below could simply be what Write has put there.
        record.SaveData();
        files.emplace_back(record.DefaultFileName(), id);
    }
    Record<PcComponentUserData>().SaveData();
    files.emplace_back("PcComponentUserData", R"("Level": 999)"); // a later table may reach so far again
    files.emplace_back("PcGameUserData", R"("CurrentLevel": 999)");
    Close();
    for (const auto& [file, id] : files) {
        // Write leaves plain JSON, which starts with a brace, and the game's own files don't. A
        // brace here means that the file is still the one from the test.
        EXPECT_FALSE(engine::ReadFile(options.saves / file)->starts_with('{')) << file << " wasn't written";
        EXPECT_NE(Saved(file).find(id), std::string::npos) << file;
    }
}

TEST_F(OldSaveTest, NothingStaysWhereTheHallHasNoFloorOrSeat) {
    // SerializeInfo is JSON inside a JSON string, hence the escaped quotes. The coins have no
    // height at all and the rubbish lies absurdly far down, yet both must turn up in the hall.
    Write("SerializeSceneObjectUserData", R"({"_SerializeSceneObjects": [
        {"Type": "DropAward", "SerializeInfo": "{\"type\": \"Coins\", \"count\": \"5\", \"x\": \"50\"}"},
        {"Type": "Rubbish", "SerializeInfo": "{\"IconName\": \"Rubbish1\", \"PosY\": \"-1e38\"}"}]})");
    Write("HallPCDamagedUserData", R"({"damageStates": [{"desk": 9, "isDamaged": true},
                                                        {"desk": 1, "isDamaged": true}]})");
    ASSERT_EQ(Enter(), "");
    EXPECT_TRUE(Has("Drop_coins"));
    EXPECT_TRUE(Has("Rubbish1"));
    // Only desk 1 counts, as the hall has no desk 9.
    EXPECT_EQ(HallPCController::Instance().GetDamagedCount(), 1);
}

TEST_F(OldSaveTest, ACafeWhoseGamesAreAllGoneGetsTheFirstOneAgain) {
    Write("SerializeSceneObjectUserData", "{}");
    Write("PcGameUserData", R"({"_GamesInfo": {"Gone_Game": {"ID": "Gone_Game", "IsPurchased": true}}})");
    ASSERT_EQ(Enter(), "");
    // The file owns nothing but an unknown game, and without a known one there would be no game
    // bubble for Earns to tap.
    EXPECT_TRUE(Record<PcGameUserData>().IsPurchased("pcgame_1001"));
    EXPECT_TRUE(Earns());
}

} // namespace
} // namespace cafe
