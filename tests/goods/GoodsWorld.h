/*
 * Builds a small game from config tables written as text, so that goods can be tested on a real
 * engine with real saves. Table, Json and Text collect contents in maps; Start packs these into
 * bundles, creates the engine over them and loads the configs, and End takes it all down. NextRun
 * does both in turn over one folder, so saves outlive a run while singletons don't. Whatever a
 * test adds after the constructor waits in the maps and reaches the game with the next Start.
 */
#pragma once

#include "../TestFolder.h"
#include "../config/MissingTables.h"

#include "config/SettingsCheck.h"
#include "core/MEventCentre.h"
#include "core/Singleton.h"
#include "cvgame/ProtoBufConfigData.pb.h"
#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/bag/InBagItemUserData.h"
#include "pack/Bundle.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "ui/MessageText.h"
#include "ui/UIManager.h"

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

namespace cafe {

// Takes what the player is told.
class Ear final : public MessageText {
public:
    // The bar ends a message, so two messages can't be mistaken for one, and an empty message
    // still leaves "|".
    void Show(const std::string& text) override { heard += text + "|"; }
    void SetTextScale(float) override {}
    // Static, because a new Ear is made in each run and tests read the words without looking for
    // its node.
    inline static std::string heard;
};

// A small café of a test's own: tables, texts and a folder of saves, but nothing to see. It can be left and started
// again.
class GoodsWorld : public testing::Test {
protected:
    GoodsWorld() {
        ExpectMissingTables();
        ExpectError("no font");
        ExpectError("UITransitions");
        // A fresh bag starts from these numbers: Held tells "goods_gold 500, goods_chip 20" before
        // a test does anything.
        Table<PB_GameSettings>("gameSettings { DefaultCoins: 500 DefaultChip: 20 DefaultDecorationsIDs: 'desk' "
                               "DefaultDecorationsIDs: 'plant' DefaultGameIDs: 'chess' UnlockBranchCondition: 'cup' }");
        Table<PB_InBagItemCfgs>(R"(
            inBagItemCfgs { ID: 'goods_gold' NameID: 'Coins' IconResName: 'coin' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'goods_vip' NameID: 'Members' IconResName: 'members' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'goods_exp' NameID: 'Experience' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'goods_coin' NameID: 'VIP gold' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'goods_chip' NameID: 'Chips' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'goods_mobadebris' NameID: 'Shards' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'goods_reputation' NameID: 'Reputation' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'goods_diamond' NameID: 'Diamonds' IconResName: 'gem' ItemType: 'Currency' }
            inBagItemCfgs { ID: 'notes' NameID: 'Notes' IconResName: 'notes' ItemType: 'Consumables' MaxNumber: 5 }
            inBagItemCfgs { ID: 'ball' NameID: 'Ball' ItemType: 'Consumables' MaxNumber: -1 }
            inBagItemCfgs { ID: 'wood' NameID: 'Wood' ItemType: 'Materials' FacilityType: 'Hall1' }
            inBagItemCfgs { ID: 'contract' NameID: 'Boss' ItemType: 'ShopMgrDebris' })");
        // The last three entries are awkward on purpose: chicken and egg ask for each other, which
        // makes a loop, and twins asks for the desk twice.
        Table<PB_HallDecoratCfgs>(R"(
            hallDecoratCfgs { ID: 'desk' NameID: 'Desk' ItemIcon: 'desk' DecType: 'Desk1' }
            hallDecoratCfgs { ID: 'plant' NameID: 'Plant' DecType: 'Plants'
                              Affects { Type: 'vipPlaceAwardLimit' Value: '20.5' } }
            hallDecoratCfgs { ID: 'pc1' NameID: 'PC' DecType: 'PC1' }
            hallDecoratCfgs { ID: 'pc3' NameID: 'PC' DecType: 'PC3' }
            hallDecoratCfgs { ID: 'table' NameID: 'Table' DecType: 'Desk2' VerticalType: 'Hall1'
                              BuyConsumes { GoodsID: 'goods_gold' GoodsCount: 100 }
                              BuyConsumes { GoodsID: 'wood' GoodsCount: 5 } Finds { Type: 'needCoins' Value: '600' } }
            hallDecoratCfgs { ID: 'chicken' Finds { Type: 'needFindHallDec' Value: 'egg' } }
            hallDecoratCfgs { ID: 'egg' Finds { Type: 'needFindHallDec' Value: 'chicken' } }
            hallDecoratCfgs { ID: 'twins' Finds { Type: 'needFindHallDec' Value: 'desk' }
                                          Finds { Type: 'needFindHallDec' Value: 'desk' } })");
        Table<PB_PcGameCfgs>("pcGameCfgs { ID: 'chess' NameID: 'Chess' } pcGameCfgs { ID: 'go' NameID: 'Go' }");
        Table<PB_StaffCfgs>("staffCfgs { ID: 'staff_1006' NameID: 'Repairman' ItemIcon: 'wrench' }");
        Table<PB_ESportsMatchCfgs>("eSportsMatchCfgs { ID: 'cup' NameID: 'the cup' }");
        Text("Common_Condition_NeedVIP_Format1", "{0} members");
        Text("需要:", "Needs ");
        Text("、", ", ");
        Start();
    }
    ~GoodsWorld() override { End(); }

