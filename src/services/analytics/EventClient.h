#pragma once

#include "core/Singleton.h"
#include "services/analytics/Properties.h"

#include <functional>
#include <map>

namespace cafe {

// The client of the event analytics, below `TKAnalytics`. This one writes to `AnalyticsLog`. One that posts to a
// receiver would have the same operations, and would have to wait for `Platform::IsAgreementAccepted`.
// Main thread only.
class EventClient final : public Singleton<EventClient> {
public:
    static constexpr bool kOutlivesGame = true;

    enum AutoTrack { kAppStart = 1, kAppEnd = 2, kAppCrash = 16, kAppInstall = 32, kAll = 51 };

    void Start(const std::string& projectId, const std::string& receiver);
    void EnableAutoTrack(AutoTrack events, Properties properties);
    std::string GetDistinctId() const;

    // Both are added to every event; the second are asked for each time.
    void SetSuperProperties(Properties properties) { super_ = std::move(properties); }
    void SetDynamicSuperProperties(std::function<Properties()> provider) { dynamic_ = std::move(provider); }

    void Track(std::string eventName, Properties properties);
    // The receiver keeps only the first event of this name and id.
    void TrackFirst(std::string eventName, Properties properties, const std::string& firstCheckId);
    // The next event of this name gets "#duration": the seconds since now.
    void TimeEvent(const std::string& eventName);

    // ---- what is known of the player
    void UserSet(Properties properties);
    void UserSetOnce(Properties properties);
    void UserAdd(Properties properties);

private:
    Properties super_;
    std::function<Properties()> dynamic_;
    std::map<std::string, double> timedSince_;
};

} // namespace cafe
