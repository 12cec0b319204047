/*
 * Numbers the effects and describes their names to Boost, so that generic code can match a name
 * with its value.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// What an owned decoration changes in the café.
enum class AffectTypeEnum {
    PCUseTimeReduce = 20,
    placeAward = 30,
    // The VIP kind is one above the plain one: 31 beside 30 here, 61 beside 60 for the limits.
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

} // namespace cafe
