/*
 * Gives StorefrontCfg records a table type; BranchCfgs does the work.
 */
#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/StorefrontCfg.h"

namespace cafe {

class StorefrontCfgs final : public BranchCfgs<StorefrontCfg> {};

} // namespace cafe
