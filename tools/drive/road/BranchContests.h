#pragma once

#include "branches/contest/SubbranchPKViewModel.h"
#include "drive/road/Way.h"

namespace drive {

// A contest that he could begin.
struct BranchContest {
    cafe::SubbranchPKViewModel rival;
    int stamina = 0;               // that it costs
    std::vector<Stop> start;       // on the map of the city's rivals
    std::vector<std::string> team; // who fights the rounds, by their order
    bool isWinnable = false;

    // The rival that he has to beat before he can buy his store; none: there is nobody to beat.
    static std::optional<BranchContest> NextRival(int city);
    // For a contract that he has a use for, where the best ones are to be won by him; none: nowhere.
    static std::optional<BranchContest> Gathering();

private:
    void ChooseTeam();
};

} // namespace drive