    // For `NextRun`: a table as text, and words.
    template <class T>
    void Table(const std::string& text) {
        T table;
        // A text that doesn't parse fails the test and returns here, so the map keeps what it had
        // under that name.
        ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &table));
        // The first three letters of the type's name are cut off: PB_StaffCfgs is kept as
        // "ProtobufData/StaffCfgs". A second call for a type replaces its whole table; nothing is
        // merged.
        tables_["ProtobufData/" + T::descriptor()->name().substr(3)] = table.SerializeAsString();
    }
    void Json(const std::string& table, const std::string& text) { branchTables_[table] = text; }
    void Text(const std::string& id, const std::string& words) {
        // All words share one message, which is serialized anew after each addition. An id given
        // twice makes two entries.
        Multi_Language_Text& text = *texts_.add_otherlanguages();
        text.set_id(id);
        text.set_chinese(words);
        tables_["ProtobufData/OtherLanguages"] = texts_.SerializeAsString();
    }

    // The game is closed, and everything is kept; or it ends without a word. Then it starts again.
    void NextRun(bool isKilled = false) {
        if (isKilled) {
            // Copied before End and put back after it, so that anything End may still write is
            // lost, as it would be for a killed process.
            CopyAsAtOneMoment(folder_ / "saves", folder_ / "before");
        } else {
            GameDataSaveBufferHelper::WriteAll();
        }
        End();
        if (isKilled) {
            // A folder can't be renamed onto one that has files in it, so the old saves have to go
            // first.
            std::filesystem::remove_all(folder_ / "saves");
            std::filesystem::rename(folder_ / "before", folder_ / "saves");
        }
        Start();
    }

    // Looked up at each call, so no test has to keep a reference across NextRun, which disposes
    // the singletons.
    static InBagItemUserData& Bag() { return GameDataManager::Record<InBagItemUserData>(); }
    // "goods_gold 500, notes 2": what isn't 0.
    static std::string Held() {
        std::string all;
        for (const auto& [id, item] : Bag().Items) {
            all += item.Count == 0 ? "" : engine::Format("{}{} {}", all.empty() ? "" : ", ", id, item.Count);
        }
        return all;
    }
    // Reading also empties it, so a check sees what was said since the last one.
    static std::string Heard() { return std::exchange(Ear::heard, ""); }

private:
    void Start() {
        // Folders that exist already are left as they are, which is how a second run finds the
        // saves of the first.
        std::filesystem::create_directories(folder_ / "saves");
        std::filesystem::create_directories(folder_ / "content");
        Pack("resources", tables_);
        Pack("gamedatas", branchTables_);
        engine::EngineOptions options;
        options.content = folder_ / "content";
        options.saves = folder_ / "saves";
        options.seed = 1;
        // Unset in the first run. Later it is the time End read from the clock, so the game's time
        // goes on from there.
        options.begins = begins_;
        options.sound = false;
        engine_ = std::make_unique<engine::Engine>(options);
        engine::Node& root = engine::Node::Make("Root");
        UIManager& screens = root.Add<UIManager>();
        screens.floatText = root.Add<Ear>();
        screens.Init();
        SLTools::Init();
        // The throw is expected and doesn't end the start; the goods are set up from the tables
        // all the same.
        EXPECT_THROW(GameDataManager::LoadConfig(), ConfigError); // the settings say only what these tests need
        GameDataManager::Init_GlobalGoodsManifest();
        // An hour is longer than a test takes, so the saver doesn't wake by itself, and a test
        // decides with WriteAll when things are written.
        GameDataSaveBufferHelper::Start(std::chrono::hours(1));
        // The result is dropped: the record is fetched here so that whatever is said on the way is
        // cleared by the next line.
        Bag();
        Ear::heard.clear();
    }
    void Pack(const std::string& bundle, const std::map<std::string, std::string>& files) {
        std::vector<pack::Asset> assets;
        for (const auto& [name, content] : files) {
            const auto bytes = std::as_bytes(std::span(content));
            assets.push_back({"data", name, 1, {bytes.begin(), bytes.end()}});
        }
        pack::WriteBundle(folder_ / "content" / (bundle + ".pack"), 1, assets);
    }
    void End() {
        // The clock is read while the engine still lives, and the singletons go before the engine
        // they were used with.
        begins_ = engine::Clock::Get().Utc();
        Singletons::DisposeAll();
        engine_.reset();
    }

    std::filesystem::path folder_ = TestFolder("goods");
    // The first map becomes the bundle "resources", the second "gamedatas". Both stay filled
    // between runs, so each Start packs them whole.
    std::map<std::string, std::string> tables_, branchTables_;
    PB_OtherLanguages texts_;
    std::optional<std::int64_t> begins_; // the next run, where the last one has ended
    std::unique_ptr<engine::Engine> engine_;
};

} // namespace cafe
