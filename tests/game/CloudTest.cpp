#include "SavedGame.h"

#include "characters/customers/CustomerController.h"
#include "core/GetServerTime.h"
#include "core/KeyValueTools.h"
#include "drive/stage/StageCloud.h"
#include "engine/files/Files.h"
#include "engine/scene/Scene.h"
#include "platform/Settings.h"
#include "platform/cloud/FolderCloud.h"
#include "platform/cloud/ZipHelper.h"
#include "services/cloud/BackupNote.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {
namespace {

// Two phones of one player, each with its own folder, and the cloud between them.
struct CloudTest : SavedGame {
    void TakePhone(const char* name) {
        Close();
        options.saves = phones / name;
        Start();
        Settings::Instance().Set("CloudSave", Format(R"({{"folder": "{}"}})", (phones / "cloud").string()));
        drive::StageCloud::Bring("cloud");
    }
    void OpenCloud() const {
        Do("enter");
        CustomerController::Instance().StartScene(engine::Scene::Get().Root()); // no new guest comes between two taps
        Do("tap Menu");
        Do("step 0.5");
        Do("tap Side/Panel/List/Cloud");
        Do("step 0.5");
    }
    void BackUp() const {
        OpenCloud();
        Do("tap Backup");
        Do("await Tip");
    }
    bool MayBackUp() const { return Has("立即备份"); }
    // From the first frame, with his account.
    void LoginOnTitle() const {
        Do("step 4");
        Do("tap Btn_Permissions");
        PassComic();
        Do("tap WxLogin");
        Do("await Window_Main");
        Do("enter");
    }

