#include "SavedGame.h"

#include "core/GetServerTime.h"
#include "core/KeyValueTools.h"
#include "drive/stage/StageCloud.h"
#include "platform/Settings.h"
#include "platform/cloud/CloudBridge.h"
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
    Do("clock +31536000"); // this phone is a year ahead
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
    EXPECT_GE(GetServerTime::Now(), then) << "nobody waits for a year";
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
    Do("tap Keep");
    Do("await Pop_BackupCloudData");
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

// He may try again the same day.
TEST_F(CloudTest, ABackupThatEndedWithTheProgramDoesNotCount) {
    struct SilentCloud final : CloudBridge {
        bool IsThere() const override { return true; }
        void putData(const std::string&, Answer) override {}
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
    OpenCloud();
    EXPECT_TRUE(MayBackUp());
}

} // namespace
} // namespace cafe
