#pragma once

#include "core/Common.h"

#include <optional>
#include <string>

namespace drive {

// A player in a match, for scripts. He gives some answer on the tactics board, and wins every quick game.
struct MatchPlayer {
    // None without a match.
    static std::optional<std::string> NextStep();
    // The quick game that is being played; false when there is none.
    static bool EndQuickGame(bool isWon);
};

} // namespace drive
