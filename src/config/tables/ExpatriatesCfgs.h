#pragma once

#include "config/PbCfgs.h"
#include "cvgame/ExpatriatesCfg.pb.h"

namespace cafe {

// Visitors from abroad and what they ask for.
class ExpatriatesCfgs final : public PbCfgs<PB_ExpatriatesCfgs, ExpatriatesCfg> {};

} // namespace cafe