    std::filesystem::path phones = TestFolder("phones");
};

TEST_F(CloudTest, AGameGoesOnOnAnotherPhone) {
    TakePhone("old");
    Do("enter");
    Do("clock +1728000"); // this phone is twenty days ahead
    const std::int64_t then = GetServerTime::Now();
    Do("goods goods_gold +7777");
    OpenCloud();
    Do("tap Chat");
    Do("await Pop_BackupCloudData"); // the cloud has nothing of him yet
    const std::int64_t coins = Coins();
    Do("tap Backup");
    Do("await Tip"); // once a day
    EXPECT_FALSE(MayBackUp());

    TakePhone("new");
    LoginOnTitle();
    EXPECT_GE(GetServerTime::Now(), then) << "nobody waits for weeks";
    EXPECT_GE(Coins(), coins);
    EXPECT_LT(Coins(), coins + 1000); // a new player has less, and what he has earned since is little
    Do("goods goods_gold +10000");
    OpenCloud();
    EXPECT_FALSE(MayBackUp()) << "today's copy came along, with its note";
    Do("clock +86400");
    BackUp();
    const std::int64_t later = Coins();
    Close();
    TakePhone("new"); // started again, it keeps its game and asks nobody
    Do("enter");
    EXPECT_GE(Coins(), later);
    EXPECT_GE(GetServerTime::Now(), then);
    Do("clock -1728000"); // somebody has put it right
    TakePhone("new");
    Do("enter");
    EXPECT_LT(GetServerTime::Now(), then) << "its own copy doesn't turn it again";

    TakePhone("third");
    Do("enter"); // as a guest
    OpenCloud();
    Do("tap Chat");
    Do("await Pop_CheckCloudData");
    EXPECT_LT(Coins(), later) << "nothing happens before he has chosen";
    Do("tap Take");
    Do("await Window_Start");
    Do("enter");
    EXPECT_GE(Coins(), later);
    EXPECT_GE(GetServerTime::Now(), then);

    TakePhone("new");
    BackUp(); // at the right time
    TakePhone("fourth");
    LoginOnTitle();
    EXPECT_LT(GetServerTime::Now(), then);
}

// As somebody sets it up who has no service: a folder and a name in the settings, and nothing else on the machine.
TEST_F(CloudTest, AFolderAndANameInTheSettingsAreEnough) {
    const auto take = [&](const char* device) {
        Close();
        options.saves = phones / device;
        Start();
        Settings::Instance().Set("CloudSave", Format(R"({{"folder": "{}", "account": "Anna"}})",
                                                     (phones / "made by the first copy").string()));
    };
    const auto owned = [&] {
        std::string all;
        for (const char* const record : {"HallDecorationUserData", "PcGameUserData", "PcComponentUserData"}) {
            all += Do(Format("record {}", record));
        }
        return Format("{}{} members", all, Count("goods_vip"));
    };
    take("a");
    Do("enter");
    Do("cause furnish_2");
    Do("goods goods_vip +60");
    Do("goods goods_gold +7777");
    OpenCloud();
    Do("tap Local");
    Do("await Pop_BackupCloudData"); // nothing is there yet
    Do("tap Backup");
    Do("await Tip");
    const std::string before = owned();
    const std::int64_t coins = Coins();

    take("b"); // begun as a guest
    Do("enter");
    EXPECT_NE(owned(), before);
    OpenCloud();
    Do("tap Local");
    Do("await Pop_CheckCloudData");
    EXPECT_TRUE(Has("\"60\"") && Has("\"0\"")) << "the members of both";
    Do("tap Take");
    Do("await Window_Start");
    Do("enter");
    EXPECT_EQ(owned(), before);
    EXPECT_GE(Coins(), coins);

    take("c"); // and from the title
    Do("step 4");
    Do("tap Btn_Permissions");
    PassComic();
    Do("tap LocalLogin");
    Do("await Window_Main");
    Do("enter");
    EXPECT_EQ(owned(), before);
    EXPECT_GE(Coins(), coins);
}

// It may be all that is left of that café.
TEST_F(CloudTest, AnotherGamesCopyIsOfferedBeforeABackup) {
    const auto take = [&](const char* device, const char* account) {
        Close();
        options.saves = phones / device;
        Start();
        Settings::Instance().Set(
            "CloudSave", Format(R"({{"folder": "{}", "account": "{}"}})", (phones / "cloud").string(), account));
    };
    struct Case {
        bool isOutOfSight; // the storage, when the new game begins; else somebody else plays there first
        bool isKept;       // the new game
    };
    for (const Case& test : {Case{true, true}, {true, false}, {false, true}, {false, false}}) {
        SCOPED_TRACE(Format("{} {}", test.isOutOfSight, test.isKept));
        Close();
        phones = TestFolder("phones");
        take("old", "Anna");
        Do("enter");
        Do("goods goods_vip +60");
        OpenCloud();
        Do("tap Local");
        Do("await Pop_BackupCloudData");
        Do("tap Backup");
        Do("await Tip");

        if (test.isOutOfSight) {
            std::filesystem::rename(phones / "cloud", phones / "away");
        }
        take("new", test.isOutOfSight ? "Anna" : "Bob");
        Do("step 4");
        Do("tap Btn_Permissions");
        PassComic();
        Do("tap LocalLogin");
        Do("await Window_Main");
        if (test.isOutOfSight) {
            std::filesystem::rename(phones / "away", phones / "cloud");
        } else {
            Do("enter");
            take("new", "Anna");
            Do("enter");
        }
        OpenCloud();
        Do("tap Backup");
        Do("await Pop_CheckCloudData");
        EXPECT_TRUE(Has("\"60\"") && Has("\"0\"")) << "the members of both";
        if (test.isKept) {
            Do("tap Keep");
            Do("await Pop_BackupCloudData");
            Do("tap Backup");
            Do("await Tip");
        } else {
            Do("tap Take");
            Do("await Window_Start");
        }
        Do("enter");
        EXPECT_EQ(Count("goods_vip") >= 60, !test.isKept);
        Do("clock +86400");
        BackUp(); // nobody is asked twice
    }
}

TEST_F(CloudTest, ACopyThatCantBeReadIsFoundOutBeforeTheGameEnds) {
    for (const bool isArchive : {true, false}) { // else one of its records can't be read
        SCOPED_TRACE(isArchive);
        Close();
        phones = TestFolder("phones");
        TakePhone("old");
        Do("enter");
        Do("cause cloud_copy");
        for (const auto& entry : std::filesystem::recursive_directory_iterator(phones / "cloud")) {
            if (entry.is_regular_file() && isArchive) {
                std::filesystem::resize_file(entry.path(), entry.file_size() / 2);
            } else if (entry.is_regular_file()) {
                auto files = ZipHelper::UnZip(entry.path(), [](std::string_view) { return true; }).value();
                files.at("DailyUserData") = "?";
                ZipHelper::Zip(files, entry.path());
            }
        }
        OpenCloud();
        Do("tap Chat");
        Do("await Pop_GetCloudDataFail");
        EXPECT_FALSE(Has("Window_Start"));
        Do("enter");
        OpenCloud();
        Do("tap Backup");
        Do("await Pop_CheckCloudData");
        Do("tap Keep");
        Do("await Pop_BackupCloudData");
        Do("tap Backup");
        Do("await Tip"); // a sound one has taken its place
    }
}

TEST_F(CloudTest, WhoKeepsHisGameIsNotAskedAgain) {
    TakePhone("old");
    Do("enter");
    Do("cause cloud_copy");
    Do("goods goods_gold +5000");
    const std::int64_t coins = Coins();
    OpenCloud();
    Do("tap Chat");
    Do("await Pop_CheckCloudData");
    EXPECT_EQ(BackupNote::OfThisGame().time, GetServerTime::Now()) << "by the same clock as the copy's";
    Do("tap Keep");
    Do("await Pop_BackupCloudData");
    Do("tap Backup");
    Do("await Tip");
    TakePhone("old");
    Do("enter");
    EXPECT_GE(Coins(), coins);
}

TEST_F(CloudTest, ACopyThatDoesNotComeLeavesTheGameAsItWas) {
    for (const bool triesAgain : {false, true}) {
        SCOPED_TRACE(triesAgain);
        Close(); // or it writes there while the folder goes
        phones = TestFolder("phones");
        TakePhone("old");
        Do("enter");
        Do("cause cloud_copy");
        Do("step 1");
        Do("goods goods_gold +50000");
        const std::int64_t coins = Coins();
        OpenCloud();
        Do("tap Chat");
        Do("await Pop_CheckCloudData");
        Do("cause cloud_fails");
        Do("tap Take");
        Do("await Pop_GetCloudDataFail");
        Do(triesAgain ? "tap Again" : "tap Pop_GetCloudDataFail/Panel/Close");
        Do("await Window_Main");
        Do("enter");
        EXPECT_EQ(Coins() < coins, triesAgain);
        EXPECT_EQ(KeyValueTools::GetString("CheckCloudData"), triesAgain ? "1" : "");
    }
}

// The copy on a slow disk hasn't been seen when he closes the game.
TEST_F(CloudTest, ABackupGoesOnWithoutTheGame) {
    static CloudBridge::Answer tell;
    struct SlowCloud final : FolderCloud {
        using FolderCloud::FolderCloud;
        void getData(const std::string&, Answer answer) override { tell = std::move(answer); }
    };
    const auto copy = [this] {
        std::string bytes;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(phones / "cloud")) {
            bytes += entry.is_regular_file() ? engine::ReadFile(entry.path()).value_or("") : "";
        }
        return bytes;
    };
    TakePhone("old");
    OpenCloud();
    Do("tap Chat");
    Do("await Pop_BackupCloudData");
    Do("tap Backup");
    Do("await Tip");
    for (const bool isOwn : {true, false}) {
        SCOPED_TRACE(isOwn);
        if (!isOwn) {
            TakePhone("somebody else's");
            Do("enter");
            Do("cause cloud_copy");
        }
        TakePhone("old");
        const std::string before = copy();
        Do("enter");
        Do("clock +86400");
        Do("goods goods_gold +7777");
        OpenCloud();
        CloudBridge::Use(std::make_unique<SlowCloud>(phones / "cloud"));
        Do("tap Backup");
        Do("step 0.1");
        if (!isOwn) {
            tell("false"); // as it was before the other one came
            Do("await Backup");
            EXPECT_EQ(copy(), before);
            Do("tap Backup");
            Do("step 0.1");
        }
        const std::int64_t coins = Coins();
        Close();
        EXPECT_EQ(copy() != before, isOwn);

        TakePhone("old");
        OpenCloud();
        Do(isOwn ? "await Tip" : "await Backup");
        EXPECT_EQ(MayBackUp(), !isOwn) << "the copy itself tells";
        if (isOwn) {
            TakePhone("new");
            LoginOnTitle();
            EXPECT_GE(Coins(), coins);
        }
    }
}

