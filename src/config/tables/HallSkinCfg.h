#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// Looks for the whole hall.
class HallSkinCfg final : public PbCfgs<PB_HallSkinCfg, HallSkinCfgItem> {};

} // namespace cafe
