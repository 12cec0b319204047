#pragma once

#include "config/PbCfgs.h"
#include "cvgame/TutorialMissionCfg.pb.h"

namespace cafe {

// The chain of missions that leads a new player on.
class TutorialMissionCfgs final : public PbCfgs<PB_TutorialMissionCfgs, TutorialMissionCfg> {
public:
    // Counted from 1. Null behind the last one.
    const TutorialMissionCfg* GetMissionByOrder(int order) const;

private:
    void DoAfterConfigLoaded() override;

    std::vector<const TutorialMissionCfg*> chain_;
};

} // namespace cafe
