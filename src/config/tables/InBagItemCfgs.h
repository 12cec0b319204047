#pragma once

#include "config/PbCfgs.h"
#include "cvgame/InBagItemCfg.pb.h"

namespace cafe {

// What the bag can hold.
class InBagItemCfgs final : public PbCfgs<PB_InBagItemCfgs, InBagItemCfg> {};

} // namespace cafe
