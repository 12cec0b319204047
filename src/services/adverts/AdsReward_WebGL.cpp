#include "services/adverts/AdsReward_WebGL.h"

#include "config/LanguageManager.h"
#include "services/analytics/TKAnalytics.h"

namespace cafe {

AdsRewardPlayResult AdsReward_WebGL::Play(Callback<>, std::string_view adsNameID) {
    TKAnalytics::Track("click_button", {{"view_reason", ExtendMethods::ToLanguageChinese(adsNameID)}});
    TKAnalytics::Track("看广告得奖励", {{"触发方式", ExtendMethods::ToLanguage(adsNameID)}});
    TKAnalytics::Track("first_ad_time");
    return Refuse();
}

} // namespace cafe
