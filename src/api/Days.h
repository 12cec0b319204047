#pragma once

#include "api/Feature.h"

namespace cafe::api {

// The days on which the player came.
struct Days : Feature<Days> {
    virtual int LoginDays() const { return 1; } // today is the first
    virtual void OnWelcomeShown() const {}
};

} // namespace cafe::api
