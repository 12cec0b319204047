#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>

namespace cafe {

// Someone who runs a rival's store.
struct EnemyShopMgrCfg {
    std::string ID;
    std::string CharacterID; // the customer whose name and looks are used
    std::int32_t Level = 0;
    std::int32_t Business = 0, Negotiate = 0, Management = 0;
    std::int32_t Rank = 0;
    RECORD(EnemyShopMgrCfg, ID, CharacterID, Level, Business, Negotiate, Management, Rank)
};

} // namespace cafe
