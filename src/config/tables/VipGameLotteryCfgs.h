#pragma once

#include "config/PbCfgs.h"
#include "cvgame/VipGameLotteryCfg.pb.h"

namespace cafe {

// Prizes of the lottery wheel.
class VipGameLotteryCfgs final : public PbCfgs<PB_VipGameLotteryCfgs, VipGameLotteryCfg> {};

} // namespace cafe
