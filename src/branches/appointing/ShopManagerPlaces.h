#pragma once

#include "branches/managers/SubbranchShopManagerUtility.h"

namespace cafe {

// Who runs which floor. Each manager has one at most, and each floor one manager.
struct ShopManagerPlaces {
    using Placing = SubbranchPlacingShopManagerUserDataArgs;

    // Whoever was there before is free again. False: this one has a floor already.
    static bool Appoint(std::string_view id, int city, int floor);
    // Another one takes his place. False: he has none, or the other one has.
    static bool Replace(std::string_view id, std::string_view nextID);
    // False: he runs no floor.
    static bool Dismiss(std::string_view id);

    // "Already works in Chengdu"
    static std::string GetWorkingText(const Placing& placing);
    // What the floor is; empty while it is nothing yet.
    static std::string GetStorefrontID(int city, int floor);
};

} // namespace cafe
