#pragma once

#include "branches/Subbranch.h"

namespace cafe {

// The two steps to a city: it opens, in the order of the map, and the player buys its flagship store.
struct SubbranchUnlockCityViewModel {
    // False, and nothing happens: it is open already, or the one before it isn't.
    static bool SetUnlockCity(int city);
    // Whatever it costs. False: it is his already, or nobody knows the time, and its income is counted from now on.
    static bool PurchaseFlagShip(int city);
};

} // namespace cafe
