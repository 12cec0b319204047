#pragma once

#include "api/Feature.h"

namespace cafe::api {

// Messages that reach the player while he is away.
struct Notifications : Feature<Notifications> {
    virtual bool IsOffered() const = 0; // he may still turn them on
};

} // namespace cafe::api
