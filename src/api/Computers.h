#pragma once

#include "api/Feature.h"

#include <cstdint>

namespace cafe::api {

// The parts of the computers, and how fast they are.
struct Computers : Feature<Computers> {
    virtual std::int64_t RunScore() const = 0; // of the last test; 0 before the first
};

} // namespace cafe::api
