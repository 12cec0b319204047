#pragma once

#include "config/PbCfgs.h"
#include "cvgame/DailyMissionCfg.pb.h"

namespace cafe {

// The pool that each day's missions come from.
class DailyMissionCfgs final : public PbCfgs<PB_DailyMissionCfgs, DailyMissionCfg> {
public:
    static constexpr std::string_view COMPLETEALL_TYPE = "CompleteDailyMission";

    // The one that crowns a day: it counts the others.
    bool IsCompleteAllMission(std::string_view id) const {
        const DailyMissionCfg* const mission = FindConfig(id);
        return mission != nullptr && mission->actiontype() == COMPLETEALL_TYPE;
    }
};

} // namespace cafe
