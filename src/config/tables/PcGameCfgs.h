#pragma once

#include "config/PbCfgs.h"
#include "cvgame/PcGameCfg.pb.h"

namespace cafe {

// The games on the café's computers.
class PcGameCfgs final : public PbCfgs<PB_PcGameCfgs, PcGameCfg> {};

} // namespace cafe
