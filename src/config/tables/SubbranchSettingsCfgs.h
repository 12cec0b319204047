#pragma once

#include "config/BranchCfgs.h"
#include "config/branch/SubbranchSettingsCfg.h"

namespace cafe {

// The numbers that all branch stores share: one record.
class SubbranchSettingsCfgs final : public BranchCfgs<SubbranchSettingsCfg> {
public:
    bool AfterLoaded() override { return true; } // there is nothing to find by id
};

} // namespace cafe
