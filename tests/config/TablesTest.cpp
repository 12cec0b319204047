/*
 * Checks the config tables from the file to the lookup: names and numbers of the schema, which
 * form of a file is read, repeated ids, joined tables, branch tables and the settings that the
 * game can't do without. The tests on files write their tables first, call Open, and only then run
 * Init on single tables or GameDataManager::LoadConfig on all of them. TakeLog is called in
 * between to drop earlier messages, so that a check sees just those of the step before it.
 */
#include "ConfigWorld.h"
#include "config/SettingsCheck.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/ShopManagerCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/SubbranchSettingsCfgs.h"
#include "config/tables/VipRoomDecCfgs.h"
#include "core/SecretHelper.h"
#include "cvgame/ProtoBufConfigData.pb.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

class TablesTest : public ConfigWorld {};

// Builds a staff table in the given order and keeps repeated ids, which the test on doubles needs.
PB_StaffCfgs Staff(std::initializer_list<std::pair<const char*, const char*>> rows) {
    PB_StaffCfgs table;
    for (const auto& [id, name] : rows) {
        StaffCfg& staff = *table.add_staffcfgs();
        staff.set_id(id);
        staff.set_nameid(name);
    }
    return table;
}

// Saved games, other tools and older JSON tables rely on these numbers and names.
TEST(SchemaTest, MessagesAndJsonNames) {
    // Any message leads to the descriptor of its whole file, where message_type counts the
    // messages from 0 in the order of their declaration. A message put in between others would
    // therefore shift the indexes below.
    const auto& file = *PB_GameSettings::descriptor()->file();
    EXPECT_EQ(file.message_type_count(), 82);
    EXPECT_EQ(file.name(), "cvgame/ProtoBufConfigData.proto");
    // Index of the message, its name, then number, schema name and JSON name of a field. The JSON
    // name can't be guessed from the schema name by one simple rule: VIPguestComeTime becomes
    // viPguestComeTime, ChatIDs_BarCounterWait becomes chatIDsBarCounterWait.
    const std::tuple<int, const char*, int, const char*, const char*> cases[] = {
        {0, "Multi_Language_Text", 1, "ID", "id"},
        {1, "PB_OtherLanguages", 1, "otherLanguages", "otherLanguages"},
        {10, "CustomerCfg", 13, "ChatIDs_BarCounterWait", "chatIDsBarCounterWait"},
        {17, "PB_ESportsAreaCfgs", 1, "eSportsAreaCfgs", "eSportsAreaCfgs"},
        {28, "GameSetting", 2, "ACusAutoEnterLimit", "aCusAutoEnterLimit"},
        {28, "GameSetting", 74, "VIPguestComeTime", "viPguestComeTime"},
        {28, "GameSetting", 83, "UnlockBranchCondition", "unlockBranchCondition"},
        {30, "HallDecorateCfg", 2, "NameID", "nameID"},
        {30, "HallDecorateCfg", 16, "VIPCoinLimit", "vipCoinLimit"},
        {33, "StaffCfg_StaffLV", 12, "SkillValue2_Description", "skillValue2Description"},
        {71, "NewMOBAGameSetting", 1, "MOBATextBorad_Turn1_Red", "mobaTextBoradTurn1Red"},
        {71, "NewMOBAGameSetting", 12, "QTEUltParams", "qteUltParams"},
        {81, "PB_NewMOBASeasonBonusCfgs", 1, "newMOBASeasonBonusCfgs", "newMOBASeasonBonusCfgs"},
    };
    for (const auto& [index, message, number, field, json] : cases) {
        SCOPED_TRACE(field);
        EXPECT_EQ(file.message_type(index)->name(), message);
        // field() counts declarations from 0, not field numbers. Number 74 is looked for at
        // field(73), so this also fails when a field is declared out of its place.
        EXPECT_EQ(file.message_type(index)->field(number - 1)->number(), number);
        EXPECT_EQ(file.message_type(index)->field(number - 1)->name(), field);
        EXPECT_EQ(file.message_type(index)->field(number - 1)->json_name(), json);
    }
}

