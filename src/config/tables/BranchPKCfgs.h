/*
 * Gives BranchPKCfg records a table type; BranchCfgs does the work.
 */
#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/BranchPKCfg.h"

namespace cafe {

class BranchPKCfgs final : public BranchCfgs<BranchPKCfg> {};

} // namespace cafe
