/*
 * Packs the game's records into an archive, restores it over another game and checks what moves,
 * what stays and what is put aside. Pack writes to putCloudDataPath and Restore reads from
 * Fetched; the tests copy or build the file there in place of the cloud. The replaced game goes
 * into backOld, where OldGames finds it. A restore that fails must leave the files, the backups
 * and the records in memory as they were.
 */
#include "../core/CoreWorld.h"
#include "core/FileUtil.h"
#include "core/KeyValueTools.h"
#include "platform/cloud/ZipHelper.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/TempUserData.h"
#include "startup/saves/UserDataModel.h"
#include "startup/saves/ZipUserData.h"

namespace cafe {
namespace {

namespace fs = std::filesystem;
using Files = ZipHelper::Files;

struct SaveArchiveTest : CoreWorld {
    SaveArchiveTest() {
        SLTools::Init();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
    }

    bool Wait(void (*run)(Callback<bool>)) {
        std::optional<bool> answer;
        // The answer may come during the call or some frames later. The captured local stays alive
        // for both, because the loop doesn't end before it.
        run([&](bool isGood) { answer = isGood; });
        while (!answer) {
            Frames(1);
        }
        return *answer;
    }
    bool Pack() { return Wait(&ZipUserData::ZipCloudData); }
    bool Restore() { return Wait(&ZipUserData::UnZipCloudData); }

