/*
 * Sets up the counters of a play and adapts the count of ladders to the next award.
 */
#include "viproom/archer/ArcherGameModel.h"

#include "config/tables/VipGameCfgs.h"

namespace cafe {

void ArcherGameModel::ResetBeforeGameStart() {
    SubMiniGameModel::ResetBeforeGameStart();
    const VipGameCfg* const cfg = Cfg();
    // Without a config, or with a negative value in it, there are no simple enemies and the boss
    // comes first.
    maxSimpleEnemyCount = currentSimpleEnemyRemain = cfg != nullptr ? std::max(cfg->value(), 0) : 0;
    curLadderInFloorIndex = 0;
    hitCombo.SetValue(0);
    toNextTurn.SetValue(0); // he doesn't hear of it before his first hit
    currentBossHP.SetValue(maxBossHP);
}

int ArcherGameModel::GetNextAwardRemain(int reached) const {
    // Never below 0: when the base answers 0 or 1, the result is 0.
    return std::max(SubMiniGameModel::GetNextAwardRemain(reached - 1) - 1, 0);
}

} // namespace cafe
