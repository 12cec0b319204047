#pragma once

#include "config/PbCfgs.h"
#include "cvgame/StaffCfg.pb.h"

namespace cafe {

// Who can be hired, with all levels.
class StaffCfgs final : public PbCfgs<PB_StaffCfgs, StaffCfg> {};

} // namespace cafe
