#pragma once

#include "api/Feature.h"

#include <cstdint>
#include <limits>

namespace cafe::api {

// Series and the ladder.
struct Matches : Feature<Matches> {
    virtual bool IsPlaying() const { return false; }                            // a match covers the hall
    virtual bool HasHistory(std::string_view /*id*/) const { return false; }    // the match was won to its end
    virtual int BestRanking() const { return std::numeric_limits<int>::max(); } // on the ladder; never ranked
    virtual int Ranking() const { return std::numeric_limits<int>::max(); }     // the same, as it is now
    virtual std::int64_t BattlePointTotal() const { return 0; }                 // of the whole team
};

} // namespace cafe::api
