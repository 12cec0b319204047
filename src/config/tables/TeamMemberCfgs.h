#pragma once

#include "config/PbCfgs.h"
#include "cvgame/TeamMemberCfg.pb.h"

namespace cafe {

// The five players of the club's team.
class TeamMemberCfgs final : public PbCfgs<PB_TeamMemberCfgs, TeamMemberCfg> {};

} // namespace cafe
