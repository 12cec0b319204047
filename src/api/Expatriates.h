#pragma once

#include "api/Feature.h"

#include <cstdint>
#include <optional>

namespace cafe::api {

// Visitors who come with an errand.
struct Expatriates : Feature<Expatriates> {
    virtual bool IsCompeted(std::string_view id) const = 0; // that errand was run
    // Below 1 when one is due already. None while nobody is away, or the time isn't agreed on.
    virtual std::optional<std::int64_t> SecondsUntilFirstReturns() const = 0;
};

} // namespace cafe::api
