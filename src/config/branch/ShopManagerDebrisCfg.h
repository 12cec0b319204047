#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cafe {

// Fragments of a manager that recruiting may bring.
struct ShopManagerDebrisCfg {
    std::string ID;
    std::string DebrisID;
    std::int32_t Pow = 0;
    std::int64_t ValueNum = 0;
    std::string CondType;
    std::vector<std::string> CondValue;
    std::int32_t Pool = 0; // 0: normal draws, 1: special ones
    RECORD(ShopManagerDebrisCfg, ID, DebrisID, Pow, ValueNum, CondType, CondValue, Pool)
};

} // namespace cafe
