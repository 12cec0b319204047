#include "GoalsWorld.h"

#include "api/Branches.h"
#include "api/Club.h"
#include "api/Guide.h"
#include "config/LanguageManager.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "engine/draw/Image.h"
#include "goods/conditions/ConditionHelper.h"
#include "guide/chain/GetTutorialMissionAwardsOperation.h"
#include "guide/chain/TutorialHelper.h"
#include "guide/chain/TutorialMissionObservers.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/games/PcGameUserData.h"
#include "startup/GameObserverManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

struct ChainTest : GoalsWorld {
    static TutorialMissionUserData& Chain() { return Record<TutorialMissionUserData>(); }
    static const std::vector<TutorialMissionCfg>& Missions() {
        return GameDataManager::TutorialMissionCfgs().DesList();
    }

    static void SkipTo(const TutorialMissionCfg& mission) {
        Chain().SetCurrentMissionOrder(mission.order());
        Chain().SetActionProgress(0);
        GameObserverManager::Find<TutorialMissionObservers>()->ObserveCurrentMission();
    }
    static void SkipTo(std::string_view type, std::string_view id = "") {
        const auto found = std::ranges::find_if(
            Missions(), [&](const auto& each) { return each.actiontype() == type && each.value1() == id; });
        ASSERT_NE(found, Missions().end()) << type;
        SkipTo(*found);
    }
    void PressTheButton() const {
        for (const char* const line :
             {"tap MissionStrip/Mission", "step 0.3", "tap Pop_TutorialMission/Panel/Inner/Go"}) {
            Do(line);
        }
    }
    static bool IsHandOn(const engine::Node& target) {
        const auto* const hand = GuideManager::Instance().HandTips()->GetNode().GetBelow<engine::Image>();
        const Vec3 gap = hand->GetNode().WorldPosition() - target.WorldPosition();
        return hand->GetColor().a > 0.5F && std::hypot(gap.x, gap.y) < 0.3F;
    }
};

TEST_F(ChainTest, AnAwardComesOnceAndWhatIsOwnedAlreadyCountsForTheNextMission) {
    const std::string first = Chain().Mission()->id();
    Record<PcGameUserData>().BuyItem("pcgame_1002");
    Happen<OnPublicitySucArgs>(MEventType::OnPublicitySuc, 2);
    EXPECT_FALSE(GetTutorialMissionAwardsOperation(first).ClaimAwards());
    Open();
    EXPECT_EQ(Chain().ActionProgress, 2);
    Happen<OnPublicitySucArgs>(MEventType::OnPublicitySuc, 4);
    EXPECT_EQ(Chain().ActionProgress, 3);

    const std::int64_t coins = Coins();
    Do("events");
    PressTheButton();
    EXPECT_NE(Do("events").find("支线任务_1002"), std::string::npos);
    ASSERT_TRUE(Chain().HasDone());
    EXPECT_FALSE(GetTutorialMissionAwardsOperation(first).ClaimAwards()) << "it is the second one that is done";
    Open();
    EXPECT_EQ(Chain().CurrentMissionOrder, 2);
    EXPECT_EQ(Coins(), coins + 100);
    EXPECT_TRUE(Has("mission_strip_done"));
}

TEST_F(ChainTest, TheStripGoesForGoodWithTheLastMission) {
    SkipTo(Missions().back());
    Chain().SetActionProgress(1);
    PressTheButton();
    EXPECT_FALSE(Has("mission_seal"));
    Open();
    EXPECT_FALSE(Chain().HasMission());
    EXPECT_FALSE(Has("mission_seal"));
    EXPECT_EQ(GameDataManager::TutorialMissionCfgs().GetMissionByOrder(0), nullptr);
    EXPECT_TRUE(Logged("Index Error, index=-1"));
}

TEST_F(ChainTest, GoOpensThePlaceOrSaysWhatIsMissing) {
    const auto needs = [](const char* members) {
        return ConditionHelper::ConvertToString(DefaultConditioin(ConditionTypeEnum::needVIP, members));
    };
    const struct {
        const char *type, *id;
        int members;
        std::string seen, pointedAt;
    } cases[] = {
        {"PurchaseDec", "Dec_Snacks_1", 0, "StackPop_BuyFitment", ""},
        {"PurchaseDec", "Dec_Coffeebar_1", 0, needs("32"), ""},
        {"PurchaseGame", "pcgame_1002", 0, "StackPop_BuyGame", ""},
        {"PurchaseStaff", "staff_1001", 0, "StackPop_StaffInfo", ""},
        {"PurchaseStaff", "staff_1003", 0, needs("59"), ""},
        {"Publicity", "", 0, "Hud", ""},
        {"PlayHardwareGame", "", 60, "Pop_PCLevelUp", "Hunt"},
        {"PurchaseHardware", "GPU", 60, "Pop_PCLevelUp", "GPU"},
        {"UnlockESports", "", 0, "Unlock", ""},
        {"Competition", "", 0, "Unlock", ""}, // there is no team yet
        {"UnlockVIPRoom", "", 0, "Unlock", ""},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::string(each.type) + " " + each.id);
        HaveMembers(each.members);
        SkipTo(each.type, each.id);
        PressTheButton();
        Do(each.type == std::string("Publicity") ? "await Hud" : "step 0.5"); // the street has to load
        EXPECT_TRUE(Has(each.seen));
        if (!each.pointedAt.empty()) {
            EXPECT_TRUE(IsHandOn(*UIManager::PopParent()->FindDeep("Pop_PCLevelUp")->FindDeep(each.pointedAt)));
        }
        StackPopManager::Instance().CloseAll();
        Do("step 0.1");
        if (each.seen == "Unlock") {
            Open(); // a room hides the strip until it is the player's
        }
        Do("enter");
    }
}

