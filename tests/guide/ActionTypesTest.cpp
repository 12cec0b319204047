/*
 * Arms one counting goal for each row of a table, makes everything happen once for all of them,
 * and compares the counts at three moments: when armed, after the events, and when armed anew.
 * Tally is goal and configuration in one, so the observer under test writes its progress straight
 * into a number. The Far types replace the club, the matches, the VIP room and the branch stores,
 * and moving their steps from 0 to 1 changes what a goal finds there. Goals with bad
 * configurations come last and must leave an error in the log.
 */
#include "../QuietCafe.h"
#include "GoalsWorld.h"

#include "characters/staff/StaffUserData.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/events/BranchEvents.h"
#include "core/events/ClubEvents.h"
#include "core/events/GoalEvents.h"
#include "core/events/HallEvents.h"
#include "core/kinds/ESportsAreaTypeEnum.h"
#include "core/kinds/PCComponentTypeEnum.h"
#include "guide/goals/BaseActionConditionObsever.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/games/PcGameUserData.h"

#include <deque>

namespace cafe {
namespace {

using E = MEventType;

// A goal that only counts.
struct Tally final : BaseActionConditionObsever, ActionCondition {
    Tally(std::string actionType, std::vector<std::string> actionValues)
        : type(std::move(actionType)), values(std::move(actionValues)) {
        // Arming twice must count once: a second set of listeners would double the counts below.
        // Init can run here and not in the base, because it needs the overrides and the type and
        // values set above. The count is already 0 by then, so a state found while arming is kept.
        Init();
        Init();
    }
    // Disarmed here, while the overrides and their strings still exist; in the base destructor
    // they would be gone.
    ~Tally() override { DisInit(); }

    const std::string& ObserveID() const override { return type; }
    bool HasLocalData() const override { return true; }
    const ActionCondition& GetConfig() const override { return *this; }
    // Events that add up come through here, while states that are read as a whole, such as a
    // level, replace the count through SetProgress.
    void AdProgress(std::int64_t ad) override { count += ad; }
    void SetProgress(std::int64_t value) override { count = value; }
    std::string_view GetActionType() const override { return type; }
    std::vector<std::string> GetActionValues() const override { return values; }