// He may try again the same day.
TEST_F(CloudTest, ABackupThatEndedWithTheProgramDoesNotCount) {
    static int looks;
    struct SilentCloud final : CloudBridge {
        bool IsThere() const override { return true; }
        void getData(const std::string&, Answer answer) override {
            ++looks;
            answer("false");
        }
        void putData(const std::string&, MayReplace, Answer) override {}
    };
    TakePhone("old");
    OpenCloud();
    Do("tap Chat");
    Do("await Pop_BackupCloudData");
    CloudBridge::Use(std::make_unique<SilentCloud>());
    Do("tap Backup");
    Do("step 1");
    EXPECT_FALSE(MayBackUp());
    EXPECT_NE(Record<UserDataModel>().beginBackupInfo, "");
    TakePhone("old");
    Do("enter");
    CloudBridge::Use(std::make_unique<SilentCloud>());
    // The copy is looked for as long as it may be on its way, and once more.
    for (const auto& [later, expected] : {std::pair(0, 1), {0, 1}, {200, 1}, {0, 0}}) {
        Do(Format("clock +{}", later));
        looks = 0;
        OpenCloud();
        EXPECT_TRUE(MayBackUp());
        EXPECT_EQ(looks, expected);
    }
}

} // namespace
} // namespace cafe
