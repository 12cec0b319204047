#pragma once

#include "api/Feature.h"

namespace cafe::api {

// The games that guests play.
struct PcGames : Feature<PcGames> {
    virtual bool IsPurchased(std::string_view id) const = 0;
};

} // namespace cafe::api
