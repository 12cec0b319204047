#pragma once

#include <string_view>

// The two trackers of advertising conversions. Neither is part of this build: `Init` warns whoever has set one up all
// the same, and the other operations mark where the game would call it.
namespace cafe {

struct GDTActionTrackAdapter {
    static void Init();
};

struct BDTrackAdapter {
    using Text = std::string_view;

    static void Init();
    static void updateLevelEventWithLevel(int /*level*/) {}
    static void checkoutEvent(Text /*type*/, Text /*contentName*/, Text /*contentID*/, int /*contentNumber*/,
                              int /*currency_amount*/) {}
    static void purchaseEvent(Text /*type*/, Text /*contentName*/, Text /*contentID*/, int /*contentNumber*/,
                              Text /*paymentChannel*/, int /*currency_amount*/) {}
};

} // namespace cafe
