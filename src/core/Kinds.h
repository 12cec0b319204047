/*
 * Pairs each enum with a Boost.Describe list that gives templates its members' names and numbers
 * at compile time. JsonUtil relies on both: it writes a field or list item as the number and a map
 * key as the name, and reads either form. Names and numbers are therefore part of stored text, and
 * changing one alters what existing text means. A member missing from its list still compiles, but
 * its number is then not recognised, and a field being read keeps the value it had.
 */
#pragma once

#include "engine/base/Fields.h"

// Kinds that tables, saves and code know by the same names.
namespace cafe {

// What has to be true before something is offered, sold or levelled up.
enum class ConditionTypeEnum {
    // No member has the number 0, so a value-initialised condition equals none of them.
    needVIP = 10,
    needVIPRange = 11,
    needVIPRange_UnlockESports = 12,
    needCoins = 20,
    needOpenday = 30,
    unlockHallDec = 40,
    unlockGame = 50,
    unlockESport = 60,
    unlockVIPRoom = 70,
    needConsumeItem = 80,
    usingHallDec = 90,
    doneExpatriates = 100,
    getChampion = 110,
    needESportsRankEGreaterThan = 120,
    outsideDecLevel = 130,
    needScoreRange = 140,
    ESportsArea = 150,
    needVIPCoinLimitRange = 160,
    needDecUnlock = 170,
    needFindHallDec = 180,
    // Not the same as unlockVIPRoom above: the two differ in the first letter and in the number,
    // 190 against 70.
    UnlockVIPRoom = 190,
    ladderRankBetween = 200,
    unlockSubbranchCity = 210,
    unlockCityEnemy = 220,
    // The spelling is part of the name that a map key carries, so correcting it here would orphan
    // keys already written with it.
    unlcokCityFloorLevel = 230,
    unlcokBranchRange = 240,
    needUnlockSubbranch = 302,
    needSubbranchFloorNotFull = 303,
};
// The order of this list is free, since each entry brings its own number; what counts is that
// every member is in it.
BOOST_DESCRIBE_ENUM(ConditionTypeEnum, needVIP, needVIPRange, needVIPRange_UnlockESports, needCoins, needOpenday,
                    unlockHallDec, unlockGame, unlockESport, unlockVIPRoom, needConsumeItem, usingHallDec,
                    doneExpatriates, getChampion, needESportsRankEGreaterThan, outsideDecLevel, needScoreRange,
                    ESportsArea, needVIPCoinLimitRange, needDecUnlock, needFindHallDec, UnlockVIPRoom,
                    ladderRankBetween, unlockSubbranchCity, unlockCityEnemy, unlcokCityFloorLevel, unlcokBranchRange,
                    needUnlockSubbranch, needSubbranchFloorNotFull)

// What a goods is. Its id alone doesn't say.
enum class GoodsTypeEnum {
    // What a value-initialised GoodsTypeEnum holds. List items start from it, so [90, 95] reads as
    // inBagItem and Nil: 95 is no member and leaves the item unchanged, but the item still counts.
    Nil = 0,
    inBagItem = 90,
    halldec = 100,
    pcgame = 110,
    hallstaff = 120,
};
BOOST_DESCRIBE_ENUM(GoodsTypeEnum, Nil, inBagItem, halldec, pcgame, hallstaff)

// What an owned decoration changes in the café.
enum class AffectTypeEnum {
    // There is no member for 0 here, so a list item with an unknown number stays 0 and matches no
    // case.
    PCUseTimeReduce = 20,
    placeAward = 30,
    // The VIP kinds are numbered one above their plain counterparts: 30 and 31 here, 60 and 61 for
    // the limits.
    vipPlaceAward = 31,
    simpleConsumePayCoin = 40,
    barCounterWorkInterval = 50,
    placeAwardLimit = 60,
    vipPlaceAwardLimit = 61,
    playAgainProb = 70,
    addVIPAfterPlayPC = 80,
    extraTipsProb = 90,
    hallCounterQueueLimitMin = 100,
    hallCounterQueueLimitMax = 110,
    UnlockVIPGame = 120,
    AddVIPGame = 130,
};
BOOST_DESCRIBE_ENUM(AffectTypeEnum, PCUseTimeReduce, placeAward, vipPlaceAward, simpleConsumePayCoin,
                    barCounterWorkInterval, placeAwardLimit, vipPlaceAwardLimit, playAgainProb, addVIPAfterPlayPC,
                    extraTipsProb, hallCounterQueueLimitMin, hallCounterQueueLimitMax, UnlockVIPGame, AddVIPGame)

// Shelves of the bag.
enum class InBagItemTypeEnum {
    Nil = 0,
    Materials = 1,
    Consumables = 2,
    Currency = 3,
};
// As a map key, "Consumables" and "2" both lead to the same member: the name is tried first, then
// the whole number.
BOOST_DESCRIBE_ENUM(InBagItemTypeEnum, Nil, Materials, Consumables, Currency)

// Places in the hall and the VIP room; each holds one decoration at a time.
enum class HallDecorateTypeEnum {
    // The text "Null" names this member. A JSON null is something else and leaves a field as it
    // was.
    Null = 0,
    // Desks and computers alternate up to 12: desk n is 2n - 1 and its computer 2n, so Desk4 is 7
    // and PC4 is 8.
    Desk1 = 1,
    PC1 = 2,
    Desk2 = 3,
    PC2 = 4,
    Desk3 = 5,
    PC3 = 6,
    Desk4 = 7,
    PC4 = 8,
    Desk5 = 9,
    PC5 = 10,
    Desk6 = 11,
    PC6 = 12,
    Aircon = 13,
    Ground = 14,
    Wall = 15,
    Carpet = 16,
    Coffeebar = 17,
    Counter = 18,
    Drinks = 19,
    Entrance = 20,
    Foodcourt = 21,
    Plants = 22,
    Sign = 23,
    Snacks = 24,
    Speaker = 25,
    Wifi = 26,
    // The numbers jump from 26 to 1010, so they can't serve as indices into a compact array. Left
    // and right parts are members of their own, with numbers apart from their zone's: 1020, 1021
    // and 1022.
    TVGameZone = 1010,
    BarcounterZone = 1020,
    BarcounterZoneLeft = 1021,
    BarcounterZoneRight = 1022,
    ArcadeVRGameLeft = 1030,
    ArcadeVRGameRight = 1031,
    CockpitLeft = 1040,
    CockpitRight = 1041,
};
// When a map's text holds both "PC1" and "2", both are the key PC1, and the one that comes later
// in the text wins.
BOOST_DESCRIBE_ENUM(HallDecorateTypeEnum, Null, Desk1, PC1, Desk2, PC2, Desk3, PC3, Desk4, PC4, Desk5, PC5, Desk6, PC6,
                    Aircon, Ground, Wall, Carpet, Coffeebar, Counter, Drinks, Entrance, Foodcourt, Plants, Sign, Snacks,
                    Speaker, Wifi, TVGameZone, BarcounterZone, BarcounterZoneLeft, BarcounterZoneRight,
                    ArcadeVRGameLeft, ArcadeVRGameRight, CockpitLeft, CockpitRight)

// Parts of the café's computers.
enum class PCComponentTypeEnum {
    Nil = 0,
    CPU = 1,
    GPU = 2,
    Memory = 3,
    Disk = 4,
};
BOOST_DESCRIBE_ENUM(PCComponentTypeEnum, Nil, CPU, GPU, Memory, Disk)

// Rooms of the eSports club.
enum class ESportsAreaTypeEnum {
    Nil = 0,
    SponsorArea = 10,
    // Keys carry this name letter for letter, so its spelling has to stay as long as stored text
    // uses it.
    SreenArea = 20,
    TrophyArea = 30,
    TacticArea = 40,
    ReactionArea = 50,
    CoachArea = 60,
    TeamMemberArea = 70,
    PTArea = 80,
    ReplayArea = 90,
};
BOOST_DESCRIBE_ENUM(ESportsAreaTypeEnum, Nil, SponsorArea, SreenArea, TrophyArea, TacticArea, ReactionArea, CoachArea,
                    TeamMemberArea, PTArea, ReplayArea)

// Who pays the club.
enum class ESportsSponsorType {
    // Called None, where most enums here say Nil; as text the two aren't interchangeable.
    None = 0,
    NormalSponsor = 1,
    ExclusiveSponsor = 2,
};
BOOST_DESCRIBE_ENUM(ESportsSponsorType, None, NormalSponsor, ExclusiveSponsor)

// Ranks of a team member, from the lowest.
enum class TeamMemberRankEnum {
    // The numbers rise with the rank, so comparing two members compares ranks, and Nil lies below
    // them all. A rank put in between needs a number in the gap, such as 45 between 40 and 50.
    Nil = 0,
    TheHeroicBronze = 10,
    UnyieldingSilver = 20,
    TheGloryOfTheGold = 30,
    LuxuriousPlatinum = 40,
    BrightDiamond = 50,
    MasterChallenger = 60,
    TheStrongestKing = 70,
};
BOOST_DESCRIBE_ENUM(TeamMemberRankEnum, Nil, TheHeroicBronze, UnyieldingSilver, TheGloryOfTheGold, LuxuriousPlatinum,
                    BrightDiamond, MasterChallenger, TheStrongestKing)

// What a player of the ranking ladder is good at.
enum class MOBARuneEnum {
    // Zero is a real member here, so a value-initialised rune is operation and can't be told from
    // one that was set.
    operation = 0,
    support = 1,
    consciousness = 2,
    coordination = 3,
};
BOOST_DESCRIBE_ENUM(MOBARuneEnum, operation, support, consciousness, coordination)

// What missions, achievements and events count.
enum class ActionConditionTypeEnum {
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
    // ConditionTypeEnum has a member of this name too, with the number 190 instead of 2030. A bare
    // number or name means something only together with its enum.
    UnlockVIPRoom = 2030,
    PlayVIPGame = 2031,
    BuyAllMidAutumn = 2032,
    BuyAllCthulhu = 2033,
    GetVipGameTop5 = 2034,
    // The two ladder kinds have smaller numbers than those before them, so neither the order of
    // declaration nor a range from 2001 upwards covers them all.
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
BOOST_DESCRIBE_ENUM(ActionConditionTypeEnum, Nil, CompleteDailyMission, EarnGold, EarnVip, ReceivingCustomer,
                    EarnHallPlaceAwardGold, SoldCoffee, Publicity, Expatriates, EarnPrivateRoom, Train, Competition,
                    GetChampion, SoldFoodcourt, GetGoodse, PlayHardwareGame, PurchaseHardware, UnlockESports,
                    PurchaseESportsArea, PurchaseTeamMember, PurchaseDec, PurchaseGame, PurchaseStaff, EarnVipGold,
                    GetVipGameTop, GetVipGame1002Top, GetVipGame1003Top, UnlockVIPRoom, PlayVIPGame, BuyAllMidAutumn,
                    BuyAllCthulhu, GetVipGameTop5, LadderComplete_Any, LadderRankGreater, OpenFlagship, ShopMgrNum,
                    SubbranchPK, SubbranchLvUpFloor, DayGetDiamond, BuyChengDuStoreFront, BuyChengDuEnemyStore,
                    PKDebrisEnemyStore, LvUpShopMgr, InviteShopMgr)

} // namespace cafe
