#pragma once

#include "config/PbCfgs.h"
#include "cvgame/HallDecorateCfg.pb.h"

namespace cafe {

// Decorations of the VIP room. HallDecoratCfgs takes them over.
class VipRoomDecCfgs final : public PbCfgs<PB_VipRoomDecCfgs, HallDecorateCfg> {};

} // namespace cafe
