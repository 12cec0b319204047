#pragma once

#include "services/analytics/Properties.h"

namespace cafe {

// The calls into the game analytics, below `MStatistics`. Behind them stands `AnalyticsLog`. Any thread.
class AnalyticsGA {
public:
    using Text = const std::string&;

    static void Start(Text appId, Text channel);
    static void SetAccount(Text deviceId, Text gameServer);
    static void SetLevel(int level);

    static void Event(Text eventId) { OnEvent(eventId, {}); }
    static void OnEvent(Text actionId, Properties parameters);

    static void OnChargeRequest(Text orderId, Text iapId, double currencyAmount, Text currencyType,
                                double virtualCurrencyAmount, Text paymentType);
    static void purchaseEvent(Text orderId); // that charge has succeeded

    static void OnBegin(Text missionId);
    static void OnCompleted(Text missionId);
    static void OnFailed(Text missionId, Text failedCause);
};

} // namespace cafe
