#pragma once

#include <vector>

class VipGameCfg;

namespace cafe {

// Questions to the table of games.
struct VipGames {
    static bool IsOn(const VipGameCfg& game);
    static bool NeedsDecoration(const VipGameCfg& game); // a piece of furniture brings it
    static bool IsOwned(const VipGameCfg& game);         // the player has that piece
    // Those that can be played today.
    static std::vector<const VipGameCfg*> GetIsOnCfg();
};

} // namespace cafe
