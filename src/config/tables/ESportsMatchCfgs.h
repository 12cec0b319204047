#pragma once

#include "config/PbCfgs.h"
#include "cvgame/ESportsMatchCfg.pb.h"

namespace cafe {

// Series of matches, and the practice for them.
class ESportsMatchCfgs final : public PbCfgs<PB_ESportsMatchCfgs, ESportsMatchCfg> {};

} // namespace cafe
