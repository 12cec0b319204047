#include "services/analytics/AnalyticsGA.h"

#include "services/analytics/AnalyticsLog.h"

namespace cafe {

void AnalyticsGA::Start(Text /*appId: a key, which no log may show*/, Text channel) {
    AnalyticsLog::Add({"game_analytics", {{"channel", channel}}});
}

void AnalyticsGA::SetAccount(Text deviceId, Text gameServer) {
    AnalyticsLog::Add({"account", {{"id", deviceId}, {"type", "anonymous"}, {"server", gameServer}}});
}

void AnalyticsGA::SetLevel(int level) {
    AnalyticsLog::Add({"level", {{"level", level}}});
}

void AnalyticsGA::OnEvent(Text actionId, Properties parameters) {
    AnalyticsLog::Add({actionId, std::move(parameters)});
}

void AnalyticsGA::OnChargeRequest(Text orderId, Text iapId, double currencyAmount, Text currencyType,
                                  double virtualCurrencyAmount, Text paymentType) {
    AnalyticsLog::Add({"charge_request",
                       {{"order", orderId},
                        {"content", iapId},
                        {"amount", currencyAmount},
                        {"currency", currencyType},
                        {"virtual_amount", virtualCurrencyAmount},
                        {"payment", paymentType}}});
}

void AnalyticsGA::purchaseEvent(Text orderId) {
    AnalyticsLog::Add({"charge_success", {{"order", orderId}}});
}

void AnalyticsGA::OnBegin(Text missionId) {
    AnalyticsLog::Add({"mission_begin", {{"id", missionId}}});
}

void AnalyticsGA::OnCompleted(Text missionId) {
    AnalyticsLog::Add({"mission_complete", {{"id", missionId}}});
}

void AnalyticsGA::OnFailed(Text missionId, Text failedCause) {
    AnalyticsLog::Add({"mission_failed", {{"id", missionId}, {"cause", failedCause}}});
}

} // namespace cafe
