/*
 * Holds one set of whole-number settings and a text, each number with a default that stands until
 * something else is put there. It has no methods of its own; whoever holds the record reads the
 * fields directly.
 */
#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>

namespace cafe {

// The numbers that all branch stores share.
struct SubbranchSettingsCfg {
    std::int64_t OfflineAwardSecond = 0;
    std::int32_t UnlockBossHire = 5;
    std::int32_t TotalHireCount = 15;
    std::int32_t FreeHire = 3;
    std::int32_t PowerRecoverTime = 60;
    std::int32_t DefaultPower = 0;
    std::int32_t PowerLimit = 10;
    std::int32_t PowerMaxValue = 10;
    std::int32_t DailyPowerTimes = 0;
    std::int32_t PowerAddPerTimes = 0;
    std::int64_t DeafultDiamand = 10;
    std::int32_t ADForManager = 0;
    std::string DefaultShopManager;
    std::int64_t DoubleIncomeLimit = 0;
    std::int64_t DoubleIncomePerTime = 0;
    std::int64_t ReputionUnlockMaket = 1000;
    // Names are passed on exactly as declared above, so a renamed field must be renamed here too.
    RECORD(SubbranchSettingsCfg, OfflineAwardSecond, UnlockBossHire, TotalHireCount, FreeHire, PowerRecoverTime,
           DefaultPower, PowerLimit, PowerMaxValue, DailyPowerTimes, PowerAddPerTimes, DeafultDiamand, ADForManager,
           DefaultShopManager, DoubleIncomeLimit, DoubleIncomePerTime, ReputionUnlockMaket)
};

} // namespace cafe
