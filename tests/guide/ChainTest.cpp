/*
 * Plays the chain of tutorial missions through the real interface: claiming awards, following the
 * Go button from various places, and checking that the configured order can be played. Most tests
 * put the chain at a chosen mission with SkipTo, press the button as a player would, and then look
 * for a window, a text or the pointing hand. The last two tests read the configuration instead and
 * walk the missions in order. Taps are followed by steps of time, because windows, scenes and the
 * hand need a while to appear.
 */
#include "GoalsWorld.h"

#include "api/Branches.h"
#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "core/events/HallEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "cvgame/GameSetting.pb.h"
#include "engine/draw/Image.h"
#include "engine/scene/Scene.h"
#include "esports/series/ESportsMatchSteps.h"
#include "goods/conditions/ConditionHelper.h"
#include "guide/GuideHandTips.h"
#include "guide/chain/GetTutorialMissionAwardsOperation.h"
#include "guide/chain/TutorialHelper.h"
#include "guide/chain/TutorialMissionObservers.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/games/PcGameUserData.h"
#include "startup/GameObserverManager.h"
#include "ui/StackPopManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {
namespace {

struct ChainTest : GoalsWorld {
    static TutorialMissionUserData& Chain() { return Record<TutorialMissionUserData>(); }
    static const std::vector<TutorialMissionCfg>& Missions() {
        return GameDataManager::TutorialMissionCfgs().DesList();
    }

