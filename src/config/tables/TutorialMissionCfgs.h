#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// The chain of missions that leads a new player on.
class TutorialMissionCfgs final : public PbCfgs<PB_TutorialMissionCfgs, TutorialMissionCfg> {};

} // namespace cafe
