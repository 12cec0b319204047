#pragma once

#include "config/PbCfgs.h"
#include "cvgame/NewMOBASeasonBonusCfg.pb.h"

namespace cafe {

// What a season's end brings, by rank.
class NewMOBASeasonBonusCfgs final : public PbCfgs<PB_NewMOBASeasonBonusCfgs, NewMOBASeasonBonusCfg> {};

} // namespace cafe
