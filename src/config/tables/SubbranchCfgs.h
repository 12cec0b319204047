#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/SubbranchCfg.h"

namespace cafe {

// The cities with branch stores.
class SubbranchCfgs final : public BranchCfgs<SubbranchCfg> {};

} // namespace cafe
