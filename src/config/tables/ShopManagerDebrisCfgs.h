/*
 * Gives ShopManagerDebrisCfg records a table type; BranchCfgs does the work.
 */
#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/ShopManagerDebrisCfg.h"

namespace cafe {

class ShopManagerDebrisCfgs final : public BranchCfgs<ShopManagerDebrisCfg> {};

} // namespace cafe
