/*
 * Records the wish for a film as a click and a started request, then refuses, so the reward
 * callback is dropped without being called.
 */
#include "services/adverts/AdsReward_WebGL.h"

#include "config/LanguageManager.h"
#include "services/analytics/MStatistics.h"
#include "services/analytics/TKAnalytics.h"

namespace cafe {

AdsRewardPlayResult AdsReward_WebGL::Play(Callback<>, std::string_view adsNameID) {
    TKAnalytics::click_button(ExtendMethods::ToLanguageChinese(adsNameID));
    std::string requestID;
    MStatistics::OnReward_Start(ExtendMethods::ToLanguage(adsNameID), requestID);
    TKAnalytics::first_ad_time();
    return Refuse();
}

} // namespace cafe
