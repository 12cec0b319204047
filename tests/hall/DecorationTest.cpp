/*
 * Checks which decorations the player owns, which of them stand in the hall, what they earn and
 * how a skin covers them. Tests change the record through Owned() and compare it with what the
 * places of hall_ show, so record and scene are held against each other. The server time lies
 * beneath both: it decides whether a delivery has arrived and whether a skin still counts, so it
 * is agreed on before anything that depends on it. Effects and the pairing of desks with computers
 * are checked as tables of cases.
 */
#include "HallWorld.h"

#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/HallSkinCfg.h"
#include "core/GetServerTime.h"
#include "core/kinds/HallDecorateTypeEnum.h"
#include "cvgame/GameSetting.pb.h"
#include "goods/HallDecExtends.h"
#include "hall/decorations/AffectHelper.h"
#include "hall/decorations/HallDecController.h"
#include "hall/decorations/HallSkinUserData.h"
#include "hall/scene/HallAndVIPRoom_DecPrefab.h"

namespace cafe {
namespace {

struct DecorationTest : HallWorld {
    // The player's decorations as the next start of the game finds them.
    static HallDecorationUserData& NextRun() {
        // Written first and forgotten afterwards, or changes not yet saved would be lost. Records
        // fetched earlier are out of date from here on, so callers go on with the result.
        GameDataSaveBufferHelper::WriteAll();
        GameDataManager::ForgetRecords();
        return Owned();
    }
    // Gives the name of the prefab that stands there, which is not the decoration's ID:
    // Dec_Desk1_2 shows as Dec_Desk_2. An empty place gives "".
    std::string Shown(HallDecorateTypeEnum place) const {
        const engine::Node* const instance = hall_->FindNode(place)->Instance();
        return instance != nullptr ? instance->Name() : "";
    }
};

TEST_F(DecorationTest, ANewCafeOwnsItsDefaultSetAndShowsIt) {
    const auto& defaults = GameDataManager::GameSetting().defaultdecorationsids();
    EXPECT_EQ(Owned().GetList_Purchased().size(), static_cast<std::size_t>(defaults.size()));
    for (const std::string& id : defaults) {
        const HallDecorateCfg& config = *GameDataManager::HallDecoratCfgs().FindConfig(id);
        EXPECT_TRUE(Owned().IsUsed(id)) << id;
        EXPECT_EQ(Shown(HallDecExtends::DecType(config)), config.itemprefab());
    }
    // Places without a default are covered too: there both sides must be false.
    for (const Ref<BaseDecorateNode>& place : hall_->GetAllDecorateNode()) {
        EXPECT_EQ(place->IsPurchased(), !Owned().GetUsedDecoration(place->CultivateType()).empty())
            << place->GetNode().Name();
    }
}

TEST_F(DecorationTest, ADecorationIsOwnedOnceStandsWhenItHasArrivedAndIsKept) {
    GetServerTime::Instance().Agree(1'800'000'000);
    EXPECT_FALSE(Owned().AddDec("Dec_Nothing_1", true));
    EXPECT_FALSE(Owned().UseDecoration("Dec_Desk1_2"));
    EXPECT_TRUE(Logged("尚未拥有该物品ID=Dec_Desk1_2"));

    EXPECT_TRUE(Owned().AddDec("Dec_Desk1_2", true));
    EXPECT_FALSE(Owned().AddDec("Dec_Desk1_2", true));
    EXPECT_FALSE(Owned().UseDecoration("Dec_Desk1_2")) << "it is still on its way";
    EXPECT_TRUE(NextRun().FindDec("Dec_Desk1_2")->IsDelivering()) << "it was paid, so it is saved";

    // The delivery takes 60 seconds, so one second past that it has arrived.
    GetServerTime::Instance().Agree(1'800'000'000 + 61);
    EXPECT_TRUE(Owned().UseDecoration("Dec_Desk1_2"));
    EXPECT_EQ(Shown(HallDecorateTypeEnum::Desk1), "Dec_Desk_2");
    EXPECT_FALSE(Owned().UseDecoration("Dec_Desk1_2")) << "it stands there already";
    EXPECT_TRUE(Owned().HasDecoration("Dec_Desk1_1"));
    EXPECT_FALSE(Owned().IsUsed("Dec_Desk1_1"));
}

TEST_F(DecorationTest, WhatIsBoughtWhileNobodyKnowsTheTimeSetsOutWhenItIsKnown) {
    GetServerTime::Instance().SetKnown(false);
    EXPECT_TRUE(Owned().AddDec("Dec_Desk1_2", true));
    Frames(300);
    EXPECT_TRUE(NextRun().FindDec("Dec_Desk1_2")->IsDelivering());
    GetServerTime::Instance().Agree(1'800'000'000);
    Frames(61);
    // Counted from the time that became known, not from the purchase: 1,800,000,000 plus 60. The 2
    // allow for the second that passes in the 61 frames.
    EXPECT_NEAR(static_cast<double>(Owned().FindDec("Dec_Desk1_2")->DeliverCD.CompleteTimestamp), 1'800'000'060, 2);
}

TEST_F(DecorationTest, TwinsInASavedFileBecomeOne) {
    HallDecorationUserData record;
    ASSERT_TRUE(record.FromJson(R"({"decorationsData":[
        {"ID":"Dec_Desk1_1","DeliverCD":{"CompleteTimestamp":5,"CDRecoverCycle":0}}, {"ID":"Dec_PC1_1"},
        {"ID":"Dec_Desk1_1","DeliverCD":{"CompleteTimestamp":7,"CDRecoverCycle":0}}],
        "usingDecorations":{"Desk1":"Dec_Desk1_1","PC1":"Dec_PC1_2"}})"));
    EXPECT_TRUE(record.AfterLoaded());
    ASSERT_EQ(record.GetList_Purchased().size(), 2U);
    // 7 is both the later entry and the greater time; one of the twins is kept with it.
    EXPECT_EQ(record.FindDec("Dec_Desk1_1")->DeliverCD.CompleteTimestamp, 7);
    EXPECT_EQ(record.GetUsedDecoration(HallDecorateTypeEnum::Desk1), "Dec_Desk1_1");
    EXPECT_EQ(record.GetUsedDecoration(HallDecorateTypeEnum::PC1), "") << "it isn't owned";
}

// ---- effects

TEST_F(DecorationTest, EverythingOwnedCountsWhereverItIs) {
    const auto income = [] { return HallDecController::GetPurchasedAwardTotal(AffectTypeEnum::placeAward); };
    // GetValueTotal can give fractions, so each value is cut to a whole number before it is added
    // to the income.
    const auto own = [](const char* id) {
        return static_cast<std::int64_t>(AffectHelper::GetValueTotal(
            GameDataManager::HallDecoratCfgs().FindConfig(id)->affects(), AffectTypeEnum::placeAward));
    };
    const std::int64_t before = income();
    Owned().AddDec("Dec_Desk1_2", true); // on its way
    Place("Dec_Desk2_1");
    EXPECT_EQ(income(), before + own("Dec_Desk1_2") + own("Dec_Desk2_1"));
}

TEST_F(DecorationTest, EffectsAreAddedAndTold) {
    ExpectError("未实现的作用类型");
    AffectHelper::Affects effects;
    // 1.5 and 3 make 4.5. The "x" is no number and adds nothing, and placeAwardLimit is another
    // kind, so its 9 stays out.
    for (const auto& [kind, value] : std::initializer_list<std::pair<const char*, const char*>>{
             {"placeAward", "1.5"}, {"placeAward", "x"}, {"placeAwardLimit", "9"}, {"placeAward", "3"}}) {
        CfgCondition& effect = *effects.Add();
        effect.set_type(kind);
        effect.add_value(value);
    }
    EXPECT_EQ(AffectHelper::GetValueTotal(effects, AffectTypeEnum::placeAward), 4.5F);
    EXPECT_EQ(AffectHelper::GetValueTotal(effects, AffectTypeEnum::PCUseTimeReduce), 0);

    // A kind with a text of its own gets its number put into it, others the words for no effect,
    // and a game that can't be found an empty text.
    struct {
        const char *kind, *value, *text;
    } const cases[] = {
        {"workinterval", "2", "无效果"},
        {"barCounterWorkInterval", "2", "接待时间 2 秒"},
        {"hallCounterQueueLimitMax", "2", "无效果"},
        {"UnlockVIPGame", "no game", ""},
        {"placeAward", "12", "每分钟收益 +12"},
    };
    for (const auto& each : cases) {
        CfgCondition effect;
        effect.set_type(each.kind);
        effect.add_value(each.value);
        EXPECT_EQ(AffectHelper::ConvertToString(effect), each.text) << each.kind;
    }

    // Comes after the cases above, whose texts are Chinese. German writes 1.6 with a comma.
    LanguageManager::Instance().ChangeLanguage(MultiLanguageType::German);
    CfgCondition effect;
    effect.set_type("barCounterWorkInterval");
    effect.add_value("1.6");
    EXPECT_TRUE(AffectHelper::ConvertToString(effect).starts_with("1,6 "));
}

TEST_F(DecorationTest, DesksAndComputersBelongTogether) {
    using enum HallDecorateTypeEnum;
    // Things that already are what is asked for, and things that are neither desk nor computer,
    // come back unchanged; the latter have group -1. PC3, for example, has group 3 and belongs to
    // Desk3.
    struct {
        HallDecorateTypeEnum type;
        int group;
        HallDecorateTypeEnum desk, computer;
    } const cases[] = {
        {Desk1, 1, Desk1, PC1}, {PC1, 1, Desk1, PC1},   {PC3, 3, Desk3, PC3},         {Desk6, 6, Desk6, PC6},
        {PC6, 6, Desk6, PC6},   {Null, -1, Null, Null}, {Aircon, -1, Aircon, Aircon}, {Wall, -1, Wall, Wall},
    };
    for (const auto& each : cases) {
        const auto name = engine::EnumName(each.type);
        EXPECT_EQ(HallDecExtends::PC_Desk_2_SceneIndex(each.type), each.group) << name;
        EXPECT_EQ(HallDecExtends::PC2Desk(each.type), each.desk) << name;
        EXPECT_EQ(HallDecExtends::Desk2PC(each.type), each.computer) << name;
    }
}

// ---- skins

TEST_F(DecorationTest, TheHallWearsASkinWhileItIsOnOfferOwnedAndSwitchedOn) {
    constexpr std::int64_t kNow = 1'800'000'000;
    GetServerTime::Instance().Agree(kNow);
    auto& skins = GameDataManager::Record<HallSkinUserData>();
    // The end itself no longer counts: a skin that expires at now is over. One that would last
    // 99,000,000 seconds more, some three years, is refused as well. The last row has nine seconds
    // left like the second, so it is the offer that keeps it off.
    struct {
        const char* what;
        std::int64_t expires;
        int isOn;
        std::int64_t now;
        const char *desk, *speaker;
    } const cases[] = {
        {"off", kNow + 9, 0, kNow, "Dec_Desk_1", "Dec_Speaker_1"},
        {"on", kNow + 9, 1, kNow, "Dec_Desk_4", "Dec_Speaker_1"}, // it has no speaker
        {"over", kNow, 1, kNow, "Dec_Desk_1", "Dec_Speaker_1"},
        {"noted by a clock that was years ahead", kNow + 99'000'000, 1, kNow, "Dec_Desk_1", "Dec_Speaker_1"},
        {"not on offer", 4'102'444'809, 1, 4'102'444'800, "Dec_Desk_1", "Dec_Speaker_1"},
    };
    // The speaker stands there first, so that the second row can show the player's own piece
    // staying where the skin has none.
    Place("Dec_Speaker_1");
    for (const auto& each : cases) {
        GetServerTime::Instance().Agree(each.now);
        skins.SetBuySkin("Skin1001", std::to_string(each.expires));
        skins.SetOnOff("Skin1001", each.isOn);
        hall_->UpdateSkinPrefab();
        EXPECT_EQ(Shown(HallDecorateTypeEnum::Desk1), each.desk) << each.what;
        EXPECT_EQ(Shown(HallDecorateTypeEnum::Speaker), each.speaker) << each.what;
    }
    EXPECT_EQ(skins.GetBuySkin() == nullptr, false);
}

TEST_F(DecorationTest, WhoWorksAtTheBarStaysThereWhenItChangesItsLook) {
    auto& counter = *hall_->FindNode(HallDecorateTypeEnum::Counter);
    // Looked up at each call, because the counter's prefab is replaced below and the place to
    // compare with is the new one's.
    const auto workPlace = [&] { return counter.FindPrefabDefine()->GetStaffWorkTrans(); };
    const Ref<engine::Node> admin = engine::Node::Make("Admin", workPlace());
    GetServerTime::Instance().Agree(1'800'000'000);
    GameDataManager::Record<HallSkinUserData>().SetBuySkin("Skin1001", "1800000009");
    GameDataManager::Record<HallSkinUserData>().SetOnOff("Skin1001", 1);
    hall_->UpdateSkinPrefab();
    Frames(1);
    EXPECT_EQ(counter.Instance()->Name(), "Dec_Counter_4");
    // The worker hung below the old counter, so the change has to move him; otherwise he could
    // have gone with it and there would be no parent to ask for.
    ASSERT_TRUE(admin);
    EXPECT_EQ(admin->Parent(), workPlace());
}

} // namespace
} // namespace cafe
