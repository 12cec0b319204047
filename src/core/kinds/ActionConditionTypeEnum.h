/*
 * Gives each kind of counted action a fixed number and describes the enumerators to Boost, so that
 * generic code can go through them and match their names with their values.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// What missions, achievements and events count.
enum class ActionConditionTypeEnum {
    // An enum field that is value-initialised holds zero, so it reads as Nil and not as a real
    // action.
    Nil = 0,
    CompleteDailyMission = 2001,
    EarnGold = 2002,
    EarnVip = 2003,
    ReceivingCustomer = 2004,
    EarnHallPlaceAwardGold = 2005,
    SoldCoffee = 2006,
    Publicity = 2007,
    Expatriates = 2008,
    EarnPrivateRoom = 2009,
    Train = 2010,
    Competition = 2011,
    GetChampion = 2012,
    SoldFoodcourt = 2013,
    GetGoodse = 2014,
    // 2015, 2018 and 2021 aren't taken, so these values can't serve as an index or be counted
    // through.
    PlayHardwareGame = 2016,
    PurchaseHardware = 2017,
    UnlockESports = 2019,
    PurchaseESportsArea = 2020,
    PurchaseTeamMember = 2022,
    PurchaseDec = 2023,
    PurchaseGame = 2024,
    PurchaseStaff = 2025,
    EarnVipGold = 2026,
    GetVipGameTop = 2027,
    GetVipGame1002Top = 2028,
    GetVipGame1003Top = 2029,
    UnlockVIPRoom = 2030,
    PlayVIPGame = 2031,
    BuyAllMidAutumn = 2032,
    BuyAllCthulhu = 2033,
    GetVipGameTop5 = 2034,
    // These two lie below the 2000s although they follow them here: a range test such as value >=
    // 2001 leaves them out.
    LadderComplete_Any = 200,
    LadderRankGreater = 210,
    OpenFlagship = 3001,
    ShopMgrNum = 3002,
    SubbranchPK = 3003,
    SubbranchLvUpFloor = 3004,
    DayGetDiamond = 3005,
    BuyChengDuStoreFront = 3006,
    BuyChengDuEnemyStore = 3007,
    PKDebrisEnemyStore = 3008,
    LvUpShopMgr = 3009,
    InviteShopMgr = 3010,
};
// The list is kept by hand. An enumerator missing here still compiles, but code that goes through
// the described names doesn't find it.
BOOST_DESCRIBE_ENUM(ActionConditionTypeEnum, Nil, CompleteDailyMission, EarnGold, EarnVip, ReceivingCustomer,
                    EarnHallPlaceAwardGold, SoldCoffee, Publicity, Expatriates, EarnPrivateRoom, Train, Competition,
                    GetChampion, SoldFoodcourt, GetGoodse, PlayHardwareGame, PurchaseHardware, UnlockESports,
                    PurchaseESportsArea, PurchaseTeamMember, PurchaseDec, PurchaseGame, PurchaseStaff, EarnVipGold,
                    GetVipGameTop, GetVipGame1002Top, GetVipGame1003Top, UnlockVIPRoom, PlayVIPGame, BuyAllMidAutumn,
                    BuyAllCthulhu, GetVipGameTop5, LadderComplete_Any, LadderRankGreater, OpenFlagship, ShopMgrNum,
                    SubbranchPK, SubbranchLvUpFloor, DayGetDiamond, BuyChengDuStoreFront, BuyChengDuEnemyStore,
                    PKDebrisEnemyStore, LvUpShopMgr, InviteShopMgr)

} // namespace cafe
