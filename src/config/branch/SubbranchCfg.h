#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cafe {

// What must be true before a city's flagship store may be bought.
struct SubbranchCfg_Unlocks {
    std::string Type; // a ConditionTypeEnum by name
    std::vector<std::string> Value;
    RECORD(SubbranchCfg_Unlocks, Type, Value)
};

// A rival's store in a city; its place in the list is its index.
struct SubbranchCfg_EnemyCfgs {
    std::string ID;
    std::string PKID; // the contest against it
    std::int32_t Index = 0;
    std::string Name; // its place on the map, and a text id
    std::string IconName;
    std::int64_t BenefitDiamond = 0; // a second
    std::int64_t BenefitLimit = 0;
    std::int64_t Price = 0;
    std::string CondType1;
    std::vector<std::string> CondValue1;
    std::string CondType2;
    std::vector<std::string> CondValue2;
    std::string CondType3;
    std::vector<std::string> CondValue3;
    RECORD(SubbranchCfg_EnemyCfgs, ID, PKID, Index, Name, IconName, BenefitDiamond, BenefitLimit, Price, CondType1,
           CondValue1, CondType2, CondValue2, CondType3, CondValue3)
};

// A floor of a city's flagship store. The X and Y are the numbers of its formulas.
struct SubbranchCfg_FlagshipCfgs {
    std::int32_t FloorIndex = 0;
    std::int64_t NeedReputation = 0;
    std::int64_t BuildPrice = 0;
    std::int32_t NeedEnemyStoreCount = 0; // from 1000000 on the floor never opens
    std::int32_t BuildTime = 0;
    std::string IncomeX, IncomeY;
    std::string ProductiontimeX, ProductiontimeY;
    std::string PayX, PayY;
    std::string LevelUpTimeX, LevelUpTimeY;
    RECORD(SubbranchCfg_FlagshipCfgs, FloorIndex, NeedReputation, BuildPrice, NeedEnemyStoreCount, BuildTime, IncomeX,
           IncomeY, ProductiontimeX, ProductiontimeY, PayX, PayY, LevelUpTimeX, LevelUpTimeY)
};

// What a floor needs to leave a certain level.
struct SubbranchCfg_StorefrontLvCfgs {
    std::int64_t FloorIndex = 0;
    std::int64_t ControlLevel = 0;
    std::string CondType1;
    std::vector<std::string> CondValue1;
    std::string CondType2;
    std::vector<std::string> CondValue2;
    RECORD(SubbranchCfg_StorefrontLvCfgs, FloorIndex, ControlLevel, CondType1, CondValue1, CondType2, CondValue2)
};

// A city's contests for fragments.
struct PkDebrisCfgs {
    std::string ID;
    std::string Name;
    std::int32_t UnLockIndex = 0; // the rival store whose purchase opens them
    std::string PkDebrisEnemyID;  // unused
    std::int32_t HPPrice = 0;
    std::int32_t MaxPkNum = 0;
    std::int32_t ResetCD = 0;
    std::string DebrisPool;
    std::vector<std::string> RandomValue{"0", "0"};
    RECORD(PkDebrisCfgs, ID, Name, UnLockIndex, PkDebrisEnemyID, HPPrice, MaxPkNum, ResetCD, DebrisPool, RandomValue)
};

// A city on the map of branch stores.
struct SubbranchCfg {
    std::string ID;
    std::int32_t OrderInMap = 0;
    std::string CityNameID;
    std::string SubbranchNameID;
    std::string IllustractionName;
    std::string MapCityIconResName;
    std::vector<std::string> AllowStorefrontID;
    std::string SpecialStorefrontID;
    std::int64_t UnlockPrice = 0;
    std::string UnlockHint;
    std::vector<SubbranchCfg_Unlocks> Unlocks;
    std::vector<SubbranchCfg_EnemyCfgs> EnemyCfgs;
    std::vector<SubbranchCfg_FlagshipCfgs> FlagshipCfgs;
    std::vector<SubbranchCfg_StorefrontLvCfgs> StorefrontLvCfgs;
    std::vector<cafe::PkDebrisCfgs> PkDebrisCfgs; // only the first counts
    RECORD(SubbranchCfg, ID, OrderInMap, CityNameID, SubbranchNameID, IllustractionName, MapCityIconResName,
           AllowStorefrontID, SpecialStorefrontID, UnlockPrice, UnlockHint, Unlocks, EnemyCfgs, FlagshipCfgs,
           StorefrontLvCfgs, PkDebrisCfgs)
};

} // namespace cafe
