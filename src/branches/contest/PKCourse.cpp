/*
 * Plays the rounds in order and keeps nothing but their results: how many there are gives the next
 * round, and losses are rounds played minus wins.
 */
#include "branches/contest/PKCourse.h"

#include "engine/base/Random.h"

#include <algorithm>

namespace cafe {

const RoundResult& PKCourse::Play(const PKShopMemberInfo& user, const PKShopMemberInfo& enemy) {
    // The reference holds only until the next call, as the vector may move its elements. Kind
    // throws when no round is left.
    return results_.emplace_back(EventResult(Kind(Index()), user, enemy));
}

RoundResult PKCourse::EventResult(PKEventType type, const PKShopMemberInfo& user, const PKShopMemberInfo& enemy) {
    if (type == PKEventType::PKEventUnknown) {
        type = static_cast<PKEventType>(engine::Random::Get().Int(1, 4));
    }
    const int ours = user.Strength(type), theirs = enemy.Strength(type);
    return {type, ours, theirs, ours > theirs};
}

int PKCourse::Wins() const {
    return static_cast<int>(std::ranges::count_if(results_, &RoundResult::ret));
}

bool PKCourse::IsOver() const {
    // With 5 rounds half is 2, so the third win or loss ends it. With 4 rounds, 2:2 ends by the
    // count, and IsWin is then false.
    const int half = Count() / 2, losses = Index() - Wins();
    return Index() >= Count() || Wins() > half || losses > half;
}

bool PKCourse::IsMatchPoint() const {
    const int half = Count() / 2, losses = Index() - Wins();
    return Wins() + 1 > half || losses + 1 > half;
}

} // namespace cafe
