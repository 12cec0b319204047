#pragma once

#include "config/branch/BranchPKCfg.h"
#include "goods/Goods.h"

namespace cafe {

// A rival's store that can be challenged: who waits there, what it costs and what it brings.
struct SubbranchEnemyStoreChallengeViewModel {
    static SubbranchEnemyStoreChallengeViewModel Get(int city, int enemyStoreIndex);

    int city = 0, enemyStoreIndex = 0;
    std::string topicName;           // a text id
    std::string illustrationResName; // the store
    std::vector<DefaultAward> awards;
    int hpPrice = 0;
    BranchPKCfg branchPkCfg;
};

} // namespace cafe
