#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// What stands on the tactics board.
class ESportsBoardTextsCfgs final : public PbCfgs<PB_ESportsBoardTextsCfgs, ESportsBoardTextsCfg> {};

} // namespace cafe
