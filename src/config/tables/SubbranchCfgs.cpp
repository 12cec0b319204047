/*
 * Sorts cities and their floors once after loading, so that later lookups can go by position. The
 * lookups inside a city start with FindCity and pass its null on.
 */
#include "config/tables/SubbranchCfgs.h"

#include "core/FindAt.h"

#include <algorithm>

namespace cafe {

void SubbranchCfgs::DoAfterConfigLoaded() {
    // Positions stand for the order from here on: with OrderInMap 0, 1 and 3, the last city is
    // found under 2. Equal values keep their loaded order.
    std::ranges::stable_sort(Records(), {}, &SubbranchCfg::OrderInMap);
    for (SubbranchCfg& city : Records()) {
        std::ranges::stable_sort(city.FlagshipCfgs, {}, &SubbranchCfg_FlagshipCfgs::FloorIndex);
    }
}

const SubbranchCfg* SubbranchCfgs::FindCity(int orderInMap) const {
    return FindAt(DesList(), orderInMap);
}

// Rivals are not sorted; the index follows their loaded order.
const SubbranchCfg_EnemyCfgs* SubbranchCfgs::FindEnemyStore(int city, int index) const {
    const SubbranchCfg* const config = FindCity(city);
    return config != nullptr ? FindAt(config->EnemyCfgs, index) : nullptr;
}

const SubbranchCfg_FlagshipCfgs* SubbranchCfgs::FindFloor(int city, int floor) const {
    const SubbranchCfg* const config = FindCity(city);
    return config != nullptr ? FindAt(config->FlagshipCfgs, floor) : nullptr;
}

const SubbranchCfg_StorefrontLvCfgs* SubbranchCfgs::FindGate(int city, int floor, int level) const {
    const SubbranchCfg* const config = FindCity(city);
    if (config == nullptr) {
        return nullptr;
    }
    // Gates are matched by their values, not by position; of duplicates the first wins.
    const auto gate = std::ranges::find_if(config->StorefrontLvCfgs, [&](const auto& each) {
        return each.FloorIndex == floor && each.ControlLevel == level;
    });
    return gate != config->StorefrontLvCfgs.end() ? &*gate : nullptr;
}

} // namespace cafe
