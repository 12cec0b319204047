#pragma once

#include "api/Feature.h"

namespace cafe::api {

// Visitors who come with an errand.
struct Expatriates : Feature<Expatriates> {
    virtual bool IsCompeted(std::string_view /*id*/) const { return false; } // that errand was run
};

} // namespace cafe::api
