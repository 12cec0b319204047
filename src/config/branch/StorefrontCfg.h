#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>

namespace cafe {

// A kind of store that a floor of a flagship store can become.
struct StorefrontCfg {
    std::string ID;
    std::string NameID;
    std::string IllustractionName;
    std::string PrefabName;
    std::int32_t StoreType = 0; // its kind, numbered in StorefrontCfgs.yaml
    RECORD(StorefrontCfg, ID, NameID, IllustractionName, PrefabName, StoreType)
};

} // namespace cafe
