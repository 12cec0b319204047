/*
 * Gives SubbranchAssetsCfg records a table type; BranchCfgs does the work.
 */
#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/SubbranchAssetsCfg.h"

namespace cafe {

class SubbranchAssetsCfgs final : public BranchCfgs<SubbranchAssetsCfg> {};

} // namespace cafe
