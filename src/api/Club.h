#pragma once

#include "api/Feature.h"
#include "core/Kinds.h"

#include <optional>

namespace cafe::api {

// The eSports club.
struct Club : Feature<Club> {
    virtual bool IsUnlock() const { return false; }
    // None: there is no such member, or no such row.
    virtual std::optional<TeamMemberRankEnum> MemberRank(std::string_view id) const;
    virtual std::optional<int> AreaTotalLevel(ESportsAreaTypeEnum area) const;
};

} // namespace cafe::api
