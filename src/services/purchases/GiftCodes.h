#pragma once

#include "services/purchases/IAPConfig.h"

namespace cafe {

// Codes that the makers give away, exchanged at their own service. Settings "GiftCodes"; without an address, and before
// the player has accepted the agreement, nobody is asked.
struct GiftCodes {
    // Null for a code that brings nothing, whatever the reason.
    static void Exchange(const std::string& giftCode, Callback<const GiftInfo*> giftCall);
};

} // namespace cafe
