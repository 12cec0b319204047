#pragma once

#include "api/Feature.h"

#include <cstdint>

namespace cafe::api {

// The parts of the computers, and how fast they are.
struct Computers : Feature<Computers> {
    virtual std::int64_t RunScore() const = 0; // not tested yet
};

} // namespace cafe::api
