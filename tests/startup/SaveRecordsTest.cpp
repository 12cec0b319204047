/*
 * These tests run the saved records through the game's own data manager: the exact JSON they give,
 * the order in which they load, and what survives a restart. A record is changed through Record,
 * SaveData hands a copy to the save buffer, and WriteAll brings the waiting copies into files.
 * Only then can NextRun or LoadUserData read them back. The last test goes through the whole start
 * of the data hub, from the state in which nothing is known to goods looked up in the packed
 * tables.
 */
#include "../core/CoreWorld.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "core/FileUtil.h"
#include "core/GetServerTime.h"
#include "core/JsonUtil.h"
#include "core/SavedTexts.h"
#include "core/TimeCountdownMgr.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "platform/Reports.h"
#include "startup/GameDataManager.h"
#include "startup/saves/ArchiveKeyUserData.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/SerializeSceneObjectUserData.h"
#include "startup/saves/SettingModel.h"
#include "startup/saves/TempUserData.h"
#include "startup/saves/UserDataModel.h"

#include <nlohmann/json.hpp>

namespace cafe {
namespace {

struct SaveRecordsTest : CoreWorld {
    SaveRecordsTest() {
        SLTools::Init();
        // With an hour between passes the tests don't depend on timed writing; they call WriteAll
        // at the moment when the files must be complete.
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
    }

    template <class T>
    static T& Record() {
        return GameDataManager::Record<T>();
    }
    // The game is closed, then opened again.
    static void NextRun() {
        // The waiting copies must reach the files before the singletons go, because the next run
        // knows only what the files hold.
        GameDataSaveBufferHelper::WriteAll();
        Singletons::DisposeAll();
        SLTools::Init();
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
    }
};

// A scene object whose hash and type are chosen by the test. Its info is JSON text itself, so it
// appears in the file as a string with escaped quotes, not as a nested object.
struct Rubbish final : ISerializeSceneObject {
    Rubbish(std::string hash, std::string type) : hash(std::move(hash)), type(std::move(type)) {}
    std::string Hash() const override { return hash; }
    std::string Type() const override { return type; }
    std::string GenericSerializeInfo() const override { return "{\"x\":1}"; }
    std::string hash, type;
};

// Players' files are written like this, and their next version must read them.
TEST_F(SaveRecordsTest, WhatTheFilesHold) {
    auto& player = Record<UserDataModel>();
    player.Name = "小李";
    player.LastAFKTimeStamp = 1700000000;
    // The values fill the award in the order of its members. 0.5 has an exact binary form, so it
    // is printed as 0.5 without a tail of digits.
    player.HallPlaceAward = {1, 2, 3, 0.5F};
    Record<TempUserData>().Set("watchCommic", "1");
    // A number is kept as text: 12 becomes "12" in the file.
    Record<TempUserData>().Set("LookAdCount", 12);
    // The record stores the opposite of what is passed: a music state of false becomes musicIsMute
    // true.
    Record<SettingModel>().SetMusicState(false);
    Record<ArchiveKeyUserData>().SetKey("a");
    // Adding the same key again changes nothing; the list below holds "a" once.
    Record<ArchiveKeyUserData>().SetKey("a");
    Record<SerializeSceneObjectUserData>().Serialize(Rubbish("7", "Rubbish"));

    // The expected texts fix names, order and types of the members. LoginTimes is 1 although
    // nothing was loaded explicitly, so a fresh record already counts as the first login. The
    // texts of TempUserData come out sorted by key, not in the order in which they were set.
    const std::pair<const char*, const char*> cases[] = {
        {"UserDataModel", R"({"Name":"小李","LastAFKTimeStamp":1700000000,"LoginTimes":1,"InGameSecondOfDay":0,)"
                          R"("beginBackupInfo":"","sucBackupInfo":"",)"
                          R"("VIPPlaceAward":{"lastClaimTimestamp":0,"lastSyncAwardTimestamp":0,"awardCount":0,)"
                          R"("tempAwardCount":0.0},"HallPlaceAward":{"lastClaimTimestamp":1,)"
                          R"("lastSyncAwardTimestamp":2,"awardCount":3,"tempAwardCount":0.5}})"},
        {"TempUserData", R"({"datas":{"LookAdCount":"12","watchCommic":"1"}})"},
        {"SettingModel", R"({"soundIsMute":false,"musicIsMute":true,"shakeIsStop":false})"},
        {"ArchiveKeyUserData", R"({"archiveKey":["a"]})"},
        {"SerializeSceneObjectUserData",
         R"({"_SerializeSceneObjects":[{"Hash":"7","Type":"Rubbish","SerializeInfo":"{\"x\":1}"}]})"},
    };
    for (const auto& [name, json] : cases) {
        const auto written = GameDataManager::RecordJson(name);
        ASSERT_TRUE(written) << name;
        // Parsing and dumping removes differences in white space. It has to be ordered_json,
        // because plain json sorts the members by name and would hide a changed order.
        EXPECT_EQ(nlohmann::ordered_json::parse(*written).dump(), json);
    }
    // An unknown name gives an empty result instead of an empty record.
    EXPECT_FALSE(GameDataManager::RecordJson("Nothing"));
}

