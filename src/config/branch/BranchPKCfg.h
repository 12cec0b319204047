#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cafe {

// A contest against a rival's store.
struct BranchPKCfg {
    std::string ID;
    std::int32_t HPPrice = 0;
    std::vector<std::string> RoundsType; // one a round, a PKEventType by number
    std::vector<std::string> EnemyIds;   // one a round
    std::string AwardType, Value;        // goods and count
    std::string AwardType2, Value2;
    std::string AwardType3, Value3;
    RECORD(BranchPKCfg, ID, HPPrice, RoundsType, EnemyIds, AwardType, Value, AwardType2, Value2, AwardType3, Value3)
};

} // namespace cafe
