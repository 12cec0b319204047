/*
 * Collects events with their properties and hands them to `AnalyticsLog`. `Track` joins three
 * sources: the event's own properties, a duration if `TimeEvent` was called for that name, and the
 * common properties, which travel as a separate list.
 */
#include "services/analytics/EventClient.h"

#include "core/LLog.h"
#include "engine/time/Clock.h"
#include "platform/Tools.h"
#include "services/analytics/AnalyticsLog.h"

#include <cmath>

namespace cafe {

void EventClient::Start(const std::string& projectId, const std::string& receiver) {
    if (!projectId.empty() || !receiver.empty()) {
        Log::w("analytics", "a receiver is set up, but this build keeps all events on the device");
    }
}

void EventClient::EnableAutoTrack(AutoTrack events, Properties properties) {
    AnalyticsLog::Add({"auto_track", {{"events", static_cast<int>(events)}}, std::move(properties)});
}

std::string EventClient::GetDistinctId() const {
    return Tools::GetTkID();
}

void EventClient::Track(std::string eventName, Properties properties) {
    // Taking the timer out makes it serve one event: a second `Track` of the same name has no
    // duration unless `TimeEvent` is called again.
    if (const auto timer = timedSince_.extract(eventName)) {
        const double seconds = engine::Clock::Get().Real() - timer.mapped();
        // Rounded to milliseconds: 1.23456 becomes 1.235.
        properties.emplace_back("#duration", std::round(seconds * 1000) / 1000);
    }
    Properties common = dynamic_ ? dynamic_() : Properties();
    // Fixed properties come before the dynamic ones. A name in both stands twice, as nothing is
    // merged.
    common.insert(common.begin(), super_.begin(), super_.end());
    AnalyticsLog::Add({std::move(eventName), std::move(properties), std::move(common)});
}

void EventClient::TrackFirst(std::string eventName, Properties properties, const std::string& firstCheckId) {
    // No check is made here whether the id was used before, so each call adds an event.
    properties.emplace_back("#first_check_id", firstCheckId);
    Track(std::move(eventName), std::move(properties));
}

void EventClient::TimeEvent(const std::string& eventName) {
    timedSince_[eventName] = engine::Clock::Get().Real();
}

void EventClient::UserSet(Properties properties) {
    AnalyticsLog::Add({"user_set", std::move(properties)});
}

void EventClient::UserSetOnce(Properties properties) {
    AnalyticsLog::Add({"user_setOnce", std::move(properties)});
}

void EventClient::UserAdd(Properties properties) {
    AnalyticsLog::Add({"user_add", std::move(properties)});
}

} // namespace cafe
