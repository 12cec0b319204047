/*
 * Numbers the conditions and describes them to Boost, which makes each identifier available to
 * generic code as text beside its value.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// What has to be true before something is offered, sold or levelled up.
enum class ConditionTypeEnum {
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
    // Differs from unlockVIPRoom (70) only in its first letter. Both are described names, so a
    // lookup that ignores case couldn't tell 70 from 190.
    UnlockVIPRoom = 190,
    ladderRankBetween = 200,
    unlockSubbranchCity = 210,
    unlockCityEnemy = 220,
    // The described name is the identifier letter for letter, so text that is matched against it
    // needs this same spelling, and renaming it changes which text matches.
    unlcokCityFloorLevel = 230,
    unlcokBranchRange = 240,
    needUnlockSubbranch = 302,
    needSubbranchFloorNotFull = 303,
};
BOOST_DESCRIBE_ENUM(ConditionTypeEnum, needVIP, needVIPRange, needVIPRange_UnlockESports, needCoins, needOpenday,
                    unlockHallDec, unlockGame, unlockESport, unlockVIPRoom, needConsumeItem, usingHallDec,
                    doneExpatriates, getChampion, needESportsRankEGreaterThan, outsideDecLevel, needScoreRange,
                    ESportsArea, needVIPCoinLimitRange, needDecUnlock, needFindHallDec, UnlockVIPRoom,
                    ladderRankBetween, unlockSubbranchCity, unlockCityEnemy, unlcokCityFloorLevel, unlcokBranchRange,
                    needUnlockSubbranch, needSubbranchFloorNotFull)

} // namespace cafe