    static void Save(const std::string& name, const std::string& flag) {
        GameDataManager::Record<UserDataModel>().Name = name;
        GameDataManager::Record<UserDataModel>().SaveData();
        GameDataManager::Record<TempUserData>().Set("flag", flag);
        GameDataManager::Record<DailyUserData>().SaveData();
    }
    static fs::path Fetched() { return ZipUserData::getCloudDataPath() / ZipUserData::getCloudDataSaveFileName; }
    static std::string Packed() {
        std::string names;
        const auto files = ZipHelper::UnZip(ZipUserData::putCloudDataPath(), [](std::string_view) { return true; });
        for (const auto& [name, content] : files.value_or(Files())) {
            names += name + " ";
        }
        return names;
    }
    static Files OldGames() {
        Files files;
        for (const auto& entry : fs::recursive_directory_iterator(FileUtil::Persistent("backOld"))) {
            if (entry.is_regular_file()) {
                // Contents are appended, so a file kept in two backups would show its text twice.
                files[entry.path().filename()] += FileUtil::ReadFileByPath(entry.path());
            }
        }
        return files;
    }
};

TEST_F(SaveArchiveTest, AGameMovesToAnotherDevice) {
    Save("Li", "1"); // still in the queue when it is packed
    KeyValueTools::SetString("secret", "stays here");
    FileUtil::WriteFile("UserDataModel.new", "half of a file");
    FileUtil::WriteFile("GardenUserData", R"({"Trees": 7})"); // a later version's
    for (const char* const name : {"ComingGame", "device", "feedback.txt"}) {
        FileUtil::WriteFile(name, "{}"); // this device's
    }
    ASSERT_TRUE(Pack());
    const std::string packed = Packed();
    // Left out are the preferences, the unfinished .new file and this device's own files, while a
    // record that this version doesn't know goes along.
    EXPECT_EQ(packed, "DailyUserData GardenUserData TempUserData UserDataModel ");
    FileUtil::CopyFile(ZipUserData::putCloudDataPath(), Fetched(), true);

    Save("Wang", "2");
    GameDataSaveBufferHelper::WriteAll();
    Save("Wang", "3"); // in the queue when the other game comes
    FileUtil::WriteFile("SettingModel", "only here");
    FileUtil::DeleteFile("GardenUserData");
    FileUtil::WriteFile("PoolUserData", "{}");
    FileUtil::WriteFile("device", "another one");
    FileUtil::WriteFile("Backup/UserDataModel", "Wang's");
    ASSERT_TRUE(Restore());

    // Writes whatever is still queued: had the restore left Wang's 3 there, it would now replace
    // Li's game.
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_EQ(GameDataManager::Record<TempUserData>().Get("flag"), "1");
    EXPECT_EQ(GameDataManager::Record<UserDataModel>().Name, "Li");
    EXPECT_EQ(FileUtil::ReadFile("SettingModel"), "");
    EXPECT_EQ(FileUtil::ReadFile("Backup/UserDataModel"), "");
    EXPECT_EQ(KeyValueTools::GetString("secret"), "stays here");
    EXPECT_EQ(OldGames().at("SettingModel"), "only here");
    // The three saved records, SettingModel and PoolUserData.
    EXPECT_EQ(OldGames().size(), 5U);

    EXPECT_EQ(SLTools::JsonOf(FileUtil::ReadFile("GardenUserData")), R"({"Trees": 7})");
    EXPECT_EQ(FileUtil::ReadFile("PoolUserData"), "");
    EXPECT_EQ(OldGames().at("PoolUserData"), "{}");
    EXPECT_EQ(FileUtil::ReadFile("device"), "another one");
    ASSERT_TRUE(Pack()); // and on to the next one
    EXPECT_EQ(Packed(), packed);

    GameDataManager::Record<TempUserData>().Set("flag", "4"); // and the new game is kept
    GameDataSaveBufferHelper::WriteAll();
    EXPECT_NE(FileUtil::ReadFile("TempUserData"), "");
    ASSERT_TRUE(Restore()); // again, in the same second
    // The second backup must not overwrite the first. SettingModel was already gone when the
    // second was made, so its text is found once.
    EXPECT_EQ(OldGames().at("SettingModel"), "only here");
}

TEST_F(SaveArchiveTest, ABadArchiveChangesNothing) {
    struct Case {
        const char* what;
        std::function<void()> prepare, repair;
    };
    const auto zip = [](const Files& files) { return [=] { ASSERT_TRUE(ZipHelper::Zip(files, Fetched())); }; };
    // Each case spoils the archive or the disk, and a repair that isn't empty removes what would
    // block the following steps. The 65 MiB of spaces pack into a small archive, so the unpacked
    // size needs a limit of its own. UserDataModel alone is not accepted as a game either.
    const Case cases[] = {
        {"none", [] { fs::remove(Fetched()); }, [] {}},
        {"no archive", [] { FileUtil::WriteFileByPath(Fetched(), "PK"); }, [] {}},
        {"nothing that we know",
         zip({{"../UserDataModel", "x"}, {"/tmp/UserDataModel", "x"}, {"a/UserDataModel", "x"}, {"x.zip", "x"}}),
         [] {}},
        {"damaged",
         [&] {
             zip({{"UserDataModel", "yz" + std::string(100, 'x')}})();
             std::string bytes = FileUtil::ReadFileByPath(Fetched());
             // A ZIP entry begins with a header of 30 bytes and the name, here 13, so without an
             // extra field the data starts at 43 and this is its third byte.
             bytes[45] ^= 1;
             FileUtil::WriteFileByPath(Fetched(), bytes);
         },
         [] {}},
        {"more than any game", zip({{"UserDataModel", std::string(65 << 20, ' ')}}), [] {}},
        {"a single record", zip({{"UserDataModel", "{}"}}), [] {}},
        {"a damaged record that we don't know",
         [&] {
             zip({{"GardenUserData", "yz" + std::string(100, 'x')},
                  {"UserDataModel", "{}"},
                  {"DailyUserData", "{}"}})();
             std::string bytes = FileUtil::ReadFileByPath(Fetched());
             // The third data byte again, after a name of 14 characters. A damaged record spoils
             // the whole archive, even one that this version can't interpret.
             bytes[bytes.find("GardenUserData") + 16] ^= 1;
             FileUtil::WriteFileByPath(Fetched(), bytes);
         },
         [] {}},
        {"a record that can't be read", zip({{"UserDataModel", "{}"}, {"DailyUserData", "{}"}, {"TempUserData", "x"}}),
         [] {}},
        {"another record's text", zip({{"UserDataModel", R"({"datas": {}})"}, {"DailyUserData", "{}"}}), [] {}},
        {"no room for the new game",
         [&] {
             zip({{"UserDataModel", "{}"}, {"DailyUserData", "{}"}})();
             // On Linux a write to /dev/full fails for lack of space, and the link leads a file of
             // that name there.
             fs::create_symlink("/dev/full", FileUtil::Persistent("Unfinished.new"));
         },
         [] {}},
        {"a larger archive than was ever sent",
         [&] { FileUtil::WriteFileByPath(Fetched(), std::string(ZipUserData::kLargestArchive + 1, 'P')); }, [] {}},
        {"no place for the old game",
         [&] {
             zip({{"UserDataModel", "{}"}, {"DailyUserData", "{}"}})();
             // A plain file in place of the folder keeps the old game from being put aside, so the
             // restore must stop before it replaces anything.
             fs::remove_all(FileUtil::Persistent("backOld"));
             FileUtil::WriteFile("backOld", "");
         },
         [] { FileUtil::DeleteFile("backOld"); }},
    };
    Save("Li", "1");
    GameDataSaveBufferHelper::WriteAll();
    const std::string before = FileUtil::ReadFile("UserDataModel");
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        // A successful restore removes the backups, so this copy shows that a failed one has left
        // them alone.
        FileUtil::WriteFile("Backup/BackupC/UserDataModel", "a copy");
        each.prepare();
        EXPECT_FALSE(Restore());
        each.repair();
        EXPECT_EQ(FileUtil::ReadFile("UserDataModel"), before);
        EXPECT_NE(FileUtil::ReadFile("TempUserData"), "");
        EXPECT_EQ(FileUtil::ReadFile("Backup/BackupC/UserDataModel"), "a copy");
        EXPECT_EQ(GameDataManager::Record<UserDataModel>().Name, "Li");
    }
}

// The cloud takes 1000 KB.
TEST_F(SaveArchiveTest, AGameThatIsTooLargeStaysHere) {
    std::string noise;
    for (std::uint32_t i = 0, random = 1; i < ZipUserData::kLargestArchive + 1000; ++i) {
        // The high byte of a pseudo-random sequence hardly compresses, so the archive gets about
        // as large as the text. The unsigned product wraps at 32 bits, which is well defined and
        // keeps the noise the same in each run.
        random = random * 1664525 + 1013904223;
        noise += static_cast<char>(random >> 24);
    }
    FileUtil::WriteFile("UserDataModel", noise);
    EXPECT_FALSE(Pack());
    // Now 1000 bytes below the limit, which leaves room for what the ZIP format adds.
    FileUtil::WriteFile("UserDataModel", std::string_view(noise).substr(2000));
    EXPECT_TRUE(Pack());
}

} // namespace
} // namespace cafe
