#include "services/analytics/Tracking.h"

#include "services/analytics/AnalyticsLog.h"
#include "services/analytics/AnalyticsSetting.h"

namespace cafe {

void Tracking::Start() {
    const AnalyticsSetting::Package package = AnalyticsSetting::Read().ThisPackage();
    if (!package.trackerKey.empty()) {
        init(package.trackerKey, package.channel);
    }
}

void Tracking::init(const std::string& /*appKey: no log may show it*/, const std::string& channel) {
    AnalyticsLog::Add({"tracker", {{"channel", channel}}});
}

void Tracking::setEvent(const std::string& name) {
    AnalyticsLog::Add({"tracker", {{"event", name}}});
}

} // namespace cafe
