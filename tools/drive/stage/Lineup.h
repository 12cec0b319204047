#pragma once

#include "branches/contest/SubbranchPKViewModel.h"

namespace drive {

// Which of the player's managers fight a contest, and in which round each: so that they win as many as they can.
class Lineup {
public:
    // What a round is about may show only when it begins. It counts as won by somebody who is better in so many of the
    // three strengths; in all of them, he needs no luck.
    explicit Lineup(cafe::SubbranchPKViewModel contest, int betterIn = 3);

    bool Wins() const;                     // the contest
    std::vector<std::string> Team() const; // by round; shorter where there aren't enough of them

private:
    static constexpr int kNobody = -1;

    bool FindWinner(std::size_t round, std::vector<bool>& asked);

    std::vector<cafe::SubbranchPKViewModel::Member> mine_; // the best first
    std::vector<std::vector<bool>> canWin_;                // by round, who of them
    std::vector<int> winners_;                             // by round
};

} // namespace drive
