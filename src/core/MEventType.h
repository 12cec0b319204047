/*
 * Holds the single list of events, from which macros make the forward declarations of the records,
 * the values of MEventType and the test IsRecordOf. CAFE_EVENTS takes two macros, X for rows with
 * a record and ALONE for rows without; each use defines them, expands the list and undefines them
 * again, so a new row reaches every use at once. MEventCentre asks IsRecordOf before it adds a
 * listener or sends an event, so the record named in a row decides which of those calls get
 * through.
 */
#pragma once

#include <string_view>
#include <type_traits>

namespace cafe {

// Everything that the parts of the game tell each other: name, number, and the record that goes with it. Those that go
// alone have none. Some names share a number: they are one event, and their listeners are told apart by the record that
// they take.
#define CAFE_EVENTS(X, ALONE)                                                                                          \
    X(OnDataVerifyFailed, 10010, OnDataVerifyFailedArgs)                                                               \
    X(OnMissionProgressUpdate, 20070, OnMissionProgressUpdateArgs)                                                     \
    X(OnMissionClaimAward, 20080, OnMissionClaimAwardArgs)                                                             \
    X(OnLevelUpSuc, 20090, OnLevelUpSucArgs)                                                                           \
    X(OnReceivingCustomer, 20090, OnReceivingCustomerArgs)                                                             \
    X(EarnHallPlaceAwardGold, 20100, EarnHallPlaceAwardGoldArgs)                                                       \
    X(OnSoldCoffee, 20110, OnSoldCoffeeArgs)                                                                           \
    X(OnSoldFoodcourt, 20111, OnSoldFoodcourtArgs)                                                                     \
    X(OnExpatriatesAccept, 20120, OnExpatriatesAcceptArgs)                                                             \
    X(OnExpatriatesComplete, 20121, OnExpatriatesCompleteArgs)                                                         \
    X(OnAddDecoratSuc, 20130, OnAddDecoratSucArgs)                                                                     \
    X(OnEarnPrivateRoom, 20130, OnEarnPrivateRoomArgs)                                                                 \
    X(OnUseDecoratSuc, 20140, OnUseDecoratSucArgs)                                                                     \
    X(OnAchievementClaimAward, 20160, OnAchievementClaimAwardArgs)                                                     \
    X(OnAchievementProgressUpdate, 20170, OnAchievementProgressUpdateArgs)                                             \
    X(OnPlaceAwardChanged, 20180, OnPlaceAwardChangedArgs)                                                             \
    X(OnGetPlaceAwardSuc, 20230, OnGetPlaceAwardSucArgs)                                                               \
    X(OnGetAssignmentAward, 20240, OnGetAssignmentAwardArgs)                                                           \
    X(OnSpawnAssignment, 20250, OnSpawnAssignmentArgs)                                                                 \
    X(OnSelectAssignmentCus, 20260, OnSelectAssignmentCusArgs)                                                         \
    ALONE(OnConditionInit_NoArgs, 20270)                                                                               \
    X(OnBagGoodsItemCountChanged, 20280, OnBagGoodsItemCountChangedArgs)                                               \
    X(OnESportsAreaChanged, 20300, OnESportsAreaChangedArgs)                                                           \
    X(OnESportsAreaLevelUp, 20301, OnESportsAreaLevelUpArgs)                                                           \
    ALONE(OnESportsUnlock_NoArgs, 20302)                                                                               \
    X(OnESportsMemberTrainStart, 20310, OnESportsMemberTrainStartArgs)                                                 \
    X(OnESportsMemberTrainComplete, 20311, OnESportsMemberTrainCompleteArgs)                                           \
    X(OnESportsMatchEnroll, 20330, OnESportsMatchEnrollArgs)                                                           \
    X(OnESportsMatchComplete, 20331, OnESportsMatchCompleteArgs)                                                       \
    ALONE(OnESportsMatchComplete1, 20332)                                                                              \
    X(OnTutorialMissionUpdateProgress, 20340, OnTutorialMissionUpdateProgressArgs)                                     \
    X(OnOutsideLevelChanged, 20350, OnOutsideLevelChangedArgs)                                                         \
    X(OnPCComponentLevelUp, 20360, OnPCComponentLevelUpArgs)                                                           \
    ALONE(OnInGameTimeChanged_NoArgs, 20370)                                                                           \
    ALONE(OnInGameTimePassDay_NoArgs, 20371)                                                                           \
    X(OnDeliverComplete, 20381, OnDeliverCompleteArgs)                                                                 \
    X(OnClearDeliverCDByAdsInMenu, 20382, OnClearDeliverCDByAdsInMenuArgs)                                             \
    X(OnDecIsFinded, 20390, OnDecIsFindedArgs)                                                                         \
    X(OnGameIsFinded, 20391, OnGameIsFindedArgs)                                                                       \
    X(OnStaffIsFinded, 20392, OnStaffIsFindedArgs)                                                                     \
    X(OnStaffLevelUp, 20393, OnStaffLevelUpArgs)                                                                       \
    X(OnGameCanLevelup, 20400, OnGameCanLevelupArgs)                                                                   \
    X(OnESportsGameChangeState, 20500, OnESportsGameChangeStateArgs)                                                   \
    X(OnPublicitySuc, 20600, OnPublicitySucArgs)                                                                       \
    X(OnPurchaseGameLvUp, 20700, OnPurchaseGameLvUpArgs)                                                               \
    X(OnESportsMemberLvUp, 20800, OnESportsMemberLvUpArgs)                                                             \
    X(OnGetOutCharSuc, 20900, OnGetOutCharSucArgs)                                                                     \
    X(OnUseConsumeGoods, 21000, OnUseConsumeGoodsArgs)                                                                 \
    X(OnPickUpDropNode, 21100, OnPickUpDropNodeArgs)                                                                   \
    ALONE(OnPlayHardwareGame_NoArgs, 21200)                                                                            \
    ALONE(OnMOBALadderComplete_NoArgs, 21300)                                                                          \
    ALONE(OnLanguageChanged_NoArgs, 30010)                                                                             \
    X(OnAppAFK, 30020, OnAppAFKArgs)                                                                                   \
    ALONE(OnGameAccelChanged_NoArgs, 30030)                                                                            \
    X(OnPopStateChanged, 30040, OnPopStateChangedArgs)                                                                 \
    X(OnSceneNodeFocused, 30050, OnSceneNodeFocusedArgs)                                                               \
    X(OnDailyMissionReset, 30060, OnDailyMissionResetArgs)                                                             \
    ALONE(OnVipRoomUnlock_NoArgs, 30070)                                                                               \
    ALONE(OnVipRoomPlayGame, 30071)                                                                                    \
    X(VipGameRankingTop, 30080, OnVipGameTopArgs)                                                                      \
    ALONE(AddShopManagerChip, 40000)                                                                                   \
    ALONE(OnAddShopManager, 50001)                                                                                     \
    ALONE(OnOpenFlagship, 50002)                                                                                       \
    ALONE(OnSubbranchPK, 50003)                                                                                        \
    ALONE(OnSubbranchLvUpFloor, 50004)                                                                                 \
    X(OnSubbranchBuyFloor, 50005, OnBuySubbranchFloorArgs)                                                             \
    X(OnSubbranchBuyEnemyStore, 50006, OnSubbranchBuyEnemyStoreArgs)                                                   \
    ALONE(OnSubbranckPKDebris, 50007)                                                                                  \
    ALONE(OnInviteShopMgr, 50008)                                                                                      \
    ALONE(OnLvUpShopMgr, 50009)                                                                                        \
    ALONE(OnGameInited_NoArgs, 99999)

// The records are in core/events.
#define CAFE_EVENT(name, id, Record) struct Record;
// Expands to nothing, since an event that goes alone has no record to declare. It still has to
// exist, because the list hands each row without a record to its second macro, and an undefined
// name would be left in the code and fail to compile.
#define CAFE_EVENT_ALONE(name, id)
// Yields lines such as struct OnAppAFKArgs; and no more. That is enough here, because IsRecordOf
// compares types and never needs their size or members, and it keeps this header free of the
// records' own includes. Code that builds a record or reads its members needs the full definition,
// which has to be in namespace cafe to be the same type as the one declared here.
CAFE_EVENTS(CAFE_EVENT, CAFE_EVENT_ALONE)
#undef CAFE_EVENT
#undef CAFE_EVENT_ALONE

enum class MEventType {
// The dots swallow the record, so one macro serves rows with three arguments and rows with two:
// OnAppAFK becomes OnAppAFK = 30020, and OnGameInited_NoArgs becomes OnGameInited_NoArgs = 99999.
// The comma left after the last one is allowed in an enum.
#define CAFE_EVENT(name, id, ...) name = id,
    // Rows with the same number become equal enumerators, which C++ permits: OnLevelUpSuc and
    // OnReceivingCustomer are both 20090, OnAddDecoratSuc and OnEarnPrivateRoom both 20130.
    // GameEventCentre uses the number as its key, so RemoveAllListeners with one of the names
    // takes away the listeners of both, and one owner can hold only one listener for the pair.
    // Give a new event a number that is not in the list yet, unless it is meant to share in this
    // way.
    CAFE_EVENTS(CAFE_EVENT, CAFE_EVENT)
#undef CAFE_EVENT
};

// The first name that bears the event's number.
std::string_view EventName(MEventType type);

// Is that the event's record, under any of its names? `void` is that of an event that goes alone.
template <class T>
constexpr bool IsRecordOf(MEventType type) {
// The outer test is settled while compiling, so for a given T only the rows that name it leave a
// comparison behind; for OnAppAFKArgs that is type == 30020 alone. The inner test then looks at
// the value. The match is exact: a const or reference type is not the record itself, so T has to
// be the bare type, as it is when Broadcast deduces it from its const T& argument.
#define CAFE_EVENT(name, id, Record)                                                                                   \
    if constexpr (std::is_same_v<T, Record>) {                                                                         \
        if (type == MEventType::name) {                                                                                \
            return true;                                                                                               \
        }                                                                                                              \
    }
// Passes the row on with void as its record, so an event that goes alone fits T = void and no
// other T. The calls of MEventCentre without a record test for void: OnAppAFK sent without its
// OnAppAFKArgs is logged and reaches nobody, and so is OnLanguageChanged_NoArgs sent with a
// record. CAFE_EVENT is looked up when the list is expanded, so both macros must still be defined
// below.
#define CAFE_EVENT_ALONE(name, id) CAFE_EVENT(name, id, void)
    // The rows are tried in turn and the first match returns, so a shared number accepts the
    // record of either name: 20090 is true for OnLevelUpSucArgs and for OnReceivingCustomerArgs,
    // whichever name the caller wrote. A T that stands in no row leaves no comparison at all, and
    // the answer is false for every event.
    CAFE_EVENTS(CAFE_EVENT, CAFE_EVENT_ALONE)
#undef CAFE_EVENT
#undef CAFE_EVENT_ALONE
    return false;
}

} // namespace cafe
