#pragma once

#include "moba/match/MOBALadderPersonModel.h"

#include <vector>

namespace cafe {

// Attacks on the player's rank while he was away. Nobody else plays: they are drawn when he looks.
struct MOBAOfflineModel {
    struct AttackPlayerPerson {
        bool isEnemyWin = false;
        MOBALadderPersonModel enemy;
    };

    // The first lost defence ends the list.
    static std::vector<AttackPlayerPerson> Simulates(int simulateTimes, int playerRank);
    static AttackPlayerPerson SimulateOnce(int playerRank);
};

} // namespace cafe
