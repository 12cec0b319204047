#pragma once

#include "characters/customers/CustomerNode.h"
#include "engine/time/Routine.h"

namespace cafe {

// What visitors and the hall want to know of each other.
struct SpCusController {
    // No game and no other view covers the café. Club, VIP room and street are part of it.
    static bool IsPlayerInHall();
    // A vagrant is here, and not on his way out yet.
    static bool IsBegInScene();
    // Drives somebody out of a smelly hall; ends when he is on his way.
    static engine::Routine IOutBecauseBeg(Ref<CustomerNode> cus);
};

} // namespace cafe
