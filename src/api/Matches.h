#pragma once

#include "api/Feature.h"

#include <cstdint>
#include <limits>
#include <string>
#include <vector>

namespace cafe::api {

// Series and the ladder.
struct Matches : Feature<Matches> {
    virtual bool IsPlaying() const { return false; }                            // a match covers the hall
    virtual std::string ExcutingMatchID() const { return ""; }                  // the series that is under way
    virtual bool HasHistory(std::string_view /*id*/) const { return false; }    // the match was won to its end
    virtual int BestRanking() const { return std::numeric_limits<int>::max(); } // on the ladder; never ranked
    virtual int Ranking() const { return std::numeric_limits<int>::max(); }     // the same, as it is now
    virtual std::int64_t BattlePointTotal() const { return 0; }                 // of the whole team
    // The greatest series that was won to its end; empty before the first.
    virtual std::string GetMaxMatchID() const { return ""; }

    virtual void OpenSelectPop() const {} // the matches to choose from, or the series that is running
    // Seconds until a rival may attack the rank of a player who leaves now; below 1: none will.
    virtual std::int64_t GetMinAttackDelaySecond() const { return -1; }

    struct Won {
        std::string ID;
        std::int64_t FirstCompleteTime = 0; // unix seconds
    };
    // The matches that were won to their end, in that order.
    virtual std::vector<Won> History() const { return {}; }
};

} // namespace cafe::api
