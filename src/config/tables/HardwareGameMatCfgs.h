#pragma once

#include "config/PbCfgs.h"
#include "cvgame/HardwareGameMatCfg.pb.h"

namespace cafe {

// What the hardware hunt gives for a score.
class HardwareGameMatCfgs final : public PbCfgs<PB_HardwareGameMatCfgs, HardwareGameMatCfg> {};

} // namespace cafe
