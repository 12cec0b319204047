#pragma once

#include "api/Feature.h"

namespace cafe::api {

// The street before the café.
struct Street : Feature<Street> {
    virtual int Level() const { return 1; }
};

} // namespace cafe::api
