/*
 * Numbers the stacked pops and describes them for Boost.Describe, so that code can turn a value
 * into its name and back. Enumerators and description are two separate lists here, and a new pop
 * has to be entered in both.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Stacked pops. Each name here is also the name of its template and of its class.
enum class StackPopEnum {
    // Numbers are unique only within this enum: 2001 is also Pop_Settings in PopName. None is 0,
    // so StackPopEnum{} names no pop.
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
    // Begins with Stack_ and not StackPop_, so code that works with the names can't count on a
    // common prefix.
    Stack_SubbranchDebrisScrollView = 2037,
    StackPop_AddItemsGrid = 2038,
    StackPop_DebrisItemsGrid_4 = 2039,
};
// A name left out here still compiles but is missing from the description, while one that isn't an
// enumerator fails to compile.
BOOST_DESCRIBE_ENUM(StackPopEnum, StackPop_BuyFitment, StackPop_BuyGame, StackPop_StaffInfo, StackPop_InBagItem,
                    StackPop_Collection, StackPop_ESports_AreaBuild, StackPop_ESports_MemberInfo,
                    StackPop_ESports_Train_SelectMember, StackPop_SponsorInfo, StackPop_RunScore, StackPop_RankingList,
                    StackPop_GetNewPcComponent, StackPop_PcComponentInfo, StackPop_HasGetNewComponentPanel,
                    StackPop_ItemsGrid_4, StackPop_HardwareAddGameTimes, StackPop_HardwareAddInGameHandleTimes,
                    StackPop_BuyFitment2, StackPop_MOBARune, StackPop_MOBALadderOffline, StackPop_MOBALadderAddTimes,
                    StackPop_MOBASeasonBonus, StackPop_MOBASeasonBonusClaim, StackPop_ContentOnly,
                    StackPop_SubbranchSwapShopManagerView, Stack_SubbranchDebrisScrollView, StackPop_AddItemsGrid,
                    StackPop_DebrisItemsGrid_4)

} // namespace cafe