TEST_F(SaveRecordsTest, RecordsAreReadInTheOrderOfTheirNames) {
    // None of these files is valid JSON, so each failed read leaves a report with the record's
    // name, and the reports show the order of reading. They are written in an unsorted order, so
    // that it can't pass for the order of names.
    for (const char* name : {"SerializeSceneObjectUserData", "TempUserData", "UserDataModel", "SettingModel"}) {
        FileUtil::WriteFile(name, "broken");
    }
    // Drops the events from before, so that the loop sees only those of this load.
    Reports::TakeWaiting();
    GameDataManager::LoadUserData();
    std::string read;
    for (const std::string& event : Reports::TakeWaiting()) {
        const std::size_t name = event.find("主存档反序列化错误");
        // The record's name follows the marker directly. Events without the marker add nothing.
        read += name == std::string::npos ? "" : event.substr(name + std::string("主存档反序列化错误").size()) + " ";
    }
    EXPECT_EQ(read, "SerializeSceneObjectUserData SettingModel TempUserData UserDataModel ");
}

TEST_F(SaveRecordsTest, ARestartReadsEverythingAgain) {
    GameDataManager::LoadUserData();
    UserDataModel& old = Record<UserDataModel>();
    EXPECT_EQ(&old, &Record<UserDataModel>());
    old.Name = "Li";
    old.SaveData();
    SavedTexts::Instance().Set("Sound", "closed");
    GameDataSaveBufferHelper::WriteAll();
    // This copy is still waiting when the run stops. The name read afterwards is "Li", so StopRun
    // must drop it rather than write it.
    old.Name = "not saved";
    old.SaveData();

    GameDataManager::StopRun();
    GameDataSaveBufferHelper::Start(std::chrono::hours(1));
    // The object of the stopped run can still be used here, but saving it must not bring "not
    // saved" back, neither in this run nor in the next.
    old.SaveData(); // a screen that is just being closed
    // The text was set through SavedTexts and is read from TempUserData, so both share one store.
    EXPECT_EQ(Record<TempUserData>().Get("Sound"), "closed");
    GameDataManager::LoadUserData();
    EXPECT_EQ(Record<UserDataModel>().Name, "Li");
    // The first load counted 1 and this one counts 2. If the copy made by SaveData counted too,
    // the value after NextRun would be 4 instead of 3.
    EXPECT_EQ(Record<UserDataModel>().LoginTimes, 2);
    Record<UserDataModel>().SaveData(); // a copy is no new start
    NextRun();
    EXPECT_EQ(Record<UserDataModel>().Name, "Li");
    EXPECT_EQ(Record<UserDataModel>().LoginTimes, 3);
}

TEST_F(SaveRecordsTest, TextsAsNumbersAndSwitches) {
    struct Case {
        const char* text;
        int number;
        float fraction;
        bool isOn;
    };
    // The whole text must be a number, so "12a" gives the fallback 7 and not 12. As an int, "-1.5"
    // is cut towards zero to -1. For the switch only "False" turns the fallback true into false.
    const Case cases[] = {{"12", 12, 12, true},   {"12a", 7, 7, true},  {"", 7, 7, true},
                          {"False", 7, 7, false}, {"true", 7, 7, true}, {"-1.5", -1, -1.5F, true}};
    auto& texts = Record<TempUserData>();
    for (const Case& each : cases) {
        texts.Set("key", each.text);
        // With a text already stored, these calls read it and use the second argument as a
        // fallback. The row "False" also shows that the fallback isn't written back: SetInt
        // returns 7, yet SetBool still finds "False".
        EXPECT_EQ(texts.SetInt("key", 7), each.number) << each.text;
        EXPECT_EQ(texts.SetFloat("key", 7), each.fraction) << each.text;
        EXPECT_EQ(texts.SetBool("key", true), each.isOn) << each.text;
    }
    EXPECT_EQ(texts.Get("nothing", "0"), "0");
    texts.Set("flag", true);
    // Switches are stored with a capital letter, as "True".
    EXPECT_EQ(texts.Get("flag"), "True");
    EXPECT_TRUE(texts.SetBool("flag"));
}

