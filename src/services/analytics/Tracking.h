#pragma once

#include <string>

namespace cafe {

// The install tracker: it tells which advertising brought a player who stays. It hears the milestones "event_1" to
// "event_12": the first eight from the films, the others from `MStatistics`.
class Tracking {
public:
    // With the key of this app's package; without a key it isn't started.
    static void Start();

    // The calls into the tracker. Behind them stands `AnalyticsLog`: "tracker event=event_9".
    static void init(const std::string& appKey, const std::string& channel);
    static void setEvent(const std::string& name);
};

} // namespace cafe
