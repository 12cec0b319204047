/*
 * Holds the pops in one list of name and number pairs, from which both the enum and its
 * description for Boost.Describe are made, so the two can't drift apart. CAFE_POPS takes a macro X
 * and applies it to each pair; CAFE_POP is defined twice below, once for each use. A new pop
 * therefore needs one line in the list and nothing else here. That line must end in a backslash
 * unless it is the last, and a // comment can't stand among the entries, because the joined lines
 * after it would become part of the comment.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Pops. Each name here is also the name of its template and of its class. `Nil` is none; `Any` is what a stacked pop
// names that needs no particular pop below it.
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

// The numbers are written out, so sorting or inserting entries doesn't change the value of others.
// They have gaps: 2006 has no entry, and a PopName cast from it would compile but match no name.
// The compiler rejects a name used twice, yet accepts a number used twice, and then two pops would
// compare equal. Nil is 0, so a value-initialised PopName{} is no pop. Numbers are unique only
// within this enum; 2001 is Pop_Settings here and Window_Start in WindowName.
enum class PopName {
// First use of the list: the pair Pop_Bag and 2010 becomes the enumerator Pop_Bag = 2010 with a
// comma behind it. The comma after the last entry is allowed in an enum.
#define CAFE_POP(name, number) name = number,
    // Passing the macro's bare name lets the list call it for each pair. It is undefined right
    // after, as the second use needs another body under the same name, and so that it doesn't leak
    // into sources that include this header. CAFE_POPS itself stays defined.
    CAFE_POPS(CAFE_POP)
#undef CAFE_POP
};
// Second use: the number is dropped and only the name is passed on, as the description takes the
// value from the enumerator itself. The macro turns the name into text as it is spelled, so
// Pop_GetPlaceAwawd is described with just these letters. Correcting a spelling here changes the
// text that any lookup by name gets.
#define CAFE_POP(name, number) BOOST_DESCRIBE_ENUM_ENTRY(PopName, name)
// Entries are written between BEGIN and END because the short form BOOST_DESCRIBE_ENUM takes a
// limited number of names, while this form grows with the list. It has to stand after the enum and
// in the same namespace, where Boost.Describe finds it through the enum's type. The descriptors
// come in the order of the list. The attribute keeps sources that include the header without using
// the description free of warnings about something unused.
[[maybe_unused]] BOOST_DESCRIBE_ENUM_BEGIN(PopName) CAFE_POPS(CAFE_POP) BOOST_DESCRIBE_ENUM_END(PopName);
#undef CAFE_POP

} // namespace cafe
