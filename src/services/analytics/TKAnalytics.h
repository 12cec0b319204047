#pragma once

#include "core/AnalyticsGA.h"

namespace cafe {

// What players do, as named events for the game's makers. They stay on the device.
class TKAnalytics {
public:
    static void Init() { isInit_ = true; }
    static bool isInit() { return isInit_; }

    static void Track(const std::string& eventName, const AnalyticsGA::Parameters& properties = {}) {
        AnalyticsGA::OnEvent(eventName, properties);
    }
    static void Login_events() { Track("Login_events", {{"Login_events", "1"}}); }
    static void ta_app_end() { Track("ta_app_end", {{"ta_app_end", "1"}}); }

private:
    inline static bool isInit_ = false;
};

} // namespace cafe
