/*
 * Ties rune level rows to their list message; PbCfgs does the work.
 */
#pragma once

#include "config/PbCfgs.h"
#include "cvgame/NewMOBARuneLevelUpCfg.pb.h"

namespace cafe {

class NewMOBARuneLevelUpCfgs final : public PbCfgs<PB_NewMOBARuneLevelUpCfgs, NewMOBARuneLevelUpCfg> {};

} // namespace cafe
