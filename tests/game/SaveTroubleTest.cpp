/*
 * Starts and closes the whole game on a folder whose files are blocked, broken, locked or missing,
 * and checks what the player is told and what he still owns. Play leaves a closed game with a
 * known number of coins; a test then spoils something and calls Enter, which answers an empty text
 * when the start succeeded and the reason when it didn't. Most changes therefore belong between
 * Close and the next Enter. Files and Says give the two sides to compare, the folder and the
 * screen.
 */
#include "SavedGame.h"

#include "config/LanguageManager.h"
#include "core/KeyValueTools.h"
#include "engine/files/Files.h"
#include "engine/files/FolderLock.h"
#include "startup/saves/GameDataSaveBufferHelper.h"

#include <map>

namespace cafe {
namespace {

namespace fs = std::filesystem;

// What the player sees and keeps when the game's files make trouble.
struct SaveTroubleTest : SavedGame {
    // A closed game with so many coins in all three copies of its bag.
    void Play(std::int64_t coins) {
        // Each run saves twice: WriteAll with one coin too many, then Close with the exact sum.
        // For 700 that is 701 and 700. The extra coin makes the bag change in the second run too,
        // which begins with the right sum already.
        for (int run = 0; run < 2; ++run) {
            ASSERT_EQ(Enter(), "");
            Do(Format("goods goods_gold +{}", coins - Count("goods_gold") + 1));
            GameDataSaveBufferHelper::WriteAll();
            Do("goods goods_gold -1");
        }
        Close();
    }
    std::map<fs::path, std::string> Files() const {
        std::map<fs::path, std::string> files;
        // What can't be read as a file stays in the map with an empty text, so comparing two maps
        // also shows entries that came or went.
        for (const auto& entry : fs::recursive_directory_iterator(options.saves)) {
            files[entry.path()] = engine::ReadFile(entry.path()).value_or("");
        }
        return files;
    }
    bool Says(std::string_view textId) const {
        // A text that equals its id has no translation, and then the answer is no. Of a longer
        // message the first line is enough.
        const std::string text = ExtendMethods::ToLanguage(textId);
        return text != textId && Has(text.substr(0, text.find('\n')));
    }

