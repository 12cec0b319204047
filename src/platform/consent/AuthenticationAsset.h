#pragma once

#include "core/Common.h"

#include <optional>

namespace cafe {

// Who is asked for a player's real name, and where the agreements stand. Settings "AuthenticationAsset"; as delivered
// no service is set up, and nobody is asked for his name.
struct AuthenticationAsset {
    // Hosts with their scheme: "https://…"
    std::string checkHost, queryHost; // of the identity service
    std::string testHost;             // of its test mode
    std::string settingsHost;         // tells other credentials, until a player has been identified
    std::string calendarHost;         // knows holidays; without it the settings "HolidayAndNotRestDay" do

    int netCfg = 99;                 // whose credentials of the settings host: 1 to 4 one of `titles`, 99 "universal"
    std::vector<std::string> titles; // names of sister games
    std::string appID, secretKey, bizId;

    bool isTolvexUrl = false; // the makers' own pages count, not their partner's
    std::string termsUrl_Tolvex, privacyUrl_Tolvex, termsUrl_Partner, privacyUrl_Partner;

    bool isTest = false;
    std::string appID_test, secretKey_test, bizId_test;

    // For reports of who comes and goes.
    std::string sessionPrefix, testDeviceId;

    // None, with a line in the log, where there are no such settings.
    static std::optional<AuthenticationAsset> GetConfig();

    bool HasService() const { return !checkHost.empty(); }
    // Empty: the game shows its own words.
    const std::string& GetTermsUrl() const { return isTolvexUrl ? termsUrl_Tolvex : termsUrl_Partner; }
    const std::string& GetPrivacyUrl() const { return isTolvexUrl ? privacyUrl_Tolvex : privacyUrl_Partner; }

    RECORD(AuthenticationAsset, checkHost, queryHost, testHost, settingsHost, calendarHost, netCfg, titles, appID,
           secretKey, bizId, isTolvexUrl, termsUrl_Tolvex, privacyUrl_Tolvex, termsUrl_Partner, privacyUrl_Partner,
           isTest, appID_test, secretKey_test, bizId_test, sessionPrefix, testDeviceId)
};

} // namespace cafe
