#pragma once

#include "config/PbCfgs.h"
#include "cvgame/FreshGuideCfg.pb.h"

namespace cafe {

// The steps of the tutorials.
class FreshGuideCfgs final : public PbCfgs<PB_FreshGuideCfgs, FreshGuideCfg> {};

} // namespace cafe
