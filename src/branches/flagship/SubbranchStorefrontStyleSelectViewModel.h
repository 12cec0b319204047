#pragma once

#include "branches/Subbranch.h"

namespace cafe {

enum class EFloorStatus { Locked, CanBuild, AreadyBuild };

// A kind of store as a choice for one floor.
struct SubbranchStorefrontStyleSelectViewModel {
    // The city's five ordinary kinds, and its own house. That one waits until all rivals of the city are the player's;
    // none stands twice in a city.
    static std::vector<SubbranchStorefrontStyleSelectViewModel> GetChildModels(int city, int storefrontIndex);

    // One can be built there now: the floor below is, and a kind is left. For the sixth floor that is the city's own
    // house.
    static bool CanBuildAny(int city, int storefrontIndex);

    std::string storefrontID;
    int city = 0, storefrontIndex = 0;
    EFloorStatus floorStatus = EFloorStatus::CanBuild;
};

} // namespace cafe
