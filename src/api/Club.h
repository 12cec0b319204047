#pragma once

#include "api/Feature.h"
#include "core/Kinds.h"

#include <optional>

namespace engine {
class Node;
} // namespace engine

namespace cafe::api {

// The eSports club.
struct Club : Feature<Club> {
    virtual bool IsUnlock() const { return false; }
    // None: there is no such member, or no such row.
    virtual std::optional<TeamMemberRankEnum> MemberRank(std::string_view id) const;
    virtual std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum area) const;
    // Seconds until the last member may be levelled up again; 0: nobody waits. The largest int while nobody knows the
    // time.
    virtual int LongestLevelUpCD() const { return 0; }
    virtual std::optional<int> MemberLevel(std::string_view id) const;

    // Where missions lead: the two pages of the club's pop, and an item on them (null: it isn't on show).
    virtual void OpenAreaPage() const {}
    virtual void OpenMemberPage() const {}
    virtual engine::Node* AreaItem(ESportsAreaTypeEnum /*area*/) const { return nullptr; }
    virtual engine::Node* MemberItem(std::string_view /*id*/) const { return nullptr; }
};

} // namespace cafe::api
