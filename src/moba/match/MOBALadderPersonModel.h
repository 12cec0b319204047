#pragma once

#include "core/GameBase.h"
#include "engine/draw/Picture.h"

#include <limits>

namespace cafe {

enum class MOBARuneEnum;

// Somebody on the ladder, player or rival, as the best ten are saved.
struct MOBAUserData_SimulateEnemyArgs {
    static constexpr int kNoRank = std::numeric_limits<int>::max();

    int GetAttributeByType(MOBARuneEnum type) const;
    friend bool operator==(const MOBAUserData_SimulateEnemyArgs&, const MOBAUserData_SimulateEnemyArgs&) = default;

    std::string name; // of his café: a text id, or the player's own words
    std::int64_t battlePoint = 0;
    int operation = 0, support = 0, consciousness = 0, coordination = 0;
    int rank = 0; // 1 is the best
    bool isPlayer = false;

    RECORD(MOBAUserData_SimulateEnemyArgs, name, battlePoint, operation, support, consciousness, coordination, rank,
           isPlayer)
};

// The same as screens show him, with the name in words.
struct MOBALadderPersonModel : MOBAUserData_SimulateEnemyArgs {
    const engine::Picture* headIcon = nullptr;
};

} // namespace cafe
