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
    // Those that still lie before him. They are saved: the game may end before he has taken one. None: he has.
    static List GetWaiting();
    static void SetWaiting(const List& cards);
};

} // namespace cafe
