#pragma once

#include "config/branch/PKDebrisPoolCfg.h"

#include <string_view>
#include <vector>

namespace cafe {

// The managers' contracts that the contests of a city may bring.
struct DebrisPool {
    using List = std::vector<const PKDebrisPoolCfg*>;

    // The best managers first.
    static List Of(std::string_view pool);
    // The three that a winner may choose from. The very first time one of them is a manager of high rank.
    static List Draw(const List& pool);
    // Draws three that lie before him from now on. They are saved: the game may end before he has taken one.
    static void Deal(std::string_view pool) { SetWaiting(Draw(Of(pool))); }
    static List GetWaiting(); // none: he has taken one
    static void SetWaiting(const List& cards);
};

} // namespace cafe
