#pragma once

#include "config/PbCfgs.h"
#include "cvgame/HallOutsideCfg.pb.h"

#include <algorithm>

namespace cafe {

// The street in front of the café, level by level.
class HallOutsideCfgs final : public PbCfgs<PB_HallOutsideCfgs, HallOutsideCfg> {
public:
    // Null when no row has that level.
    const HallOutsideCfg* GetLevel(int level) const {
        const auto row = std::ranges::find(DesList(), level, &HallOutsideCfg::level);
        return row != DesList().end() ? &*row : nullptr;
    }
    int MaxLevel() const { return maxlevel_; }

protected:
    void DoAfterConfigLoaded() override {
        for (const HallOutsideCfg& row : DesList()) {
            maxlevel_ = std::max(maxlevel_, row.level());
        }
    }

private:
    int maxlevel_ = -1;
};

} // namespace cafe
