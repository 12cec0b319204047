/*
 * Gives PKDebrisPoolCfg records a table type; BranchCfgs does the work.
 */
#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/PKDebrisPoolCfg.h"

namespace cafe {

class PKDebrisPoolCfgs final : public BranchCfgs<PKDebrisPoolCfg> {};

} // namespace cafe