TEST_F(SaveRecordsTest, SceneObjectsReturnOnce) {
    const std::vector<std::unique_ptr<Rubbish>> none;
    auto& objects = Record<SerializeSceneObjectUserData>();
    objects.Serialize(none);
    // All four share the hash "1" and are still kept apart. Types are compared with their case, so
    // "rubbish" doesn't belong to "Rubbish".
    for (const char* type : {"Rubbish", "Coin", "Rubbish", "rubbish"}) {
        objects.Serialize(Rubbish("1", type));
    }
    EXPECT_EQ(objects.Deserialize("Rubbish").size(), 2U);
    NextRun();
    // Taking objects out must be saved as well, or the two would return after the restart. What is
    // left is "Coin" and "rubbish", and the call without a type takes both.
    EXPECT_EQ(Record<SerializeSceneObjectUserData>().Deserialize("Rubbish").size(), 0U);
    EXPECT_EQ(Record<SerializeSceneObjectUserData>().Deserialize().size(), 2U);
    EXPECT_EQ(Record<SerializeSceneObjectUserData>().Deserialize().size(), 0U);
}

TEST_F(SaveRecordsTest, ThePlayerLeaves) {
    auto& player = Record<UserDataModel>();
    // The time is noted only if it is known and the hall was entered. The case with both comes
    // last, because all cases share one record and its 5000 would stay for those after it.
    for (const auto& [isAgreed, inHall, isNoted] :
         {std::tuple(true, false, false), std::tuple(false, true, false), std::tuple(true, true, true)}) {
        GetServerTime::Instance().Agree(5000);
        GetServerTime::Instance().SetKnown(isAgreed);
        player.hasEnterHall = inHall;
        player.RecordAFKTime();
        EXPECT_EQ(player.LastAFKTimeStamp, isNoted ? 5000 : 0);
    }
}

// The whole way, with the content as it is packed.
TEST_F(SaveRecordsTest, TheHubBegins) {
    ExpectError("id为nothing");
    GetServerTime::Instance().Agree(1700000000);
    EXPECT_FALSE(GameDataManager::HasData());
    EXPECT_FALSE(GameDataManager::HasCheckCloudData());
    EXPECT_EQ(GameDataManager::GoodsID2GoodsType("desk_1"), GoodsTypeEnum::Nil); // nothing is known yet
    EXPECT_TRUE(Logged("初始化尚未完成"));

    Record<TempUserData>().Set("ReplaceShareCount", "5");
    // InitData runs as a routine over several frames, so IsInit is still false right after the
    // start, and true two frames later.
    engine::Routines::Get().Start(GameDataManager::Instance(), GameDataManager::InitData());
    EXPECT_FALSE(GameDataManager::IsInit());
    Frames(2);
    ASSERT_TRUE(GameDataManager::IsInit()) << TakeLog();
    TimeCountdownMgr::Instance().Init();
    Frames(1);
    EXPECT_EQ(Record<TempUserData>().Get("ReplaceShareCount"), "0"); // another day than the last time

    struct Case {
        std::string id;
        GoodsTypeEnum type;
        const char* log;
    };
    // The ids come from the packed tables themselves, so the rows don't depend on particular
    // goods. An empty id gives Nil silently, while an unknown one gives Nil and a message that
    // names it.
    const Case cases[] = {
        {GameDataManager::HallDecoratCfgs().HallDecorates().front().id(), GoodsTypeEnum::halldec, ""},
        {GameDataManager::HallDecoratCfgs().VipDecorates().front().id(), GoodsTypeEnum::halldec, ""},
        {GameDataManager::StaffCfgs().DesList().front().id(), GoodsTypeEnum::hallstaff, ""},
        {GameDataManager::PcGameCfgs().DesList().front().id(), GoodsTypeEnum::pcgame, ""},
        {"goods_gold", GoodsTypeEnum::inBagItem, ""},
        {"", GoodsTypeEnum::Nil, ""},
        {"nothing", GoodsTypeEnum::Nil,
         "[] id为nothing 的类型，查找结果为 Nil，是否未将对应数据加入全局物品清单中？\n"},
    };
    for (const Case& each : cases) {
        // Empties the log first, so that the comparison below sees only what this lookup wrote.
        TakeLog();
        EXPECT_EQ(GameDataManager::GoodsID2GoodsType(each.id), each.type) << each.id;
        EXPECT_EQ(TakeLog(), each.log);
    }
    GameDataManager::SetHasCheckCloudData(false); // it was looked for, that is all that counts
    EXPECT_TRUE(GameDataManager::HasCheckCloudData());
    // The file alone is enough for HasData, even with an empty object in it.
    FileUtil::WriteFile("DailyUserData", "{}");
    EXPECT_TRUE(GameDataManager::HasData());
}

} // namespace
} // namespace cafe
