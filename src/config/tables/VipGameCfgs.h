#pragma once

#include "config/PbCfgs.h"
#include "cvgame/VipGameCfg.pb.h"

namespace cafe {

// The arcade games of the VIP room.
class VipGameCfgs final : public PbCfgs<PB_VipGameCfgs, VipGameCfg> {};

} // namespace cafe
