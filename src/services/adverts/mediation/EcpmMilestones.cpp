/*
 * Counts the films that ran to their end, in total and from 100 up, and sends an event the first
 * time its condition is found to hold. A flag stored under the event's own name keeps it from
 * going out again.
 */
#include "services/adverts/mediation/EcpmMilestones.h"

#include "core/KeyValueTools.h"
#include "services/analytics/TKAnalytics.h"
#include "services/analytics/Tracking.h"

namespace cafe {

void EcpmMilestones::TrackingEvent(int ecpm) {
    const int films = KeyValueTools::GetInt("ecpmcount") + 1;
    const int filmsFrom100 = KeyValueTools::GetInt("ecpm100count") + (ecpm >= 100 ? 1 : 0);
    KeyValueTools::SetInt("ecpmcount", films);
    KeyValueTools::SetInt("ecpm100count", filmsFrom100);
    TKAnalytics::total_ad_num();

    // All conditions are worked out before the loop sets a flag. On a new device with two films of
    // 250, the first sends event_1 and event_3, the second event_2 and event_4.
    const std::pair<const char*, bool> milestones[] = {
        {"event_1", filmsFrom100 >= 1},  {"event_2", filmsFrom100 >= 2},
        {"event_3", ecpm >= 200},        {"event_4", ecpm >= 200 && WasSent("event_3")}, // by an earlier film
        {"event_5", ecpm >= 300},        {"event_6", filmsFrom100 >= 10},
        {"event_7", filmsFrom100 >= 15}, {"event_8", films >= 12 && filmsFrom100 >= 2},
    };
    for (const auto& [event, isReached] : milestones) {
        if (isReached && !WasSent(event)) {
            KeyValueTools::SetInt(event, 1);
            Tracking::setEvent(event);
        }
    }
}

bool EcpmMilestones::WasSent(std::string_view event) {
    return KeyValueTools::GetInt(event) != 0;
}

} // namespace cafe
