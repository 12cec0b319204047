#include "services/analytics/ThinkingRun.h"

#include "platform/Reports.h"
#include "platform/VexSDK.h"
#include "services/analytics/AnalyticsGA.h"
#include "services/analytics/AnalyticsSetting.h"
#include "services/analytics/AnalyzeInit.h"
#include "services/analytics/EventClient.h"
#include "services/analytics/MStatisticsHelper.h"
#include "startup/Moments.h"

namespace cafe {
namespace {

void HearReport(const Reports::Report& report) {
    if (report.kind == Reports::Kind::Deed) {
        MStatisticsHelper::TD_Event(report.id, report.key, report.value);
    } else {
        AnalyticsGA::OnEvent(report.id, {{report.key, report.value}});
    }
}

} // namespace

AT_MOMENT(Launch, &ThinkingRun::Init);

void ThinkingRun::Init() {
    const AnalyticsSetting setting = AnalyticsSetting::Read();
    EventClient::Instance().Start(setting.projectId, setting.receiver);
    Reports::Join(&HearReport);
    VexSDK::Instance().onInit.Add({&AnalyzeInit::Init});
}

} // namespace cafe
