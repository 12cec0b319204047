/*
 * Gives EnemyShopMgrCfg records a table type; BranchCfgs does the work.
 */
#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/EnemyShopMgrCfg.h"

namespace cafe {

class EnemyShopMgrCfgs final : public BranchCfgs<EnemyShopMgrCfg> {};

} // namespace cafe
