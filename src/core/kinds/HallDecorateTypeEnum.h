/*
 * Gives each place a fixed number and describes the names to Boost, so that generic code can match
 * one with the other.
 */
#pragma once

#include "engine/base/Fields.h"

namespace cafe {

// Places in the hall and the VIP room; each holds one decoration at a time.
enum class HallDecorateTypeEnum {
    Null = 0,
    // Desks and computers alternate: desk n is 2n - 1 and its computer 2n, so Desk3 is 5 and PC3
    // is 6.
    Desk1 = 1,
    PC1 = 2,
    Desk2 = 3,
    PC2 = 4,
    Desk3 = 5,
    PC3 = 6,
    Desk4 = 7,
    PC4 = 8,
    Desk5 = 9,
    PC5 = 10,
    Desk6 = 11,
    PC6 = 12,
    Aircon = 13,
    Ground = 14,
    Wall = 15,
    Carpet = 16,
    Coffeebar = 17,
    Counter = 18,
    Drinks = 19,
    Entrance = 20,
    Foodcourt = 21,
    Plants = 22,
    Sign = 23,
    Snacks = 24,
    Speaker = 25,
    Wifi = 26,
    TVGameZone = 1010,
    BarcounterZone = 1020,
    // The bar counter has a number for the whole zone (1020) and one for each side (1021, 1022).
    // The arcade and the cockpit have sides only, starting at the round number.
    BarcounterZoneLeft = 1021,
    BarcounterZoneRight = 1022,
    ArcadeVRGameLeft = 1030,
    ArcadeVRGameRight = 1031,
    CockpitLeft = 1040,
    CockpitRight = 1041,
};
BOOST_DESCRIBE_ENUM(HallDecorateTypeEnum, Null, Desk1, PC1, Desk2, PC2, Desk3, PC3, Desk4, PC4, Desk5, PC5, Desk6, PC6,
                    Aircon, Ground, Wall, Carpet, Coffeebar, Counter, Drinks, Entrance, Foodcourt, Plants, Sign, Snacks,
                    Speaker, Wifi, TVGameZone, BarcounterZone, BarcounterZoneLeft, BarcounterZoneRight,
                    ArcadeVRGameLeft, ArcadeVRGameRight, CockpitLeft, CockpitRight)

} // namespace cafe
