#pragma once

#include <string_view>

namespace cafe {

// Tells the install tracker, once each, when the films that this device has watched reach a certain worth. Counters
// and flags are preferences: they stay with the device.
class EcpmMilestones final {
public:
    // A film has run to its end. `ecpm` is what a thousand such views earn.
    static void TrackingEvent(int ecpm);

private:
    static bool WasSent(std::string_view event);
};

} // namespace cafe
