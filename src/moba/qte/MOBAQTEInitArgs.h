#pragma once

#include "core/kinds/MOBARuneEnum.h"
#include "moba/match/MOBALadderPersonModel.h"

#include <optional>

namespace cafe {

// What a quick game is told about the match it belongs to.
struct MOBAQTEInitArgs {
    float releaseDegree01 = 0; // how much a strong team eases it: from 0 to 1
    bool isLadder = false;
    MOBARuneEnum runeType = MOBARuneEnum::operation;
    MOBALadderPersonModel player;
    std::optional<MOBALadderPersonModel> enemy; // only on the ladder
};

} // namespace cafe
