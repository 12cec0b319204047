#pragma once

#include "api/Feature.h"

#include <cstdint>
#include <string>

namespace cafe {
enum class AffectTypeEnum;
enum class HallDecorateTypeEnum;
} // namespace cafe

namespace cafe::api {

// Decorations of the hall and of the VIP room, by id.
struct Decorations : Feature<Decorations> {
    virtual bool HasDecoration(std::string_view id) const = 0; // also while it is being delivered
    // The player owns it, and it isn't on its way any more.
    virtual bool IsDelivered(std::string_view id) const = 0;
    // The one that stands there, empty when none does.
    virtual std::string GetUsedDecoration(HallDecorateTypeEnum type) const = 0;
    // What all owned ones add up to.
    virtual std::int64_t GetPurchasedAwardTotal(AffectTypeEnum affect) const = 0;
    // Puts an owned one in its place and saves that.
    virtual bool UseDecoration(std::string_view id) const = 0;
};

} // namespace cafe::api