TEST_F(ChainTest, GoShowsWhoAndWhatInTheClubIsMeant) {
    Do("enter club");
    for (const auto& [type, id, card] : {std::array{"PurchaseTeamMember", "esports_teamMember_1003", "Third"},
                                         {"PurchaseESportsArea", "PTArea", "PTArea"}}) {
        SkipTo(type, id);
        PressTheButton();
        Do("step 0.5");
        const engine::Node* const office = UIManager::PopParent()->FindDeep("Pop_ESports_AreaAndTeamMember");
        ASSERT_NE(office, nullptr);
        EXPECT_TRUE(IsHandOn(*office->FindDeep(card))) << id;
        Do("enter");
    }
}

TEST_F(ChainTest, EveryMissionHasAWayAndOneToAFeatureThatIsNotOpenDoesNoHarm) {
    for (const TutorialMissionCfg& mission : Missions()) {
        const auto type = ActionCondition::ParseType(mission.actiontype()).value();
        if (type != ActionConditionTypeEnum::Publicity && !mission.actiontype().starts_with("Purchase")) {
            TutorialHelper::Jump(type, mission);
        }
    }
    Do("step 2");
    EXPECT_FALSE(Has("Pop_"));
    TutorialHelper::Jump(ActionConditionTypeEnum::EarnGold, Missions()[0]);
    EXPECT_TRUE(Logged("TODO type=EarnGold"));
}

TEST_F(ChainTest, TheWayToTheManagersWaitsForTheFlagshipAndItsAwardAndNotDuringATutorial) {
    struct Stores : api::Branches {
        mutable std::string way;
        bool HasOfflineAward(int) const override { return true; }
        void OpenFlagship(int city) const override { way += Format("city {} ", city); }
        void OpenRecruiting(Callback<> whenReady) const override {
            way += "recruiting";
            whenReady();
        }
        engine::Node* RecruitButton() const override { return UIManager::WindowParent()->FindDeep("Accel"); }
    };
    struct Lesson : api::Guide {
        bool IsGuiding() const override { return true; }
    };
    const api::StandIn<Stores> stores;
    {
        const api::StandIn<Lesson> lesson;
        TutorialHelper::Jump(ActionConditionTypeEnum::InviteShopMgr, Missions()[0]);
    }
    TutorialHelper::Jump(ActionConditionTypeEnum::InviteShopMgr, Missions()[0]);
    Do("step 2.9");
    EXPECT_EQ(stores.way, "city 0 ");
    Do("step 0.6");
    EXPECT_EQ(stores.way, "city 0 recruiting");
    EXPECT_TRUE(IsHandOn(*stores.RecruitButton()));
}

// A player who buys nothing but what the tutorial and the chain ask for, and has the members.
TEST_F(ChainTest, UpToTheClubNothingIsAskedForBeforeWhatItNeeds) {
    HaveMembers(GameDataManager::GameSetting().unlockesportsneedmembers());
    Record<HallDecorationUserData>().AddDec("Dec_Desk2_1", false);
    Record<HallDecorationUserData>().AddDec("Dec_PC2_1", false);
    int order = 0;
    for (const TutorialMissionCfg& mission : Missions()) {
        SCOPED_TRACE(mission.id());
        const std::string &type = mission.actiontype(), &id = mission.value1();
        ASSERT_EQ(mission.order(), ++order);
        if (type == "UnlockESports") {
            return;
        }
        if (type == "PurchaseDec") {
            const HallDecorateCfg* const dec = GameDataManager::HallDecoratCfgs().FindConfig(id);
            ASSERT_NE(dec, nullptr);
            EXPECT_TRUE(ConditionHelper::IsMeetCondition(dec->finds()) &&
                        ConditionHelper::IsMeetCondition(dec->unlocks()));
            EXPECT_TRUE(Record<HallDecorationUserData>().AddDec(id, false));
        } else if (type == "PurchaseGame") {
            const PcGameCfg* const game = GameDataManager::PcGameCfgs().FindConfig(id);
            ASSERT_NE(game, nullptr);
            EXPECT_TRUE(
                ConditionHelper::IsMeetCondition(game->finds()) &&
                ConditionHelper::IsMeetCondition(PcGameLevels::GetLvupCondition(*PcGameLevels::Find(*game, 1))));
            EXPECT_TRUE(Record<PcGameUserData>().BuyItem(id));
        } else if (type == "PurchaseStaff") {
            const StaffCfg* const staff = GameDataManager::StaffCfgs().FindConfig(id);
            ASSERT_NE(staff, nullptr);
            EXPECT_TRUE(ConditionHelper::IsMeetCondition(staff->finds()));
        }
    }
    FAIL() << "the chain never comes to the club";
}

} // namespace
} // namespace cafe