    std::string type;
    std::vector<std::string> values;
    std::int64_t count = 0;
};

// A player who has come so far in all that lies beyond the hall.
struct Far {
    // Stays 0 while the goals are armed and becomes 1 before the first event, so each answer below
    // has a before and an after.
    int steps = 0;
};
struct FarClub : quiet::Club, Far {
    bool IsUnlock() const override { return steps > 0; }
    // The total goes from 0 to 4, and a member's level from 1 to 5, whichever area or member is
    // asked about. A goal without an event of its own must therefore still show the old number.
    std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum) const override { return 4 * steps; }
    std::optional<int> MemberLevel(std::string_view) const override { return 1 + 4 * steps; }
};
struct FarMatches : quiet::Matches, Far {
    // Goes from 12 to 10, so a goal for rank 10 is met afterwards and one for rank 9 is not.
    int BestRanking() const override { return 12 - 2 * steps; }
};
struct FarVipRoom : quiet::VipRoom, Far {
    bool IsUnlock() const override { return steps > 0; }
};
struct FarBranches : quiet::Branches, Far {
    // No city at first, then cities 0 and 1.
    bool HasCity(int city) const override { return city < 2 * steps; }
    int ShopManagerCount() const override { return 2 + steps; }
    // After the step, floors 0 and 1 of city 0 are owned. Goals count floors from 1, so armed anew
    // \"2\" is found and \"3\" is not.
    std::optional<int> FloorLevel(int city, int floor) const override {
        return city == 0 && floor < 2 * steps ? std::optional(1) : std::nullopt;
    }
    bool IsEnemyStoreBought(int city, std::string_view pkID) const override {
        // Index 1 is the second rival store, which the goal with the value \"2\" means; the goal
        // with \"1\" must stay at 0.
        return steps > 0 && city == 0 && pkID == GameDataManager::SubbranchCfgs().FindEnemyStore(0, 1)->PKID;
    }
};

using ActionTypesTest = GoalsWorld;

// All are armed at once and everything happens, each thing a different number of times: whoever listens to the wrong
// event, or lets the wrong record through, ends at another count. Then all are armed anew, as at the next start.
TEST_F(ActionTypesTest, EachCountsItsOwnEventsAndStatesAreFoundWhenArmed) {
    // The three numbers tell events from states. Earned gold is gone when armed anew (0, 150, 0),
    // a bought staff member is found again (0, 3, 3), and ReplayArea, which gets no event, shows
    // its level only then (0, 0, 4). Rows with the same type and another id must not react to each
    // other's records.
    const struct {
        const char *type, *id;
        int atFirst, afterwards, armedAnew;
    } cases[] = {
        {"EarnGold", "", 0, 150, 0},
        {"2002", "", 0, 150, 0},
        {"EarnVip", "", 0, 31, 0},
        {"EarnVipGold", "", 0, 32, 0},
        {"DayGetDiamond", "", 0, 33, 0},
        {"GetGoodse", "item1001", 0, 2, 1},
        {"CompleteDailyMission", "", 0, 2, 0},
        {"ReceivingCustomer", "", 0, 3, 0},
        {"EarnHallPlaceAwardGold", "", 0, 80, 0},
        {"EarnPrivateRoom", "", 0, 90, 0},
        {"SoldCoffee", "", 0, 4, 0},
        {"SoldFoodcourt", "", 0, 5, 0},
        {"Publicity", "", 0, 6, 0},
        {"Expatriates", "", 0, 7, 0},
        {"PlayHardwareGame", "", 0, 8, 0},
        {"PurchaseDec", "Dec_Plants_1", 0, 1, 1},
        {"PurchaseDec", "Dec_Plants_2", 0, 0, 0},
        {"BuyAllMidAutumn", "Dec_Plants_1,Dec_Snacks_1", 0, 1, 0},
        {"BuyAllCthulhu", "Dec_Plants_1,Dec_Plants_2", 0, 0, 0},
        {"PurchaseGame", "pcgame_1001", 1, 2, 2},
        {"PurchaseGame", "pcgame_1002", 0, 0, 0},
        {"PurchaseStaff", "staff_1001", 0, 3, 3},
        {"PurchaseHardware", "GPU", 1, 4, 1},
        {"PurchaseHardware", "Toaster", 0, 0, 0},
        {"UnlockESports", "", 0, 1, 1},
        {"PurchaseESportsArea", "PTArea", 0, 4, 4},
        {"PurchaseESportsArea", "CoachArea", 0, 4, 4},
        {"PurchaseESportsArea", "ReplayArea", 0, 0, 4},
        {"PurchaseTeamMember", "flick", 1, 5, 5},
        {"PurchaseTeamMember", "gu", 1, 1, 5},
        {"Train", "", 0, 9, 0},
        {"Competition", "", 0, 10, 0},
        {"GetChampion", "cup", 0, 1, 0},
        {"LadderComplete_Any", "", 0, 11, 0},
        {"LadderRankGreater", "10", 0, 11, 1},
        {"LadderRankGreater", "9", 0, 0, 0},
        {"UnlockVIPRoom", "", 0, 1, 1},
        {"PlayVIPGame", "", 0, 12, 0},
        {"GetVipGameTop", "darts", 0, 1, 0},
        {"GetVipGameTop5", "darts", 0, 2, 0},
        {"OpenFlagship", "XiAn", 0, 1, 1},
        {"OpenFlagship", "WuHan", 0, 0, 0},
        {"ShopMgrNum", "", 2, 3, 3},
        {"BuyChengDuStoreFront", "2", 0, 1, 1},
        {"BuyChengDuStoreFront", "3", 0, 0, 0},
        {"BuyChengDuEnemyStore", "2", 0, 1, 1},
        {"BuyChengDuEnemyStore", "1", 0, 0, 0},
        {"SubbranchPK", "", 0, 13, 0},
        {"SubbranchLvUpFloor", "", 0, 14, 0},
        {"PKDebrisEnemyStore", "", 0, 15, 0},
        {"LvUpShopMgr", "", 0, 16, 0},
        {"InviteShopMgr", "", 0, 17, 0},
    };
    // A new enumerator without a row fails the test by name. The kinds named here are let off; one
    // of them is tried at the end as a kind without a condition.
    const auto isCounted = [&](std::string_view kind) {
        return kind == "Nil" || kind == "GetVipGame1002Top" || kind == "GetVipGame1003Top" ||
               std::ranges::any_of(cases, [&](const auto& each) { return each.type == kind; });
    };
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ActionConditionTypeEnum>>(
        [&](auto kind) { EXPECT_TRUE(isCounted(kind.name)) << kind.name << " has no row above"; });
    api::StandIn<FarClub> club;
    api::StandIn<FarMatches> matches;
    api::StandIn<FarVipRoom> vipRoom;
    api::StandIn<FarBranches> branches;
    // A deque leaves its elements in place while it grows, so goals that are already armed never
    // move. It is declared after the Far objects and therefore destroyed before them.
    std::deque<Tally> tallies;
    for (const auto& each : cases) {
        EXPECT_EQ(tallies.emplace_back(each.type, std::vector<std::string>{each.id, "1"}).count, each.atFirst)
            << each.type;
    }
    // These have three values where the rows have two, and must not count even though their events
    // come.
    const Tally topOfThree("GetVipGameTop", {"darts", "1", ""}),
        allOfThree("BuyAllMidAutumn", {"Dec_Plants_1", "1", ""});
    Tally disarmed("SoldCoffee", {"", "1"});
    // Taking a goal down is final: the Init after it must not arm it again, or the four coffees
    // below would show up in its count.
    disarmed.DisInit();
    disarmed.Init();

    // Must come before the events, since goals look up the new levels and possessions when an
    // event reaches them.
    club.steps = matches.steps = vipRoom.steps = branches.steps = 1;
    // Only gains count: 150 gold less 100 still makes 150 earned. For item1001 each gain counts
    // once whatever its size, so +5, +5 and -1 make 2.
    for (const char* const change : {"goods_gold +150", "goods_gold -100", "goods_vip +31", "goods_coin +32",
                                     "goods_diamond +33", "item1001 +5", "item1001 +5", "item1001 -1"}) {
        Do(std::string("goods ") + change);
    }
    // Nothing is broadcast by hand for the decorations: adding them to the record has to be enough
    // for the goals.
    Record<HallDecorationUserData>().AddDec("Dec_Plants_1", false);
    Record<HallDecorationUserData>().AddDec("Dec_Snacks_1", false);
    Record<PcGameUserData>().BuyLevelUp("pcgame_1001");
    Happen<OnPurchaseGameLvUpArgs>(E::OnPurchaseGameLvUp, 1, {"pcgame_1001", 2});
    // The event carries only the id, so the level 3 must be in the record before it is sent.
    StaffUserDataArgs& admin = *Record<StaffUserData>().Find("staff_1001");
    admin.IsPurchased = true;
    admin.Level = 3;
    Happen<OnStaffLevelUpArgs>(E::OnStaffLevelUp, 1, {"staff_1001"});
    // Level 4 is only in the event and not in the record, which is why this goal is back at 1 when
    // armed anew. The CPU's 6 must not reach the goal for the GPU.
    Happen<OnPCComponentLevelUpArgs>(E::OnPCComponentLevelUp, 1, {"", PCComponentTypeEnum::GPU, 4});
    Happen<OnPCComponentLevelUpArgs>(E::OnPCComponentLevelUp, 1, {"", PCComponentTypeEnum::CPU, 6});
    Happen<OnMissionClaimAwardArgs>(E::OnMissionClaimAward, 2);
    Happen<OnReceivingCustomerArgs>(E::OnReceivingCustomer, 3);
    Happen(E::EarnHallPlaceAwardGold, 2, EarnHallPlaceAwardGoldArgs(40));
    Happen(E::OnEarnPrivateRoom, 2, OnEarnPrivateRoomArgs(45));
    Happen<OnSoldCoffeeArgs>(E::OnSoldCoffee, 4);
    Happen<OnSoldFoodcourtArgs>(E::OnSoldFoodcourt, 5);
    Happen<OnPublicitySucArgs>(E::OnPublicitySuc, 6);
    Happen<OnExpatriatesAcceptArgs>(E::OnExpatriatesAccept, 7);
    // Two different events lead to an area's level. The second one carries a 1, yet the goal has
    // to show 4, the total that the club reports.
    Happen<OnESportsAreaChangedArgs>(E::OnESportsAreaChanged, 1, {ESportsAreaTypeEnum::PTArea, ""});
    Happen<OnESportsAreaLevelUpArgs>(E::OnESportsAreaLevelUp, 1, {ESportsAreaTypeEnum::CoachArea, 1});
    Happen<OnESportsMemberLvUpArgs>(E::OnESportsMemberLvUp, 1, {"flick", 0});
    Happen<OnESportsMemberTrainStartArgs>(E::OnESportsMemberTrainStart, 9);
    // All 7 + 2 + 1 = 10 matches count as competitions, but only the last is both the right cup
    // and won.
    Happen<OnESportsMatchCompleteArgs>(E::OnESportsMatchComplete, 7, {"cup", false, true});
    Happen<OnESportsMatchCompleteArgs>(E::OnESportsMatchComplete, 2, {"league", true, true});
    Happen<OnESportsMatchCompleteArgs>(E::OnESportsMatchComplete, 1, {"cup", true, true});
    // Of the darts places, 1 and 5 are within the top five and 6 is just outside; the first place
    // at pool belongs to another game. That makes 1 for the top and 2 for the top five.
    for (const OnVipGameTopArgs& top : {OnVipGameTopArgs{"darts", 1}, {"darts", 5}, {"darts", 6}, {"pool", 1}}) {
        Happen(E::VipGameRankingTop, 1, top);
    }
    for (const int floor : {0, 1, 2}) {
        Happen<OnBuySubbranchFloorArgs>(E::OnSubbranchBuyFloor, 1, {floor});
    }
    Happen<OnSubbranchBuyEnemyStoreArgs>(E::OnSubbranchBuyEnemyStore);
    for (const auto& [event, times] : {std::pair(E::OnPlayHardwareGame_NoArgs, 8),
                                       {E::OnESportsUnlock_NoArgs, 1},
                                       {E::OnMOBALadderComplete_NoArgs, 11},
                                       {E::OnVipRoomUnlock_NoArgs, 1},
                                       {E::OnVipRoomPlayGame, 12},
                                       {E::OnOpenFlagship, 1},
                                       {E::OnAddShopManager, 1},
                                       {E::OnSubbranchPK, 13},
                                       {E::OnSubbranchLvUpFloor, 14},
                                       {E::OnSubbranckPKDebris, 15},
                                       {E::OnLvUpShopMgr, 16},
                                       {E::OnInviteShopMgr, 17}}) {
        for (int i = 0; i < times; ++i) {
            MEventCentre::Broadcast(event);
        }
    }

    for (std::size_t i = 0; i < tallies.size(); ++i) {
        SCOPED_TRACE(tallies[i].type + " " + cases[i].id);
        EXPECT_EQ(tallies[i].count, cases[i].afterwards);
        // Lives only for this line, so it shows what arming alone finds, with no event to help.
        EXPECT_EQ(Tally(tallies[i].type, tallies[i].values).count, cases[i].armedAnew);
    }
    EXPECT_EQ(topOfThree.count + allOfThree.count + disarmed.count, 0);

    // Neither an unknown name, nor a kind or number without a condition, nor an unknown place may
    // count or pass in silence. The log is taken in each round, so that an error is matched with
    // the goal that caused it.
    for (const auto& [type, error] : {std::pair("Dance", "填写的配置 = Dance"),
                                      {"GetVipGame1002Top", "没有对应的行为条件GetVipGame1002Top"},
                                      {"9999", "没有对应的行为条件9999"},
                                      {"OpenFlagship", "is about Atlantis"},
                                      {"PurchaseESportsArea", "is about Atlantis"}}) {
        EXPECT_EQ(Tally(type, {"Atlantis", "1"}).count, 0);
        const std::string log = TakeErrors();
        EXPECT_NE(log.find(error), std::string::npos)
            << Format("A goal of the kind {} should leave \"{}\" in the log, which has \"{}\"", type, error, log);
    }
}

} // namespace
} // namespace cafe