    // Progress is cleared before the mission is observed, because arming a goal may already find
    // something done, and clearing afterwards would wipe that out.
    static void SkipTo(const TutorialMissionCfg& mission) {
        Chain().SetCurrentMissionOrder(mission.order());
        Chain().SetActionProgress(0);
        GameObserverManager::Find<TutorialMissionObservers>()->ObserveCurrentMission();
    }
    // Takes the first mission with this type and first value; an empty id matches only an empty
    // value. The assertion leaves just this helper, so after a miss the test goes on with the
    // mission it had before.
    static void SkipTo(std::string_view type, std::string_view id = "") {
        const auto found = std::ranges::find_if(
            Missions(), [&](const auto& each) { return each.actiontype() == type && each.value1() == id; });
        ASSERT_NE(found, Missions().end()) << type;
        SkipTo(*found);
    }
    // The same button claims the award when the mission is done and shows the way when it is not.
    // The 0.3 gives the window time to open before Go is tapped.
    void PressTheButton() const {
        WithoutNews();
        for (const char* const line :
             {"tap MissionStrip/Mission", "step 0.3", "tap Pop_TutorialMission/Panel/Inner/Go"}) {
            Do(line);
        }
    }
    // They lie over the mission, and so do messages.
    void WithoutNews() const {
        UIManager::Instance()->UINotification->ClearnAll(true);
        Do("step 3");
    }
    // Waits up to 100 steps of 0.1, so 10 in all, and comes back empty if no hand appears. A hand
    // that is already there costs no time.
    std::optional<Vec2> WaitForHand() const {
        const GuideHandTips& hand = *GuideManager::Instance().HandTips();
        for (int i = 0; i < 100 && !hand.Place(); ++i) {
            Do("step 0.1");
        }
        return hand.Place();
    }
    // A faded hand does not count, hence the look at its alpha. The distance is taken across the
    // screen only, without depth, and must be under 0.3 world units.
    static bool IsHandOn(const engine::Node& target) {
        const auto* const hand = GuideManager::Instance().HandTips()->GetNode().GetBelow<engine::Image>();
        const Vec3 gap = hand->GetNode().WorldPosition() - target.WorldPosition();
        return hand->GetColor().a > 0.5F && std::hypot(gap.x, gap.y) < 0.3F;
    }
};

TEST_F(ChainTest, AnAwardComesOnceAndWhatIsOwnedAlreadyCountsForTheNextMission) {
    const std::string first = Chain().Mission()->id();
    // Bought ahead of its turn: the game belongs to the second mission, which must find it once
    // the first is paid out.
    Record<PcGameUserData>().BuyItem("pcgame_1002");
    Happen<OnPublicitySucArgs>(MEventType::OnPublicitySuc, 2);
    EXPECT_FALSE(GetTutorialMissionAwardsOperation(first).ClaimAwards());
    Open();
    EXPECT_EQ(Chain().ActionProgress, 2);
    Happen<OnPublicitySucArgs>(MEventType::OnPublicitySuc, 4);
    // 2 and 4 would make 6, but progress stops at 3, where the mission is done.
    EXPECT_EQ(Chain().ActionProgress, 3);

    const std::int64_t coins = Coins();
    Do("events");
    PressTheButton();
    EXPECT_NE(Do("events").find("支线任务_1002"), std::string::npos);
    ASSERT_TRUE(Chain().HasDone());
    EXPECT_FALSE(GetTutorialMissionAwardsOperation(first).ClaimAwards()) << "it is the second one that is done";
    Open();
    EXPECT_EQ(Chain().CurrentMissionOrder, 2);
    // One award of 100, although the claim was tried once too early and once again after the
    // payment.
    EXPECT_EQ(Coins(), coins + 100);
    EXPECT_TRUE(Has("mission_strip_done"));
}

TEST_F(ChainTest, TheStripGoesForGoodWithTheLastMission) {
    SkipTo(Missions().back());
    // Filled up to the target directly, so that the button pays out instead of leading somewhere.
    Chain().SetActionProgress(TutorialMissionUserData::TargetOf(Missions().back()));
    PressTheButton();
    EXPECT_FALSE(Has("mission_seal"));
    Open();
    EXPECT_FALSE(Chain().HasMission());
    EXPECT_FALSE(Has("mission_seal"));
    // Orders start at 1 and are turned into an index by taking 1 off, so order 0 asks for index
    // -1, which gives null and an error in the log.
    EXPECT_EQ(GameDataManager::TutorialMissionCfgs().GetMissionByOrder(0), nullptr);
    EXPECT_TRUE(Logged("Index Error, index=-1"));
}

TEST_F(ChainTest, GoOpensThePlaceOrSaysWhatIsMissing) {
    // Builds the text of a condition with the game's own helper, so the rows expect whatever
    // wording the player gets to see.
    const auto needs = [](ConditionTypeEnum type, const char* value) {
        return ConditionHelper::ConvertToString(DefaultConditioin(type, value));
    };
    // What is seen is either a window, a place or the text of an unmet condition. The rows about
    // computers have 60 members, and only there a hand has to point at something inside the
    // window.
    const struct {
        const char *type, *id;
        int members;
        std::string seen, pointedAt;
    } cases[] = {
        {"PurchaseDec", "Dec_Snacks_1", 0, "StackPop_BuyFitment", ""},
        {"PurchaseDec", "Dec_Coffeebar_1", 0, needs(ConditionTypeEnum::needVIP, "40"), ""},
        {"PurchaseDec", "Dec_Desk1_3", 0, needs(ConditionTypeEnum::unlockHallDec, "Dec_Desk1_2"), ""},
        {"PurchaseGame", "pcgame_1002", 0, "StackPop_BuyGame", ""},
        {"PurchaseStaff", "staff_1001", 0, "StackPop_StaffInfo", ""},
        {"PurchaseStaff", "staff_1003", 0, needs(ConditionTypeEnum::needVIP, "99"), ""},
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
        // Each row leaves windows open or the player in another place, so everything is closed and
        // the hall entered again before the next one.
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
        // Leads back to the hall, so the first round starts inside the club and the second from
        // outside it; both have to end at the right card.
        Do("enter");
    }
}

TEST_F(ChainTest, EveryMissionHasAWayAndOneToAFeatureThatIsNotOpenDoesNoHarm) {
    for (const TutorialMissionCfg& mission : Missions()) {
        // Throws for a type that cannot be parsed, so a misspelt mission fails the test here.
        const auto type = ActionCondition::ParseType(mission.actiontype()).value();
        // These are left out because they do open something, as the test of the Go button shows;
        // the others must not open a window while their feature is closed.
        if (type != ActionConditionTypeEnum::Publicity && !mission.actiontype().starts_with("Purchase")) {
            TutorialHelper::Jump(type, mission);
        }
    }
    Do("step 2");
    EXPECT_FALSE(Has("Pop_"));
    // A kind with no way to show reports itself in the log instead of doing nothing unseen.
    TutorialHelper::Jump(ActionConditionTypeEnum::EarnGold, Missions()[0]);
    EXPECT_TRUE(Logged("TODO type=EarnGold"));
}

// From the hall, the map of the cities, the store itself, and the map of its rivals.
TEST_F(ChainTest, GoShowsTheWayThroughTheBranchStoresFromAnywhere) {
    // Buys and builds the first store and hires a manager, so that the goals below have something
    // to point at.
    for (const char* const line :
         {"enter branches", "step 2", "tap ChengDu", "step 1.5", "tap Purchase", "step 3", "tap ChengDu", "step 3",
          "tap Build", "step 2", "tap Kinds/6/Build", "step 8", "tap FindShopManager", "step 1", "tap Street/Hire",
          "step 6", "tap 320 600", "step 1"}) {
        Do(line);
    }
    // The ways all begin in the hall, so a round does not depend on where the last one ended.
    const std::vector<std::string> toHall{"enter"}, toMap{"enter", "enter branches"},
        toStore{"enter", "enter branches", "tap ChengDu"},
        toRivals{"enter", "enter branches", "tap ChengDu", "step 3", "tap EnemyStores"};
    // The hand shows the next step and not always the goal itself: for the rival store it points
    // at EnemyStores from the hall and the map, but at the rival from inside the store.
    const struct {
        const char *type, *id;
        std::string fromHall, fromMap, fromStore, fromRivals;
    } cases[] = {
        {"OpenFlagship", "XiAn", "Subbranch", "At_XiAn/XiAn/City", "At_XiAn/XiAn/City", "At_XiAn/XiAn/City"},
        {"BuyChengDuStoreFront", "2", "StorefrontsView_1", "StorefrontsView_1", "StorefrontsView_1",
         "StorefrontsView_1"},
        {"LvUpShopMgr", "", "Managers", "Managers", "Managers", "Managers"},
        {"BuyChengDuEnemyStore", "2", "EnemyStores", "EnemyStores", "ChengDu_XiongMaoJiDi", "ChengDu_XiongMaoJiDi"},
    };
    for (const auto& each : cases) {
        for (const auto& [way, target] : {std::pair(toHall, each.fromHall),
                                          {toMap, each.fromMap},
                                          {toStore, each.fromStore},
                                          {toRivals, each.fromRivals}}) {
            SCOPED_TRACE(Format("{} from {}", each.type, way.back()));
            SkipTo(each.type, each.id);
            for (const std::string& line : way) {
                Do(line);
            }
            Do("step 3");
            WithoutNews();
            // A way of one line ends in the hall, where the strip hangs; elsewhere the mission has
            // its button in the frame.
            Do(way.size() == 1 ? "tap MissionStrip/Mission" : "tap Frame/Mission");
            Do("step 0.5");
            Do("tap Pop_TutorialMission/Panel/Inner/Go");
            const std::optional<Vec2> hand = WaitForHand();
            // Splits a target at its first slash: \"At_XiAn/XiAn/City\" gives \"At_XiAn\",
            // searched at any depth, and then the path \"XiAn/City\" below it. Without a slash the
            // position is cut to the length of the text, so the whole of it is one name.
            const auto slash = std::min(target.find('/'), target.size());
            const engine::Node* seen = engine::Scene::Get().Root().FindDeep(target.substr(0, slash));
            seen = seen != nullptr && slash < target.size() ? seen->Find(target.substr(slash + 1)) : seen;
            EXPECT_TRUE(seen != nullptr && hand && GuideHandTips::AreaOf(*seen).Contains(*hand)) << target;
        }
    }
}

// Whoever is in another city by then.
TEST_F(ChainTest, GoStaysInTheCityOnShow) {
    Do("enter branches");
    Do("cause WuHan");
    Do("enter");
    using enum ActionConditionTypeEnum;
    for (const auto& [type, target] : {std::pair(BuyChengDuStoreFront, "StorefrontsView_0"), // its row names no floor
                                       {InviteShopMgr, "Hire"},
                                       {LvUpShopMgr, "Managers"},
                                       {PKDebrisEnemyStore, "SpecialPlace"},
                                       {BuyChengDuEnemyStore, "XiAn_DaXueCheng"}}) {
        SCOPED_TRACE(target);
        for (const char* const line : {"enter", "enter branches", "tap XiAn", "step 3"}) {
            Do(line);
        }
        // The mission is empty, so only the type and the city on show can decide where this leads.
        TutorialHelper::Jump(type, {});
        Do("step 3");
        // XiAn is city 1. Even the kinds with ChengDu in their names must not switch to city 0,
        // which is on show again only after the return to the hall.
        EXPECT_EQ(api::Branches::Get().CityOnShow(), 1);
        EXPECT_NE(engine::Scene::Get().Root().FindDeep(target), nullptr);
    }
    Do("enter");
    EXPECT_EQ(api::Branches::Get().CityOnShow(), 0);
}

TEST_F(ChainTest, AFlagshipStoreThatAFilmHelpedToBuyCounts) {
    Do("enter branches");
    // Leaves exactly 170 diamonds whatever there was before: with 500, 330 are taken away.
    Do(Format("goods goods_diamond -{}", Count("goods_diamond") - 170));
    SkipTo("OpenFlagship", "ChengDu");
    Do("step 2");
    Do("tap ChengDu");
    Do("step 1.5");
    EXPECT_FALSE(Chain().HasDone());
    Do("tap Buttons/Film");
    // Long enough for the film to end and the purchase to follow; the mission must then be done
    // without another tap.
    Do("step 40");
    EXPECT_TRUE(Chain().HasDone());
}

// The cups on the way to the branch stores need corners of the club.
TEST_F(ChainTest, WhatTheCupsNeedIsAskedFor) {
    using ExtendMethods::ToInt;
    std::map<std::string, int> levels;
    for (const TutorialMissionCfg& mission : Missions()) {
        // Only missions before the first flagship store count, since a cup on the way there cannot
        // wait for later ones.
        if (mission.actiontype() == "OpenFlagship") {
            break;
        }
        if (mission.actiontype() == "PurchaseESportsArea") {
            // The suffix makes the key match the ids in the cups' conditions. If an area is asked
            // for several times, the last level stays.
            levels[mission.value1() + "_0"] = ToInt(mission.value2());
        }
    }
    for (const ESportsMatchCfg& cup : GameDataManager::ESportsMatchCfgs().DesList()) {
        for (const DefaultConditioin& condition : ESportsMatchSteps::GetEnrollCondition(cup)) {
            if (condition.ConditionType == "ESportsArea") {
                // An area that no mission asks for reads as 0 here, so a cup that needs any level
                // of it fails.
                EXPECT_GE(levels[condition.ConditionValue[0]], ToInt(condition.ConditionValue[1])) << cup.id();
            }
        }
        // Comes after the check, so the cup that opens the branch stores is tested as well, and
        // the cups behind it are not.
        if (cup.id() == GameDataManager::GameSetting().unlockbranchcondition()) {
            return;
        }
    }
    FAIL() << "no cup opens the branch stores";
}

// A player who buys nothing but what the tutorial and the chain ask for, computers with each desk, and has the members.
TEST_F(ChainTest, UpToTheClubNothingIsAskedForBeforeWhatItNeeds) {
    // Members come from playing and not from missions, so the number the club needs is given at
    // the start.
    HaveMembers(GameDataManager::GameSetting().unlockesportsneedmembers());
    Record<HallDecorationUserData>().AddDec("Dec_Desk2_1", false);
    Record<HallDecorationUserData>().AddDec("Dec_PC2_1", false);
    int order = 0;
    for (const TutorialMissionCfg& mission : Missions()) {
        SCOPED_TRACE(mission.id());
        const std::string &type = mission.actiontype(), &id = mission.value1();
        // Orders must run 1, 2, 3 without gaps or repeats, because a mission is looked up by its
        // order.
        ASSERT_EQ(mission.order(), ++order);
        if (type == "UnlockESports") {
            return;
        }
        if (type == "PurchaseDec") {
            const HallDecorateCfg* const dec = GameDataManager::HallDecoratCfgs().FindConfig(id);
            ASSERT_NE(dec, nullptr);
            // Checked before the purchase, against what earlier missions have brought; afterwards
            // the decoration could meet a condition by itself.
            EXPECT_TRUE(ConditionHelper::IsMeetCondition(dec->finds()) &&
                        ConditionHelper::IsMeetCondition(dec->unlocks()));
            EXPECT_TRUE(Record<HallDecorationUserData>().AddDec(id, false));
            if (id.starts_with("Dec_Desk")) {
                // The name of a desk has 8 letters before its numbers, so \"Dec_Desk1_2\" brings
                // the computer \"Dec_PC1_2\".
                Record<HallDecorationUserData>().AddDec("Dec_PC" + id.substr(8), false);
            }
        } else if (type == "PurchaseGame") {
            const PcGameCfg* const game = GameDataManager::PcGameCfgs().FindConfig(id);
            ASSERT_NE(game, nullptr);
            // A game must be visible and its first level affordable in terms of conditions before
            // it is added to the record.
            EXPECT_TRUE(
                ConditionHelper::IsMeetCondition(game->finds()) &&
                ConditionHelper::IsMeetCondition(PcGameLevels::GetLvupCondition(*PcGameLevels::Find(*game, 1))));
            EXPECT_TRUE(Record<PcGameUserData>().BuyItem(id));
        } else if (type == "PurchaseStaff") {
            const StaffCfg* const staff = GameDataManager::StaffCfgs().FindConfig(id);
            ASSERT_NE(staff, nullptr);
            // Staff are only checked and not added to the record, so no later mission can lean on
            // them here.
            EXPECT_TRUE(ConditionHelper::IsMeetCondition(staff->finds()));
        }
    }
    // Reached only if the chain has no mission to unlock the club, in which case the walk would
    // have proved too little.
    FAIL() << "the chain never comes to the club";
}

} // namespace
} // namespace cafe
