#pragma once

#include "api/Feature.h"

#include <cstdint>
#include <vector>

namespace cafe {
class DefaultGoods;
} // namespace cafe

namespace cafe::api {

// Missions, achievements and the play statistics.
struct Goals : Feature<Goals> {
    // It was finished, and its award isn't taken yet.
    virtual bool IsMissionClaimable(std::string_view missionID) const = 0; // one of today's
    virtual bool IsAchievementClaimable(std::string_view achievementID) const = 0;

    virtual void OnReception() const = 0;            // another guest has come
    virtual std::int64_t ReceptionCount() const = 0; // all who ever have
    // The player takes what a special customer has brought, or what a match has won him.
    virtual void OnClaimBringGoods(const std::vector<DefaultGoods>& goods) const = 0;
    virtual void OnClaimMOBAGameGoods(std::string_view mobaID, const std::vector<DefaultGoods>& awards) const = 0;
};

} // namespace cafe::api
