#pragma once

#include "branches/Subbranch.h"

namespace cafe {

// The diamonds that the branch stores earn. Nothing ticks: each amount follows from moments that were noted, so a year
// away costs no more than a minute. Moments are unix seconds.
//
// - A floor makes so many diamonds a cycle. While the player looks at his flagship store, one cycle waits there for his
// tap.
// - While he is away the floors that have a manager go on, for at most 12 hours, and twice as fast while income is
// doubled.
// - Each rival's store that he bought earns by the second, up to a limit.
//
// Whatever claims puts the diamonds into the bag and answers how many; the screen tells the player.
struct SubbranchPlaceAwardUtility {
    // ---- away from a city's flagship store
    static std::int64_t GetOfflineFloorAwardLimit(int city);
    static std::int64_t GetCityFloorOfflineAward(int city, std::int64_t time);
    static std::int64_t GetTotalOfflineAwardAmount(int city, std::int64_t time); // with what the rivals' stores earned
    static bool GetIfAllowPopPlaceAward(int city); // has he been away long enough for a pop?
    static bool CheckCityOfflineAwardCanGet(int city);
    // Lays the floors' diamonds by, for a pop that shows them. Answers all that waits now.
    static std::int64_t GetTotalOfflineAwardTipViewAmountAndReset(int city, std::int64_t time);
    // The same before something about a floor changes. Cycles that have begun go on. Answers what the floors made.
    static std::int64_t GetCityOfflineAwardAllFloorAndReset(int city, std::int64_t time);
    static std::int64_t ClaimCityOfflineAwardAllFloor(int city, std::int64_t time);
    // What a pop has shown: diamonds, of which so many were laid by. `rivalsUpTo`: those of the rivals' stores up to
    // that moment are among them; 0: none are.
    static void ClaimShown(int city, std::int64_t diamonds, std::int64_t laidBy, std::int64_t rivalsUpTo);
    static std::int64_t WordMapClaimTotalAward(int city, bool isDoubled, std::int64_t time);
    // From now on nobody looks at that store.
    static void RecordOffline(int city);

    // ---- a tap on a floor
    static std::int64_t ClaimAward(int city, int floor, bool isDoubled, std::int64_t time);

    // ---- the rivals' stores
    static std::int64_t GetCityEnemyAwardLimit(int city);
    static std::int64_t GetPerCityEnemyStoreAwardTargetTime(int city, std::int64_t time);
    static std::int64_t ClaimEnemyPartStoreAward(int city, std::int64_t time, bool isDoubled);
    // After a purchase: what they earned so far is kept, and from now on they earn what they are worth now.
    static void UpdateAllEnemyStoreBenifet(std::int64_t time);
};

} // namespace cafe
