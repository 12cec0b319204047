#pragma once

#include "branches/contest/SubbranchPKViewController.h"

class CustomerCfg;

namespace cafe {

// The contest for contracts of a city, which can be won again and again. `Pop_SubbranchEnemyPKDebris` starts it; it
// goes on after that pop has closed, to the choice of a card (`PKDebrisAwardChose`) or to another try.
class DebrisChallenge final : public Singleton<DebrisChallenge> {
public:
    // Pays, and opens the contest. False: something is missing, and the player has been told. `looks`: one for each
    // opponent that the pop shows.
    bool Start(int city, const std::vector<const ::CustomerCfg*>& looks);

private:
    friend class Singleton<DebrisChallenge>;
    DebrisChallenge() = default;

    void OnWon();
    void OnPKEnd(PKResultClickBtn how);

    int city_ = 0;
    std::vector<const ::CustomerCfg*> looks_;
};

} // namespace cafe
