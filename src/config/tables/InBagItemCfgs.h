#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// What the bag can hold.
class InBagItemCfgs final : public PbCfgs<PB_InBagItemCfgs, InBagItemCfg> {};

} // namespace cafe