TEST_F(TablesTest, AFileIsReadInTheFirstFormThatWorks) {
    ExpectError("读取到了空的表");
    ExpectError("字典尚未初始化");
    const std::string wire = Staff({{"cook", "Wire"}}).SerializeAsString();
    struct Case {
        const char* what;
        // No value means that the file isn't written at all; an empty string means a file without
        // content, which is a valid table with no records.
        std::optional<std::string> wire, json;
        const char* name; // of the cook; null: the table knows nobody
        // A part that the log has to contain; an empty string demands that nothing is logged.
        const char* log;
    };
    // The wire form wins when both are there. If it is missing or can't be read, as with "broken",
    // the JSON is tried, with either JSON names or schema names. One unknown member in the JSON
    // costs the whole table, the cook included, and the log names that member.
    const Case cases[] = {
        {"wire first", wire, R"({"staffCfgs": [{"id": "cook", "nameID": "Json"}]})", "Wire", ""},
        {"JSON names", {}, R"({"staffCfgs": [{"id": "cook", "nameID": "Json"}]})", "Json", "==StaffCfgs:"},
        {"schema names", "broken", R"({"staffCfgs": [{"ID": "cook", "NameID": "Json"}]})", "Json", "==StaffCfgs:"},
        {"an unknown member spoils all", {}, R"({"staffCfgs": [{"id": "cook", "NAME": ""}]})", nullptr, "NAME"},
        {"nothing there", {}, {}, nullptr, "读取到了空的表,type=StaffCfg"},
        {"empty is no mistake", "", {}, nullptr, ""},
        {"other fields are dropped", wire + std::string("\x12\x01x", 3), {}, "Wire", ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        // Without this, a file of the case before could answer for one that the next case leaves
        // out.
        ClearTables();
        if (c.wire) {
            Resource("StaffCfgs", *c.wire);
        }
        if (c.json) {
            Json("StaffCfgs", *c.json);
        }
        Open();
        // Opening may log something of its own, which must not count for the table.
        TakeLog();
        StaffCfgs table;
        table.Init();
        const std::string log = TakeLog();
        EXPECT_TRUE(*c.log == '\0' ? log.empty() : log.find(c.log) != std::string::npos) << log;

        const StaffCfg* cook = table.FindConfig("cook");
        // Compares only whether a cook was found and whether one is expected. It ends the test on
        // a mismatch, so c.name isn't null where it is compared below.
        ASSERT_EQ(cook != nullptr, c.name != nullptr);
        if (cook != nullptr) {
            EXPECT_EQ(cook->nameid(), c.name);
        }
    }
}

TEST_F(TablesTest, ATableThatIsntThereAnswersNeutrally) {
    ExpectError("读取到了空的表");
    ExpectError("字典尚未初始化");
    Open();
    StaffCfgs table;
    table.Init();
    // Drops the message about the empty table, so that the next check sees the one from the lookup
    // alone.
    TakeLog();
    EXPECT_EQ(table.FindConfig("cook"), nullptr);
    EXPECT_EQ(TakeLog(), "[配置文件] StaffCfgs 配置的字典尚未初始化，无法查找\n");
    // Callers can loop over a table that isn't there without asking first.
    EXPECT_TRUE(table.DesList().empty());
    EXPECT_TRUE(table.GetListCopy().empty());
}

TEST_F(TablesTest, TheFirstRecordOfAnIdWins) {
    Resource(Staff({{"cook", "First"}, {"guard", ""}, {"cook", "Second"}}));
    Open();
    StaffCfgs table;
    table.Init();
    EXPECT_EQ(table.FindConfig("cook")->nameid(), "First");
    // The second cook can't be found by id, but it stays in the list: three rows in, three rows
    // out.
    EXPECT_EQ(table.GetListCopy().size(), 3U);
}

TEST_F(TablesTest, TablesThatTakeOthersIn) {
    ExpectMissingTables();
    PB_HallDecoratCfgs hall;
    for (const char* id : {"desk", "both"}) {
        hall.add_halldecoratcfgs()->set_id(id);
    }
    PB_VipRoomDecCfgs vipRoom;
    for (const char* id : {"both", "bar"}) {
        HallDecorateCfg& decorate = *vipRoom.add_viproomdeccfgs();
        decorate.set_id(id);
        // Tells later which table a record came from: 5 means the VIP room, while the hall's
        // records keep the default 0.
        decorate.set_usetime(5);
    }
    PB_CustomerCfgs customers;
    customers.add_customercfgs()->set_id("cus_1");
    PB_SpecialCustomerCfgs special;
    special.add_specialcustomercfgs()->set_id("special_cus_2001");
    // The element type is spelled out because the four pointers differ in type and share only the
    // base class.
    for (const google::protobuf::Message* table :
         std::initializer_list<const google::protobuf::Message*>{&hall, &vipRoom, &customers, &special}) {
        Resource(*table);
    }
    Open();
    // The exception doesn't undo the loading: the tables read before it are used below.
    EXPECT_THROW(GameDataManager::LoadConfig(), ConfigError); // there are no settings

    const HallDecoratCfgs& decorates = GameDataManager::HallDecoratCfgs();
    // "bar" exists only in the VIP room's table and is found through the hall's. "both" exists in
    // each, and its 0 shows that the hall's record wins.
    EXPECT_EQ(decorates.FindConfig("bar")->usetime(), 5);
    EXPECT_EQ(decorates.FindConfig("both")->usetime(), 0);
    // Both lists keep their own "both", so each has 2 entries although a lookup knows only one of
    // them.
    EXPECT_EQ(decorates.HallDecorates().size(), 2U);
    EXPECT_EQ(decorates.VipDecorates().size(), 2U);
    const CustomerCfgs& all = GameDataManager::CustomerCfgs();
    // A special customer is found among all customers and is still listed apart from the simple
    // ones.
    EXPECT_NE(all.FindConfig("special_cus_2001"), nullptr);
    EXPECT_EQ(all.SpecialCustomers().size(), 1U);
}

TEST_F(TablesTest, AMissingHalfOfAJoinedTableIsAnEmptyList) {
    ExpectError("读取到了空的表");
    for (const bool isFirstMissing : {true, false}) {
        SCOPED_TRACE(isFirstMissing);
        ClearTables();
        // In the first pass only the second halves are written, the special customers and the VIP
        // room; in the second pass only the first halves.
        Json(isFirstMissing ? "SpecialCustomerCfgs" : "CustomerCfgs",
             isFirstMissing ? R"({"specialCustomerCfgs": [{"id": "x"}]})" : R"({"customerCfgs": [{"id": "x"}]})");
        Json(isFirstMissing ? "VipRoomDecCfgs" : "HallDecoratCfgs",
             isFirstMissing ? R"({"vipRoomDecCfgs": [{"id": "x"}]})" : R"({"hallDecoratCfgs": [{"id": "x"}]})");
        Open();
        CustomerCfgs customers;
        // The customers fetch both of their halves in Init, whereas the hall gets the VIP room's
        // list through Append, after both tables have been read.
        customers.Init();
        HallDecoratCfgs decorates;
        decorates.Init();
        VipRoomDecCfgs vipRoom;
        vipRoom.Init();
        decorates.Append(vipRoom.DesList());
        // The missing halves have been reported by now. What follows has to be silent, as the last
        // check of the loop shows.
        TakeLog();

        EXPECT_NE(customers.FindConfig("x"), nullptr);
        EXPECT_NE(decorates.FindConfig("x"), nullptr);
        EXPECT_EQ(customers.SimpleCustomers().empty(), isFirstMissing);
        EXPECT_EQ(customers.SpecialCustomers().empty(), !isFirstMissing);
        EXPECT_EQ(decorates.HallDecorates().empty(), isFirstMissing);
        EXPECT_EQ(decorates.VipDecorates().empty(), !isFirstMissing);
        EXPECT_EQ(TakeLog(), "");
    }
}

TEST_F(TablesTest, BranchTables) {
    ExpectError("ShopManagerCfg");
    // One table is written as plain JSON and the other one encrypted, and both have to be read.
    Json("ShopManagerCfgs", R"({"shopManagerCfgs": [{"ID": "m", "Rank": 2, "Lv": [{"Level": 1, "Value": ["3"]}]}]})");
    Json("SubbranchSettingsCfgs",
         SecretHelper::AESEncrypt(R"({"subbranchSettingsCfgs": [{"TotalHireCount": 12}]})")); // saves are the same
    Open();
    ShopManagerCfgs managers;
    managers.Init();
    EXPECT_EQ(managers.FindConfig("m")->Lv.at(0).Value.at(0), "3");
    SubbranchSettingsCfgs settings;
    settings.Init();
    EXPECT_EQ(settings.DesList().at(0).TotalHireCount, 12);
    EXPECT_EQ(settings.DesList().at(0).PowerRecoverTime, 60); // what the file leaves out

    // A number where a list belongs and a text that is neither JSON nor cipher text both count as
    // a failed load. "{}" can be read and merely has no records. The explicit pairs give all
    // entries the same type, which the list needs.
    for (const auto& [text, log] : {std::pair("{\"shopManagerCfgs\": 1}", "ShopManagerCfg LoadFail"),
                                    std::pair("no cipher text", "ShopManagerCfg LoadFail"),
                                    std::pair("{}", "读取到了空的表,type=ShopManagerCfg")}) {
        ClearTables();
        Json("ShopManagerCfgs", text);
        Open();
        ShopManagerCfgs broken;
        broken.Init();
        EXPECT_NE(TakeLog().find(log), std::string::npos) << text;
        // Broken means unreadable, not empty. The string_view makes this a comparison of the
        // characters, not of two pointers.
        EXPECT_EQ(broken.IsBroken(), std::string_view(text) != "{}");
        EXPECT_EQ(broken.FindConfig("m"), nullptr);
    }
}

// A game on half of its settings would stop somewhere in the middle; so it doesn't start, and says why.
TEST_F(TablesTest, SettingsThatCantCarryTheGame) {
    ExpectMissingTables();
    // One record with sound and faulty entries side by side; fields that aren't set here, such as
    // CafeNames, are faulty because they are empty.
    PB_GameSettings table;
    GameSetting& settings = *table.add_gamesettings();
    settings.set_lotterawardratio(1);
    settings.add_spcusbegparams("5");
    // 9 before 4 is a range in the wrong order.
    settings.add_vipguestcometime("9");
    settings.add_vipguestcometime("4");
    // Two passes give each range two equal ends. 5 to 5 is fine for a time span, 0 to 0 isn't,
    // because a number above 0 is needed. The last range has to be wider than nothing: 5 - 5 would
    // be a division by 0.
    for (int end = 0; end < 2; ++end) {
        settings.add_randspawncustomtimerange("0");
        settings.add_randspawnpublicitycustomtimerange("5");
        settings.add_spcuscomepasssecondonlinerange("5");
        settings.add_pcdamagedneedusetimesrange("5"); // its width is a divisor
    }
    settings.add_spcuscomepasssecondrange("30.5");
    settings.add_spcuscomepasssecondrange("60");
    // The first entry has both its factor and its most; the second one lacks the part after the
    // colon.
    settings.add_spcus2003_params("10:5000");
    settings.add_spcus2003_params("10");
    Resource(table);
    Open();
    try {
        GameDataManager::LoadConfig();
        // Reached only if LoadConfig accepts these settings.
        FAIL();
    } catch (const ConfigError& e) {
        // The added line break lets the last message be found in the same way as the others. With
        // the break in the search text, "not 1" can't match the start of a longer number.
        const std::string text = std::string(e.what()) + "\n";
        // The one exception has to carry all of these lines, so loading must not stop at the first
        // mistake.
        for (const char* line : {
                 "GameSettings CharMoveSpeed: a number above 0 is needed\n",
                 "GameSettings SpCusBegParams: 2 entries are needed, not 1\n",
                 "GameSettings DefaultDecorationsIDs: an entry is needed\n",
                 "GameSettings DefaultGameIDs: an entry is needed\n",
                 "GameSettings DefaultESportsAreaIDs: an entry is needed\n",
                 "GameSettings VIPguestComeTime: the first number is the lower one\n",
                 "GameSettings RandSpawnCustomTimeRange: a number above 0 is needed\n",
                 "GameSettings PcDamagedNeedUseTimesRange: the first number is the lower one\n",
                 "GameSettings SpCusComePassSecondRange: \"30.5\" is no whole number\n",
                 "GameSettings SpCus2003_Params: each entry is \"factor:most\"\n",
                 "GameSettings CafeNames: 5 different ones are needed, not 0\n",
                 "NewMOBAGameSettings QTETurretParams: 11 entries are needed, not 0\n",
             }) {
            EXPECT_NE(text.find(line), std::string::npos) << line << "\n" << text;
        }
        // These were filled in properly above, so their names must not turn up among the
        // complaints.
        for (const char* sound :
             {"LotterAwardRatio", "RandSpawnPublicityCustomTimeRange", "SpCusComePassSecondOnlineRange"}) {
            EXPECT_EQ(text.find(sound), std::string::npos) << sound;
        }
    }
}

} // namespace
} // namespace cafe