    // The first is the one the game reads when all is well, the others step in when it is damaged.
    static constexpr const char* kBags[] = {"InBagItemUserData", "Backup/InBagItemUserData",
                                            "Backup/BackupC/InBagItemUserData"};
};

TEST_F(SaveTroubleTest, AFileThatCantBeOpenedStopsTheStartAndLosesNothing) {
    ExpectError("The game can't start");
    Play(191'245);
    for (const std::string name : {"InBagItemUserData", "TempUserData"}) { // the title reads the second one
        SCOPED_TRACE(name);
        const fs::path aside = TestFolder("aside") / name;
        fs::rename(options.saves / name, aside);
        fs::create_symlink(name, options.saves / name); // a link to itself, which even root can't open
        EXPECT_NE(Enter().find((options.saves / name).string()), std::string::npos);
        Close();
        // Had the game put a fresh file in the place of the one it couldn't open, this would no
        // longer be a link, and the player's record would be lost in earnest.
        ASSERT_TRUE(fs::is_symlink(options.saves / name));

        fs::rename(aside, options.saves / name);
        ASSERT_EQ(Enter(), "");
        EXPECT_EQ(Count("goods_gold"), 191'245);
        Close();
    }
}

TEST_F(SaveTroubleTest, ASecondGameOnTheFolderSaysSoAndTouchesNothing) {
    ExpectError("The game can't start");
    Play(700);
    Write("preferences.json", R"({"Language": "English"})");
    // Taken after the preferences are written, so that the test's own change isn't mistaken for
    // one of the refused game.
    const auto before = Files();
    {
        // Plays the part of the first game. It has to be gone before the last Enter, hence the
        // block around it.
        const engine::FolderLock firstGame(options.saves);
        EXPECT_EQ(Enter(), "The game is already running. Close the other window first.");
        Start(MultiLanguageType::German);
        EXPECT_NE(GameManager::StartError().find("Spiel"), std::string::npos) << GameManager::StartError();
        Close();
    }
    EXPECT_EQ(Files(), before);
    EXPECT_EQ(Enter(), "");
}

TEST_F(SaveTroubleTest, TheNextGameMayBeginBeforeTheProgramHasEnded) {
    Close();
    auto program = std::make_unique<engine::Engine>(options);
    {
        // The block ends the game while its engine lives on, which is the moment that counts here:
        // by then the preferences must be on the disk and the folder free.
        const Game game;
        program->Run(1);
        KeyValueTools::SetString("late", "yes");
    }
    // The lock is a temporary and gone at the end of the statement, so it doesn't hold the folder
    // itself.
    EXPECT_FALSE(engine::FolderLock(options.saves).IsRefused());
    EXPECT_NE(engine::ReadFile(options.saves / "preferences.json").value_or("").find("late"), std::string::npos);
    Write("preferences.json", "{}"); // the next game's
    // If the engine wrote its preferences once more while it is destroyed, "late" would replace
    // what the next game has stored.
    program.reset();
    EXPECT_EQ(engine::ReadFile(options.saves / "preferences.json"), "{}");
}

TEST_F(SaveTroubleTest, ARecordLostWithAllItsCopiesIsToldOnceInTheOpenHall) {
    Play(700);
    // Spoils the first copy alone. The bag then comes from the next one, which holds the 701 that
    // Play wrote before it took one coin back. As a copy was found, the player is told nothing.
    Write(kBags[0], R"({"Capacity": 2147483647})");
    ASSERT_EQ(Enter(), "");
    Do("step 1.2");
    EXPECT_EQ(Count("goods_gold"), 701) << "the state before the last";
    EXPECT_FALSE(Says("UI_Save_RecordLost"));

    Do("goods goods_vip +25");
    Do("step 0.1");
    Close();
    for (const char* const copy : kBags) {
        Write(copy, "broken");
    }
    ASSERT_EQ(Enter(), "");
    Do("step 1.2");
    EXPECT_TRUE(Says("UI_Save_RecordLost"));
    // All copies of the bag are broken, yet the members are back, so their number has to be kept
    // in another place as well.
    EXPECT_EQ(Count("goods_vip"), 25);
    for (int second = 0; second < 10; ++second) {
        Do("step 1");
        // In the first four seconds the message may be there or not, from the fifth on it must be
        // gone.
        EXPECT_TRUE(second < 4 || !Says("UI_Save_RecordLost"));
    }
}

TEST_F(SaveTroubleTest, AFullDiskIsToldEachMinuteAndAtTheEndAndCostsNothingWhenThereIsRoomAgain) {
    ASSERT_EQ(Enter(), "");
    Do("step 1");
    ASSERT_TRUE(GameDataSaveBufferHelper::WriteAll());
    // A folder stands where the bag's new file would go, and it isn't empty, so it can't simply be
    // replaced or removed like a file. This makes writing fail without filling a disk.
    fs::create_directories(options.saves / "InBagItemUserData.new/in the way");
    Do("goods goods_gold +100");
    const std::int64_t coins = Count("goods_gold");
    int told = 0;
    for (int second = 0; second < 130; ++second) {
        EXPECT_FALSE(GameDataSaveBufferHelper::WriteAll());
        const bool wasThere = Says("UI_Save_KeepsFailing");
        Do("step 1");
        // Counts the moments when the message appears and not the seconds it stays. In 130
        // seconds, told at once and again after each minute, that makes 3.
        told += !wasThere && Says("UI_Save_KeepsFailing") ? 1 : 0;
    }
    EXPECT_EQ(told, 3);

    Do("restart"); // reads the records again
    Do("step 2");
    Do("enter");
    EXPECT_EQ(Count("goods_gold"), coins);
    const std::string warning = ExtendMethods::ToLanguage("UI_Save_KeepsFailing");
    // Takes away what was logged so far, so that the warning found below comes from Close.
    TakeLog();
    Close();
    EXPECT_TRUE(Logged(warning));
    fs::remove_all(options.saves / "InBagItemUserData.new");
    ASSERT_EQ(Enter(), "");
    EXPECT_EQ(Count("goods_gold"), coins);
}

// The preferences were written, the records were not: the card lies in the hall again.
TEST_F(SaveTroubleTest, AKillDoesntCountAMemberTwice) {
    ASSERT_EQ(Enter(), "");
    Do("goods goods_vip +5");
    Close();
    // The bag was saved with 5 members, the preferences claim 6. The record has to win, or the
    // member who comes again would be counted twice.
    Write("preferences.json", R"({"goods_vip": "6"})");
    ASSERT_EQ(Enter(), "");
    EXPECT_EQ(Count("goods_vip"), 5);
}

TEST_F(SaveTroubleTest, AVitalBundleThatIsMissingOrDamagedStopsTheStartWithItsName) {
    ExpectError(".pack");
    const struct {
        std::string bundle;
        bool isMissing;
    } cases[] = {{"firstscene", true}, {"global", true},     {"resources", true}, {"mainview", true},
                 {"hall", true},       {"gamedatas", false}, {"ui", false},       {"people", false}};
    // Has to be absolute, because the links made below lie in another folder and would otherwise
    // point nowhere.
    const fs::path sound = fs::absolute(options.content);
    for (const auto& [bundle, isMissing] : cases) {
        SCOPED_TRACE(bundle);
        // Closes the game of the previous case and gives this one an empty folder of saves.
        NewDevice();
        const fs::path copy = TestFolder("content");
        options.content = copy / sound.filename();
        fs::create_directory(options.content);
        // Keeps the font beside the content folder, as it lies next to the original.
        fs::create_symlink(sound.parent_path() / "font.ttc", copy / "font.ttc");
        for (const auto& each : fs::directory_iterator(sound)) {
            fs::create_symlink(each.path(), options.content / each.path().filename());
        }
        const fs::path file = options.content / (bundle + ".pack");
        std::string bytes = *engine::ReadFile(file);
        // This removes the link and leaves the sound bundle alone. The order is vital: writing
        // without removing first would go through the link and damage the original.
        fs::remove(file);
        if (!isMissing) {
            // Flips a single bit and keeps the length, so the damage shows in the content alone.
            bytes[bytes.size() - 100] ^= 4;
            std::ofstream(file, std::ios::binary) << bytes;
        }
        const std::string why = Enter();
        EXPECT_NE(why.find(" " + bundle + ".pack "), std::string::npos) << why;
        EXPECT_TRUE(engine::Engine::Get().IsQuitting());
    }
}

} // namespace
} // namespace cafe
