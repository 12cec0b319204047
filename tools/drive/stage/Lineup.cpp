/*
 * Finds who should fight which round as a matching between managers and rounds, improved one round
 * at a time. The constructor first fills a table of who can beat which rival, then asks FindWinner
 * once for each round; Wins and Team only read the winners found there.
 */
#include "drive/stage/Lineup.h"

#include <algorithm>
#include <array>

namespace drive {
namespace {

using namespace cafe;

bool IsBetter(const PKShopMemberInfo& mine, const PKShopMemberInfo& rival, PKEventType round, int betterIn) {
    const auto isBetterIn = [&](PKEventType kind) { return mine.Strength(kind) > rival.Strength(kind); };
    // A round of unknown kind counts as won by somebody who is better in at least `betterIn` of
    // these three. Equal strength isn't better.
    constexpr std::array kKinds{PKEventType::PKEventBusiness, PKEventType::PKEventNegotiation,
                                PKEventType::PKEventManage};
    return round == PKEventType::PKEventUnknown ? std::ranges::count_if(kKinds, isBetterIn) >= betterIn
                                                : isBetterIn(round);
}

} // namespace

Lineup::Lineup(SubbranchPKViewModel contest, int betterIn)
    : mine_(contest.GetUnLockShopMember(PKEventType::PKEventBusiness)) {
    for (const PKEventType round : contest.Rounds()) {
        // The table has one row for each round handled so far, so its size is the index of this
        // round. It must be read before the new row is added.
        const PKShopMemberInfo& rival = contest.enemyShopMemberList.at(canWin_.size());
        std::vector<bool>& canWin = canWin_.emplace_back();
        for (const SubbranchPKViewModel::Member& each : mine_) {
            canWin.push_back(IsBetter(*each, rival, round, betterIn));
        }
    }
    winners_.assign(canWin_.size(), kNobody);
    for (std::size_t round = 0; round < winners_.size(); ++round) {
        std::vector<bool> asked(mine_.size());
        FindWinner(round, asked);
    }
}

// The weakest first. Somebody who could win two gives way where another can take one of them.
bool Lineup::FindWinner(std::size_t round, std::vector<bool>& asked) {
    for (std::size_t who = mine_.size(); who-- > 0;) {
        if (asked[who] || !canWin_[round][who]) {
            continue;
        }
        // Marked for the whole search of this round, through all recursive calls: nobody is asked
        // twice, so the recursion ends.
        asked[who] = true;
        const auto busy = std::ranges::find(winners_, static_cast<int>(who));
        // If 2 holds round 0 and only 2 can win round 1, the call for round 0 passes over 2, finds
        // 1, and leaves 2 free for round 1.
        if (busy == winners_.end() || FindWinner(static_cast<std::size_t>(busy - winners_.begin()), asked)) {
            winners_[round] = static_cast<int>(who);
            return true;
        }
    }
    return false;
}

bool Lineup::Wins() const {
    const auto won = std::ranges::count_if(winners_, [](int who) { return who != kNobody; });
    // More than half are needed: 2 of 3 will do, 2 of 4 won't.
    return won * 2 > std::ssize(winners_) && mine_.size() >= winners_.size();
}

// The rounds that nobody wins are for the weakest.
std::vector<std::string> Lineup::Team() const {
    std::vector<std::string> team;
    // Runs down once over all rounds, so nobody is handed out twice; those who win a round are
    // passed over.
    std::size_t spare = mine_.size();
    for (const int winner : winners_) {
        int who = winner;
        while (who == kNobody && spare > 0) {
            const int next = static_cast<int>(--spare);
            who = std::ranges::find(winners_, next) == winners_.end() ? next : kNobody;
        }
        if (who != kNobody) {
            team.push_back(mine_[static_cast<std::size_t>(who)]->ID);
        }
    }
    return team;
}

} // namespace drive
