/*
 * Turns each report to the two advertising trackers into a list of named properties and writes it
 * as one log line: the tracker's prefix, the kind of event, then the properties as JSON. Reports
 * about a thing that is bought or done share `Content`, so the lines of both trackers have the
 * same leading fields. Nothing is kept between calls.
 */
#include "services/analytics/ConversionTrackers.h"

#include "core/LLog.h"
#include "services/analytics/AnalyzeAsset.h"

namespace cafe {
namespace {

// What the player looks at or buys, and more about it.
Properties Content(const std::string& type, const std::string& name, const std::string& id, int number,
                   const Properties& more = {}) {
    Properties properties{{"type", type}, {"name", name}, {"id", id}, {"number", number}};
    // Appended without a check for names already there, so `more` mustn't repeat one of the four.
    // With an amount of 1 in `more`, the order is type, name, id, number, amount.
    properties.insert(properties.end(), more.begin(), more.end());
    return properties;
}

} // namespace

// ---- GDT

void GDTActionTrackAdapter::Init() {
    // The answer of the check is dropped because its alert is all that is wanted here. Without
    // settings for the channel nothing happens.
    if (const AnalyzeAsset* const config = AnalyzeAsset::GetConfig()) {
        AnalyzeAsset::CheckGDTAction(*config);
    }
}

void GDTActionTrackAdapter::Tell(std::string_view what, const Properties& properties) {
    Log::i(Format("==gdt {} {}", what, PropertiesJson(properties)));
}

void GDTActionTrackAdapter::reportFinishQuestActionWithQuestID(Text questID, Text type, Text name, int number,
                                                               Text desc) {
    // The id comes first in the signature but third in `Content`. All three are strings, so the
    // compiler wouldn't notice if they were swapped.
    Tell("quest", Content(type, name, questID, number, {{"description", desc}}));
}

void GDTActionTrackAdapter::reportViewContentActionWithContentType(Text type, Text name, Text contentID) {
    // Built by hand, since `Content` would add a number that a view doesn't have.
    Tell("view", {{"type", type}, {"name", name}, {"id", contentID}});
}

void GDTActionTrackAdapter::reportAddingToCartActionWithContentType(Text type, Text name, Text contentID, int number) {
    Tell("cart", Content(type, name, contentID, number));
}

void GDTActionTrackAdapter::reportCheckoutActionWithContentType(Text type, Text name, Text contentID, int number,
                                                                bool isVirtualCurrency, Text virtualCurrencyType,
                                                                Text realCurrencyType) {
    // The flag stays a bool in the property, so it is logged as a bare true or false, while both
    // currencies are logged as text whatever the flag says.
    Tell("checkout", Content(type, name, contentID, number,
                             {{"is_virtual", isVirtualCurrency},
                              {"virtual_currency", virtualCurrencyType},
                              {"currency", realCurrencyType}}));
}

void GDTActionTrackAdapter::reportPurchaseActionWithContentType(Text type, Text name, Text contentID, int number,
                                                                Text channel, Text realCurrency, std::int64_t amount) {
    Tell("purchase", Content(type, name, contentID, number,
                             {{"channel", channel}, {"currency", realCurrency}, {"amount", amount}}));
}

// ---- BDTrack

void BDTrackAdapter::Init() {
    if (const AnalyzeAsset* const config = AnalyzeAsset::GetConfig()) {
        AnalyzeAsset::CheckBDAction(*config);
    }
}

void BDTrackAdapter::Tell(std::string_view what, const Properties& properties) {
    // The prefix is what tells the trackers apart: both use kinds such as "quest" and "purchase".
    Log::i(Format("==bdtrack {} {}", what, PropertiesJson(properties)));
}

void BDTrackAdapter::questEventWithQuestID(Text questID, Text questType, Text questName, int questNumber,
                                           Text description) {
    Tell("quest", Content(questType, questName, questID, questNumber, {{"description", description}}));
}

void BDTrackAdapter::checkoutEvent(Text type, Text contentName, Text contentID, int contentNumber,
                                   int currency_amount) {
    Tell("checkout", Content(type, contentName, contentID, contentNumber, {{"amount", currency_amount}}));
}

void BDTrackAdapter::purchaseEvent(Text type, Text contentName, Text contentID, int contentNumber, Text paymentChannel,
                                   int currency_amount) {
    Tell("purchase", Content(type, contentName, contentID, contentNumber,
                             {{"channel", paymentChannel}, {"amount", currency_amount}}));
}

void BDTrackAdapter::EventV3(Text eventID, const std::map<std::string, std::string>& parameters) {
    // The caller's id takes the place of the kind. The map hands over its entries sorted by key,
    // and its values stay text, so a "3" is logged in quotes.
    Tell(eventID, Properties(parameters.begin(), parameters.end()));
}

} // namespace cafe
