#pragma once

#include "config/PbCfgs.h"

namespace cafe {

// Rivals on the ranking ladder, by rank.
class NewMOBALadderEnemyCfgs final : public PbCfgs<PB_NewMOBALadderEnemyCfgs, NewMOBALadderEnemyCfg> {};

} // namespace cafe
