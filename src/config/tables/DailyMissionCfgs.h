#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// The pool that each day's missions come from.
class DailyMissionCfgs final : public PbCfgs<PB_DailyMissionCfgs, DailyMissionCfg> {};

} // namespace cafe
