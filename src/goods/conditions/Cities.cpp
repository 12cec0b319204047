/*
 * Scans the city table for a place on the map, and takes a rival store by index from the city it
 * finds.
 */
#include "goods/conditions/Cities.h"

#include "config/tables/SubbranchCfgs.h"
#include "startup/GameDataManager.h"

namespace cafe {

const SubbranchCfg* FindCity(int orderInMap) {
    for (const SubbranchCfg& city : GameDataManager::SubbranchCfgs().DesList()) {
        if (city.OrderInMap == orderInMap) {
            return &city;
        }
    }
    return nullptr;
}

const SubbranchCfg_EnemyCfgs* FindEnemyStore(int city, int index) {
    const SubbranchCfg* const config = FindCity(city);
    // std::cmp_greater_equal compares true values, so a negative index would get past it and needs
    // its own test.
    if (config == nullptr || index < 0 || std::cmp_greater_equal(index, config->EnemyCfgs.size())) {
        return nullptr;
    }
    return &config->EnemyCfgs[static_cast<std::size_t>(index)];
}

} // namespace cafe
