#pragma once

#include "config/PbCfgs.h"
#include "cvgame/PcComponentScoreCfg.pb.h"

namespace cafe {

// Whom the café's computers are measured against.
class PcComponentScoreCfgs final : public PbCfgs<PB_PcComponentScoreCfgs, PcComponentScoreCfg> {};

} // namespace cafe
