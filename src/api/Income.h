#pragma once

#include "api/Feature.h"

namespace cafe::api {

// The coins that gather by themselves in the hall.
struct Income : Feature<Income> {
    virtual int SecondsToFull() const = 0; // until nothing more can gather; -1: never
};

} // namespace cafe::api
