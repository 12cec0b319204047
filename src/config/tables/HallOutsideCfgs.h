#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// The street in front of the café, level by level.
class HallOutsideCfgs final : public PbCfgs<PB_HallOutsideCfgs, HallOutsideCfg> {};

} // namespace cafe
