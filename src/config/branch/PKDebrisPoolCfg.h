#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>

namespace cafe {

// Fragments that a city's contests may bring.
struct PKDebrisPoolCfg {
    std::string ID;
    std::string PKID; // the pool it is in
    std::string DebrisID;
    std::string Value;
    std::int32_t Pow = 0;
    RECORD(PKDebrisPoolCfg, ID, PKID, DebrisID, Value, Pow)
};

} // namespace cafe
