#pragma once

#include <string_view>

namespace cafe {

// Everything that the parts of the game tell each other. Some names share a number: they are one event, and their
// listeners are told apart by the record that they take.
#define CAFE_EVENTS(X)                                                                                                 \
    X(OnDataVerifyFailed, 10010)                                                                                       \
    X(OnMissionProgressUpdate, 20070)                                                                                  \
    X(OnMissionClaimAward, 20080)                                                                                      \
    X(OnLevelUpSuc, 20090)                                                                                             \
    X(OnReceivingCustomer, 20090)                                                                                      \
    X(EarnHallPlaceAwardGold, 20100)                                                                                   \
    X(OnSoldCoffee, 20110)                                                                                             \
    X(OnSoldFoodcourt, 20111)                                                                                          \
    X(OnExpatriatesAccept, 20120)                                                                                      \
    X(OnExpatriatesComplete, 20121)                                                                                    \
    X(OnAddDecoratSuc, 20130)                                                                                          \
    X(OnEarnPrivateRoom, 20130)                                                                                        \
    X(OnUseDecoratSuc, 20140)                                                                                          \
    X(OnAchievementClaimAward, 20160)                                                                                  \
    X(OnAchievementProgressUpdate, 20170)                                                                              \
    X(OnPlaceAwardChanged, 20180)                                                                                      \
    X(OnGetPlaceAwardSuc, 20230)                                                                                       \
    X(OnGetAssignmentAward, 20240)                                                                                     \
    X(OnSpawnAssignment, 20250)                                                                                        \
    X(OnSelectAssignmentCus, 20260)                                                                                    \
    X(OnConditionInit_NoArgs, 20270)                                                                                   \
    X(OnBagGoodsItemCountChanged, 20280)                                                                               \
    X(OnESportsAreaChanged, 20300)                                                                                     \
    X(OnESportsAreaLevelUp, 20301)                                                                                     \
    X(OnESportsUnlock_NoArgs, 20302)                                                                                   \
    X(OnESportsMemberTrainStart, 20310)                                                                                \
    X(OnESportsMemberTrainComplete, 20311)                                                                             \
    X(OnESportsMatchEnroll, 20330)                                                                                     \
    X(OnESportsMatchComplete, 20331)                                                                                   \
    X(OnESportsMatchComplete1, 20332)                                                                                  \
    X(OnTutorialMissionUpdateProgress, 20340)                                                                          \
    X(OnOutsideLevelChanged, 20350)                                                                                    \
    X(OnPCComponentLevelUp, 20360)                                                                                     \
    X(OnInGameTimeChanged_NoArgs, 20370)                                                                               \
    X(OnInGameTimePassDay_NoArgs, 20371)                                                                               \
    X(OnDeliverComplete, 20381)                                                                                        \
    X(OnClearDeliverCDByAdsInMenu, 20382)                                                                              \
    X(OnDecIsFinded, 20390)                                                                                            \
    X(OnGameIsFinded, 20391)                                                                                           \
    X(OnStaffIsFinded, 20392)                                                                                          \
    X(OnStaffLevelUp, 20393)                                                                                           \
    X(OnGameCanLevelup, 20400)                                                                                         \
    X(OnESportsGameChangeState, 20500)                                                                                 \
    X(OnPublicitySuc, 20600)                                                                                           \
    X(OnPurchaseGameLvUp, 20700)                                                                                       \
    X(OnESportsMemberLvUp, 20800)                                                                                      \
    X(OnGetOutCharSuc, 20900)                                                                                          \
    X(OnUseConsumeGoods, 21000)                                                                                        \
    X(OnPickUpDropNode, 21100)                                                                                         \
    X(OnPlayHardwareGame_NoArgs, 21200)                                                                                \
    X(OnMOBALadderComplete_NoArgs, 21300)                                                                              \
    X(OnLanguageChanged_NoArgs, 30010)                                                                                 \
    X(OnAppAFK, 30020)                                                                                                 \
    X(OnGameAccelChanged_NoArgs, 30030)                                                                                \
    X(OnPopStateChanged, 30040)                                                                                        \
    X(OnSceneNodeFocused, 30050)                                                                                       \
    X(OnDailyMissionReset, 30060)                                                                                      \
    X(OnVipRoomUnlock_NoArgs, 30070)                                                                                   \
    X(OnVipRoomPlayGame, 30071)                                                                                        \
    X(VipGameRankingTop, 30080)                                                                                        \
    X(AddShopManagerChip, 40000)                                                                                       \
    X(OnAddShopManager, 50001)                                                                                         \
    X(OnOpenFlagship, 50002)                                                                                           \
    X(OnSubbranchPK, 50003)                                                                                            \
    X(OnSubbranchLvUpFloor, 50004)                                                                                     \
    X(OnSubbranchBuyFloor, 50005)                                                                                      \
    X(OnSubbranchBuyEnemyStore, 50006)                                                                                 \
    X(OnSubbranckPKDebris, 50007)                                                                                      \
    X(OnInviteShopMgr, 50008)                                                                                          \
    X(OnLvUpShopMgr, 50009)                                                                                            \
    X(OnGameInited_NoArgs, 99999)

enum class MEventType {
#define CAFE_EVENT(name, id) name = id,
    CAFE_EVENTS(CAFE_EVENT)
#undef CAFE_EVENT
};

// The first name that bears the event's number.
constexpr std::string_view EventName(MEventType type) {
#define CAFE_EVENT(name, id)                                                                                           \
    if (type == MEventType::name) {                                                                                    \
        return #name;                                                                                                  \
    }
    CAFE_EVENTS(CAFE_EVENT)
#undef CAFE_EVENT
    return "";
}

} // namespace cafe
