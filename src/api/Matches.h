#pragma once

#include "api/Feature.h"

#include <cstdint>
#include <string>
#include <vector>

namespace cafe::api {

// Series and the ladder.
struct Matches : Feature<Matches> {
    virtual bool IsPlaying() const = 0;                     // a match covers the hall
    virtual std::string ExcutingMatchID() const = 0;        // the series that is under way
    virtual bool HasHistory(std::string_view id) const = 0; // the match was won to its end
    // The player's best place on the ladder; the largest int before he has played there.
    virtual int BestRanking() const = 0;
    virtual int Ranking() const = 0;                   // as it is now
    virtual std::int64_t BattlePointTotal() const = 0; // of the whole team
    // The greatest series that was won to its end; empty before the first.
    virtual std::string GetMaxMatchID() const = 0;

    virtual void OpenSelectPop() const = 0; // the matches to choose from, or the series that is running
    // Seconds until a rival may attack the rank of a player who leaves now; below 1: none will.
    virtual std::int64_t GetMinAttackDelaySecond() const = 0;

    struct Won {
        std::string ID;
        std::int64_t FirstCompleteTime = 0; // unix seconds
    };
    // The matches that were won to their end, in that order.
    virtual std::vector<Won> History() const = 0;
};

} // namespace cafe::api
