#pragma once

#include "engine/base/Fields.h"

// All screens of the game. A screen's name here is also the name of its template and of its class.
namespace cafe {

enum class WindowName {
    Null = 0,
    Window_Start = 2001,
    Window_Main = 2002,
    Window_ESportsMatch = 2004,
    Window_ArcherGame = 2005,
    Window_FishingGame = 2006,
    Window_StickGame = 2007,
    Window_FlyingGame = 2008,
    Window_JumpingGame = 2009,
    Window_MOBA = 2010,
    Window_ContentOnly = 2011,
    SubbranchFlagshipStoreView = 2012,
    Window_SubbranchEnemyStoreMapView = 2013,
    SubbranchMapView = 2014,
};
BOOST_DESCRIBE_ENUM(WindowName, Null, Window_Start, Window_Main, Window_ESportsMatch, Window_ArcherGame,
                    Window_FishingGame, Window_StickGame, Window_FlyingGame, Window_JumpingGame, Window_MOBA,
                    Window_ContentOnly, SubbranchFlagshipStoreView, Window_SubbranchEnemyStoreMapView, SubbranchMapView)

// `Nil` is none; `Any` is what a stacked pop names that needs no particular pop below it.
#define CAFE_POPS(X)                                                                                                   \
    X(Nil, 0)                                                                                                          \
    X(Any, 1)                                                                                                          \
    X(Pop_Settings, 2001)                                                                                              \
    X(Pop_Menu, 2002)                                                                                                  \
    X(Pop_Mission, 2003)                                                                                               \
    X(Pop_Collection, 2004)                                                                                            \
    X(Pop_PopupEvent, 2005)                                                                                            \
    X(Pop_SyncTime, 2007)                                                                                              \
    X(Pop_MoreGame, 2008)                                                                                              \
    X(Pop_GetPlaceAwawd, 2009)                                                                                         \
    X(Pop_Bag, 2010)                                                                                                   \
    X(Pop_Expatriates, 2011)                                                                                           \
    X(Pop_ESports_AreaAndTeamMember, 2012)                                                                             \
    X(Pop_ESports_Train, 2013)                                                                                         \
    X(Pop_TutorialMission, 2016)                                                                                       \
    X(Pop_ReparePC, 2017)                                                                                              \
    X(Pop_SetName, 2018)                                                                                               \
    X(Pop_AllNight, 2019)                                                                                              \
    X(Pop_OutsideLevelUp, 2021)                                                                                        \
    X(Pop_PCLevelUp, 2022)                                                                                             \
    X(Pop_Lottery, 2023)                                                                                               \
    X(Pop_Deliver, 2024)                                                                                               \
    X(Pop_NewSponsor, 2025)                                                                                            \
    X(Pop_ESportsSelectMatch, 2026)                                                                                    \
    X(Pop_ESportsInMatch, 2027)                                                                                        \
    X(Pop_HardwareGameResultMaterial, 2028)                                                                            \
    X(Pop_HardwareGameResultItems, 2029)                                                                               \
    X(Pop_AddAccel, 2030)                                                                                              \
    X(Pop_ExtraCoins, 2031)                                                                                            \
    X(Pop_SpCus_TourGuide, 2040)                                                                                       \
    X(Pop_SpCus_BringGoods, 2050)                                                                                      \
    X(Pop_SpCus_Salesman, 2060)                                                                                        \
    X(Pop_FindStudent, 2070)                                                                                           \
    X(Pop_FindStudentClaimAward, 2071)                                                                                 \
    X(Pop_FindStudentFail, 2072)                                                                                       \
    X(Pop_NewCusEnter, 2080)                                                                                           \
    X(Pop_VersionUpdate, 2090)                                                                                         \
    X(Pop_OpenNotification, 2100)                                                                                      \
    X(Pop_RateUs, 2110)                                                                                                \
    X(Pop_Skin, 2120)                                                                                                  \
    X(Pop_GameMiJi, 2130)                                                                                              \
    X(Pop_ExpatriatesGet, 2150)                                                                                        \
    X(Pop_VipRoomRanking, 2160)                                                                                        \
    X(Pop_VipRoomStartGame, 2170)                                                                                      \
    X(Pop_AddVipGameNum, 2180)                                                                                         \
    X(Pop_GetPlaceAwawdVip, 2190)                                                                                      \
    X(Pop_VipGameLottery, 2200)                                                                                        \
    X(Pop_MOBALadder, 2201)                                                                                            \
    X(Pop_SubbranchUnlockCity, 2202)                                                                                   \
    X(Pop_ContentOnly, 2203)                                                                                           \
    X(Pop_CheckCloudData, 2204)                                                                                        \
    X(Pop_BackupCloudData, 2205)                                                                                       \
    X(Pop_Login, 2206)                                                                                                 \
    X(Pop_GetCloudDataFail, 2207)                                                                                      \
    X(SubbranchClaimPlaceAwardOfflineView, 2208)                                                                       \
    X(Pop_SubbranchEnemyStoreHasBuyView, 2209)                                                                         \
    X(Pop_SubbranchSwapShopManagerView, 2210)                                                                          \
    X(Pop_SubbranchShopManagerSelectListView, 2211)                                                                    \
    X(Pop_Test, 5000)                                                                                                  \
    X(Pop_WxTest, 6000)

enum class PopName {
#define CAFE_POP(name, number) name = number,
    CAFE_POPS(CAFE_POP)
#undef CAFE_POP
};
#define CAFE_POP(name, number) BOOST_DESCRIBE_ENUM_ENTRY(PopName, name)
[[maybe_unused]] BOOST_DESCRIBE_ENUM_BEGIN(PopName) CAFE_POPS(CAFE_POP) BOOST_DESCRIBE_ENUM_END(PopName);
#undef CAFE_POP

enum class StackPopEnum {
    StackPop_BuyFitment = 2001,
    StackPop_BuyGame = 2002,
    StackPop_StaffInfo = 2003,
    StackPop_InBagItem = 2004,
    StackPop_Collection = 2005,
    StackPop_ESports_AreaBuild = 2006,
    StackPop_ESports_MemberInfo = 2007,
    StackPop_ESports_Train_SelectMember = 2008,
    StackPop_SponsorInfo = 2009,
    StackPop_RunScore = 2011,
    StackPop_RankingList = 2012,
    StackPop_GetNewPcComponent = 2013,
    StackPop_PcComponentInfo = 2014,
    StackPop_HasGetNewComponentPanel = 2015,
    StackPop_ItemsGrid_4 = 2026,
    StackPop_HardwareAddGameTimes = 2027,
    StackPop_HardwareAddInGameHandleTimes = 2028,
    StackPop_BuyFitment2 = 2029,
    StackPop_MOBARune = 2030,
    StackPop_MOBALadderOffline = 2031,
    StackPop_MOBALadderAddTimes = 2032,
    StackPop_MOBASeasonBonus = 2033,
    StackPop_MOBASeasonBonusClaim = 2034,
    StackPop_ContentOnly = 2035,
    StackPop_SubbranchSwapShopManagerView = 2036,
    Stack_SubbranchDebrisScrollView = 2037,
    StackPop_AddItemsGrid = 2038,
    StackPop_DebrisItemsGrid_4 = 2039,
};
BOOST_DESCRIBE_ENUM(StackPopEnum, StackPop_BuyFitment, StackPop_BuyGame, StackPop_StaffInfo, StackPop_InBagItem,
                    StackPop_Collection, StackPop_ESports_AreaBuild, StackPop_ESports_MemberInfo,
                    StackPop_ESports_Train_SelectMember, StackPop_SponsorInfo, StackPop_RunScore, StackPop_RankingList,
                    StackPop_GetNewPcComponent, StackPop_PcComponentInfo, StackPop_HasGetNewComponentPanel,
                    StackPop_ItemsGrid_4, StackPop_HardwareAddGameTimes, StackPop_HardwareAddInGameHandleTimes,
                    StackPop_BuyFitment2, StackPop_MOBARune, StackPop_MOBALadderOffline, StackPop_MOBALadderAddTimes,
                    StackPop_MOBASeasonBonus, StackPop_MOBASeasonBonusClaim, StackPop_ContentOnly,
                    StackPop_SubbranchSwapShopManagerView, Stack_SubbranchDebrisScrollView, StackPop_AddItemsGrid,
                    StackPop_DebrisItemsGrid_4)

enum class GameViewName {
    GameView_Main = 3010,
    GameView_Outside = 3020,
    GameView_HardwareGame = 3030,
};
BOOST_DESCRIBE_ENUM(GameViewName, GameView_Main, GameView_Outside, GameView_HardwareGame)

// Parts of the main view, side by side.
enum class GameViewSceneType { Hall = 10, ESports = 20, VIPRoom = 30 };
BOOST_DESCRIBE_ENUM(GameViewSceneType, Hall, ESports, VIPRoom)

} // namespace cafe
