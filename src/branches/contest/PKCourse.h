#pragma once

#include "branches/contest/PKShopMemberInfo.h"

namespace cafe {

// A round that has been played.
struct RoundResult {
    PKEventType type{}; // what really counted
    int userScore = 0, enemyScore = 0;
    bool ret = false; // won by the player
};

// The rounds of a contest, and who wins it: the first to have more than half of them.
class PKCourse {
public:
    explicit PKCourse(std::vector<PKEventType> rounds = {}) : rounds_(std::move(rounds)) {}

    int Count() const { return static_cast<int>(rounds_.size()); }
    int Index() const { return static_cast<int>(results_.size()); } // of the round that is next
    PKEventType Kind(int round) const { return rounds_.at(static_cast<std::size_t>(round)); }

    // Plays the next round.
    const RoundResult& Play(const PKShopMemberInfo& user, const PKShopMemberInfo& enemy);
    // The higher strength wins; of two equal ones it's the rival's. What nobody knows is drawn now.
    static RoundResult EventResult(PKEventType type, const PKShopMemberInfo& user, const PKShopMemberInfo& enemy);

    bool IsOver() const;
    bool IsMatchPoint() const; // the next round may be the last
    bool IsWin() const { return Wins() > Index() - Wins(); }

private:
    int Wins() const;

    std::vector<PKEventType> rounds_;
    std::vector<RoundResult> results_;
};

} // namespace cafe
