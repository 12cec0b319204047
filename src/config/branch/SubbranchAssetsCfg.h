#pragma once

#include "engine/base/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cafe {

// Something fine to own, which gives the branch stores a name.
struct SubbranchAssetsCfg {
    std::string ID;
    std::string ItemName;
    std::int32_t Page = 0; // of the list: 0, 1 or 2
    std::string Introduce;
    std::int64_t AwardReputation = 0;
    std::int64_t ItemPrice = 0;
    std::string IconName;
    std::string UnlockCondition;
    std::vector<std::string> UnlockNeedProgress;
    RECORD(SubbranchAssetsCfg, ID, ItemName, Page, Introduce, AwardReputation, ItemPrice, IconName, UnlockCondition,
           UnlockNeedProgress)
};

} // namespace cafe
