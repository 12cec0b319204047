#pragma once

#include "config/branch/ShopManagerRank.h"

namespace cafe {

// What a round of a contest is about.
enum class PKEventType { PKEventBusiness = 1, PKEventNegotiation = 2, PKEventManage = 3, PKEventUnknown = 4 };
BOOST_DESCRIBE_ENUM(PKEventType, PKEventBusiness, PKEventNegotiation, PKEventManage, PKEventUnknown)

// Somebody who stands in a contest, on either side.
struct PKShopMemberInfo {
    int Strength(PKEventType type) const; // 0 for a kind that nobody knows yet

    std::string ID;   // of the ShopManagerCfg; empty for rivals
    std::string name; // for the player
    int lv = 1;
    SubbranchShopManagerRankEnum rank{};
    int Business = 0, Negotiate = 0, Management = 0;
    std::string iconResName; // in "roleicon"
    std::string prefabName;  // the figure
    bool isSlect = false;    // takes part
};

// Three strengths in words: "Business: 12".
struct SubbranchPKAttributeModel {
    std::string GetBusinessString() const;
    std::string GetNegotiateString() const;
    std::string GetManagementString() const;

    int business = 0, negotiate = 0, management = 0;
};

} // namespace cafe
