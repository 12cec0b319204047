#pragma once

#include "branches/Subbranch.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {

// What it takes to buy a beaten rival's store, and what it changes.
struct RivalStorePurchase {
    struct Floor {
        int city, floor;
    };

    // The conditions that are given; they are valid as long as the table's row.
    static std::vector<ConditionView> ConditionsOf(const SubbranchCfg_EnemyCfgs& store);
    // The floor whose level is too low yet. None: nothing is missing, or something else.
    static std::optional<Floor> MissingFloor(const SubbranchCfg_EnemyCfgs& store);

    // For who only shows the price.
    static bool IsPossible(const SubbranchCfg_EnemyCfgs& store);
    // False, and nothing is paid: the player is told what is missing. It earns from now on.
    static bool MPurchase(int city, int enemyStoreIndex);
};

} // namespace cafe
