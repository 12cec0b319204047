#pragma once

#include "api/Feature.h"

namespace cafe::api {

// The street before the café.
struct Street : Feature<Street> {
    virtual int Level() const = 0;
};

} // namespace cafe::api
