/*
 * Gives ShopManagerCfg records a table type; BranchCfgs does the work.
 */
#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/ShopManagerCfg.h"

namespace cafe {

class ShopManagerCfgs final : public BranchCfgs<ShopManagerCfg> {};

} // namespace cafe
