#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// What the hardware hunt gives for a score.
class HardwareGameMatCfgs final : public PbCfgs<PB_HardwareGameMatCfgs, HardwareGameMatCfg> {};

} // namespace cafe
