#pragma once

#include "core/Singleton.h"
#include "moba/ladder/MOBASeasonModel.h"

namespace cafe {

class StackPop_MOBASeasonBonus;
class StackPop_MOBASeasonBonusClaim;

// Shows what a season of the ladder brings, and pays it once.
class MOBASeasonController final : public Singleton<MOBASeasonController> {
public:
    // What the present rank would bring.
    StackPop_MOBASeasonBonus* OpenLadderSeasonBonusPop();
    // What the last season has brought; null when there is nothing to see, and then it is settled.
    StackPop_MOBASeasonBonusClaim* OpenLadderSeasonClaimBonusPop();
    // The next season ends: pays what still waits of the last one.
    void Settle();
    // To be called when the last season is settled.
    void MOnCompleteClaim();

    MOBASeasonModel model;

private:
    friend class Singleton<MOBASeasonController>;
    MOBASeasonController() = default;

    void Claim();
};

} // namespace cafe
