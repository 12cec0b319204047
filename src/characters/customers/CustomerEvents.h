#pragma once

#include <string>

namespace cafe {

// Records of events

// Somebody is about to play, and was told so by a tap.
struct OnReceivingCustomerArgs {
    std::string CustomerID;
    std::string GameID;
};
// Somebody has come because of a flyer.
struct OnPublicitySucArgs {};

} // namespace cafe
