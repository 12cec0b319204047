#pragma once

#include "config/PbCfgs.h"
#include "cvgame/PcComponentCfg.pb.h"

namespace cafe {

// Processors, graphics cards, memory and disks, level by level.
class PcComponentCfgs final : public PbCfgs<PB_PcComponentCfgs, PcComponentCfg> {};

} // namespace cafe
