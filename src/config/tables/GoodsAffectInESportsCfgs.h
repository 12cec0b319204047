#pragma once

#include "config/PbCfgs.h"
#include "cvgame/GoodsAffectInESportsCfg.pb.h"

namespace cafe {

// Items that shorten a training.
class GoodsAffectInESportsCfgs final : public PbCfgs<PB_GoodsAffectInESportsCfgs, GoodsAffectInESportsCfg> {};

} // namespace cafe
