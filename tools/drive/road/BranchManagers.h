#pragma once

#include "branches/contest/SubbranchPKViewModel.h"

#include <cstdint>
#include <optional>
#include <string>

namespace drive {

// What he does with his shop managers. Each answers his next step, as a line for the driver; none: there is nothing to
// do.
struct BranchManagers {
    using Step = std::optional<std::string>;

    // By advertisement and in person; for films as often as the day allows, until everybody has all pieces.
    static Step Hire(int city, bool likesFilms);
    // Each manager runs the floor where he adds most, in whatever city. Nobody moves for a trifle.
    static Step Place();
    // One level for him.
    static Step Train(int city, const std::string& id);
    // Whose next level is the cheapest of all who can win a round against that rival, some day; empty: nobody's.
    static std::string CheapestAgainst(const cafe::SubbranchPKViewModel& rival);
    static std::string CheapestOfAll();
};

} // namespace drive
