#pragma once

#include "config/branch/SubbranchCfg.h"

namespace cafe {

// Cities with branch stores, counted from 0 in their order on the map. Null when there is no such.
const SubbranchCfg* FindCity(int orderInMap);
const SubbranchCfg_EnemyCfgs* FindEnemyStore(int city, int index);

} // namespace cafe
