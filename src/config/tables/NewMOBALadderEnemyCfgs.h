#pragma once

#include "config/PbCfgs.h"
#include "cvgame/NewMOBALadderEnemyCfg.pb.h"

namespace cafe {

// Rivals on the ranking ladder, by rank.
class NewMOBALadderEnemyCfgs final : public PbCfgs<PB_NewMOBALadderEnemyCfgs, NewMOBALadderEnemyCfg> {
public:
    std::int64_t MaxRank() const; // the last place that somebody has
};

} // namespace cafe
