#pragma once

#include "branches/contest/PKShopMemberInfo.h"
#include "config/branch/BranchPKCfg.h"

#include <memory>

class CustomerCfg;

namespace cafe {

// A contest: who stands on either side, and what the rounds are about. A new one for each.
struct SubbranchPKViewModel {
    using Member = std::shared_ptr<PKShopMemberInfo>;

    // Against the rival with that index.
    static SubbranchPKViewModel AgainstRival(int city, int enemyStoreIndex);
    // For contracts: against the managers of the last rival that was bought, a little stronger or weaker, in the guise
    // of guests.
    static SubbranchPKViewModel ForDebris(int city, const std::vector<const ::CustomerCfg*>& looks);

    std::vector<PKEventType> Rounds() const; // one for each manager on either side
    // The player's managers, the best first.
    std::vector<Member> GetUnLockShopMember(PKEventType sort);

    BranchPKCfg branchPkCfg;
    std::vector<PKShopMemberInfo> enemyShopMemberList; // by round
    int city = 0;
    std::string userCorvelName, userSubbranchName; // the player's store, and its city
    std::string enemyCorvelName, enemyHouse;       // the rival's store, and its picture
    std::string IconName;                          // the city's
    bool isDebris = false;

private:
    void SetSides(int ofCity, std::string_view enemyName);

    std::vector<Member> members_; // the same ones however they are sorted, with who was chosen
};

} // namespace cafe
