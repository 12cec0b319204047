#pragma once

#include "core/Singleton.h"

namespace cafe {

// Where players say what they think of the game. Settings "RateUs".
struct RateUsAddresses {
    std::string tapTap, appStore; // the game's reviews in these stores
    std::string social;           // the makers' own page, for every other channel

    RECORD(RateUsAddresses, tapTap, appStore, social)
};

class RateUsController final : public Singleton<RateUsController> {
public:
    void OpenRateUsView();
    // The page of this build's channel. Where it has none, the player is told so.
    void OpenRateUsWeb();
};

} // namespace cafe
