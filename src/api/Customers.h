#pragma once

#include "api/Feature.h"
#include "core/Common.h"
#include "engine/scene/Node.h"
#include "engine/time/Routine.h"

#include <cstdint>
#include <optional>

namespace cafe::api {

// Guests, ordinary and special.
struct Customers : Feature<Customers> {
    virtual bool IsBegInScene() const = 0; // a vagrant is in the hall
    // Drives out the guest on that node, who can't stand the smell; ends when he is on his way.
    virtual engine::Routine OutBecauseBeg(Ref<engine::Node> guest) const = 0;
    // Until the next special customer is due for a player who is away; 0 when he is already. None without the agreed
    // time.
    virtual std::optional<std::int64_t> NextSpecialCustomerSeconds() const = 0;
};

} // namespace cafe::api
