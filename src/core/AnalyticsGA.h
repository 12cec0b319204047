#pragma once

#include <string>
#include <utility>
#include <vector>

namespace cafe {

// What the game would like its makers to know: failures, milestones, habits. Nothing leaves the device; the latest
// events are kept for tests and for developers. Any thread.
class AnalyticsGA {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    static void OnEvent(const std::string& actionId, const Parameters& parameters = {});
    // Those since the last call, the oldest first: "存档异常 触发条件=加密_SettingModel".
    static std::vector<std::string> TakeEvents();
};

} // namespace cafe
