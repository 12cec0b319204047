#pragma once

#include "api/Feature.h"

#include <optional>

namespace engine {
class Node;
} // namespace engine

namespace cafe {
enum class ESportsAreaTypeEnum;
enum class TeamMemberRankEnum;
} // namespace cafe

namespace cafe::api {

// The eSports club.
struct Club : Feature<Club> {
    virtual bool IsUnlock() const = 0;
    // None: there is no such member, or no such row.
    virtual std::optional<TeamMemberRankEnum> MemberRank(std::string_view id) const = 0;
    virtual std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum area) const = 0;
    // Seconds until the last member may be levelled up again; 0: nobody waits. The largest int while nobody knows the
    // time.
    virtual int LongestLevelUpCD() const = 0;
    virtual std::optional<int> MemberLevel(std::string_view id) const = 0;

    // Where missions lead: the two pages of the club's pop, and an item on them (null: it isn't on show).
    virtual void OpenAreaPage() const = 0;
    virtual void OpenMemberPage() const = 0;
    virtual engine::Node* AreaItem(ESportsAreaTypeEnum area) const = 0;
    virtual engine::Node* MemberItem(std::string_view id) const = 0;
};

} // namespace cafe::api
