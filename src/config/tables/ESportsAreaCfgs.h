#pragma once

#include "config/PbCfgs.h"
#include "cvgame/ESportsAreaCfg.pb.h"

namespace cafe {

// The rooms of the eSports club in all their states.
class ESportsAreaCfgs final : public PbCfgs<PB_ESportsAreaCfgs, ESportsAreaCfg> {};

} // namespace cafe
