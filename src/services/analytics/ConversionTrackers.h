/*
 * Gives game code one function for each kind of conversion that the two advertising trackers can
 * be told, such as a login, a finished quest or a purchase. The functions are static and keep no
 * state, so no object is needed and a report doesn't depend on an earlier one. Each ends in the
 * private `Tell` of its own struct; reports with a single property do so right here, longer ones
 * in the source file.
 */
#pragma once

#include "services/analytics/Properties.h"

#include <map>

// The two trackers of advertising conversions. Neither service is part of this build: `Init` warns whoever has set one
// up all the same, and what they are told only stands in a developer's log.
namespace cafe {

struct GDTActionTrackAdapter {
    using Text = const std::string&;

    static void Init();
    static void registerEventByMethod(Text method) { Tell("register", {{"method", method}}); }
    static void loginEventByMethod(Text method) { Tell("login", {{"method", method}}); }
    // The key is "type" here, unlike the "method" of registering and logging in.
    static void reportBindSocialAccountEventByMethod(Text type) { Tell("bind", {{"type", type}}); }
    static void reportFinishQuestActionWithQuestID(Text questID, Text type, Text name, int number, Text desc);
    static void reportCreateRoleActionWithRole(Text role) { Tell("create_role", {{"role", role}}); }
    static void reportUpgradeLevelActionWithLevel(int level) { Tell("level", {{"level", level}}); }
    static void reportViewContentActionWithContentType(Text type, Text name, Text contentID);
    static void reportAddingToCartActionWithContentType(Text type, Text name, Text contentID, int number);
    static void reportCheckoutActionWithContentType(Text type, Text name, Text contentID, int number,
                                                    bool isVirtualCurrency, Text virtualCurrencyType,
                                                    Text realCurrencyType);
    static void reportPurchaseActionWithContentType(Text type, Text name, Text contentID, int number, Text channel,
                                                    Text realCurrency, std::int64_t amount);
    static void reportAddPaymentChannelActionWithChannel(Text channel) { Tell("payment", {{"channel", channel}}); }
    // The float is stored as a double, the one number type in `PropertyValue` that takes it
    // without narrowing. 4.5 stays 4.5, but 0.1f shows the digits of its float rounding.
    static void reportRateActionWithRate(float rate) { Tell("rate", {{"rate", rate}}); }
    static void reportShareActionWithChannel(Text channel) { Tell("share", {{"channel", channel}}); }

private:
    // `what` is a view that is used up within the call, so a literal or a caller's string will do.
    static void Tell(std::string_view what, const Properties& properties);
};

// `MStatisticsHelper` reports here as well: a new highest level goes to
// `updateLevelEventWithLevel`, and a film to `checkoutEvent` and `purchaseEvent`.
struct BDTrackAdapter {
    using Text = const std::string&;

    static void Init();
    static void registerEvent(Text method) { Tell("register", {{"method", method}}); }
    static void loginEventByMethod(Text method) { Tell("login", {{"method", method}}); }
    static void updateLevelEventWithLevel(int level) { Tell("level", {{"level", level}}); }
    static void questEventWithQuestID(Text questID, Text questType, Text questName, int questNumber, Text description);
    static void checkoutEvent(Text type, Text contentName, Text contentID, int contentNumber, int currency_amount);
    static void purchaseEvent(Text type, Text contentName, Text contentID, int contentNumber, Text paymentChannel,
                              int currency_amount);
    // For events that have no function of their own; the id is logged as it is given.
    static void EventV3(Text eventID, const std::map<std::string, std::string>& parameters);

private:
    static void Tell(std::string_view what, const Properties& properties);
};

} // namespace cafe
