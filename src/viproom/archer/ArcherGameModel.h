#pragma once

#include "viproom/games/SubMiniGameModel.h"

namespace cafe {

// How far a play of the archer has come. The stairs of the tower are its ladders, counted from 0: he stands at the foot
// of one, and whom he shoots at waits at the foot of the next.
class ArcherGameModel final : public SubMiniGameModel {
public:
    ArcherGameModel() : SubMiniGameModel("Game1001") {}

    ModelProperty<int> hitCombo; // in this play
    ModelProperty<int> currentBossHP;
    static constexpr int maxBossHP = 3;
    int maxSimpleEnemyCount = 0;
    int currentSimpleEnemyRemain = 0; // then the boss comes
    int curLadderInFloorIndex = 0;

    void ResetBeforeGameStart() override;

    bool IsBossThere() const { return currentSimpleEnemyRemain < 1; }
    int LadderCount() const { return maxSimpleEnemyCount + maxBossHP - 1; } // that he climbs until he wins
    int GetCurrentLadder() const { return hitCombo.Value() + 1; }           // he is on or on the way to, counted from 1

protected:
    int GetNextAwardRemain(int reached) const override; // 0 also on a ladder that brings a turn
};

} // namespace cafe
