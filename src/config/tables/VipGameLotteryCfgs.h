#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// Prizes of the lottery wheel.
class VipGameLotteryCfgs final : public PbCfgs<PB_VipGameLotteryCfgs, VipGameLotteryCfg> {};

} // namespace cafe
