#pragma once

#include "config/PbCfgs.h"
#include "cvgame/HallSkinCfgItem.pb.h"

namespace cafe {

// Looks for the whole hall.
class HallSkinCfg final : public PbCfgs<PB_HallSkinCfg, HallSkinCfgItem> {};

} // namespace cafe
