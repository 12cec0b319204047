/*
 * Offers a film that lengthens the time in which a city's floors earn double. The controller's
 * Open checks the city and has Show fill in the texts; a click goes through OnClickAds to the film
 * and then to Extend, which writes the new end into the city's record and closes the screen. The
 * limit is tested before the film and again in Extend, because time passes in between and the free
 * tutorial turn skips the first test.
 */
#include "branches/income/SubbranchDoubleFloorAwardView.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(SubbranchDoubleFloorAwardView);

using ExtendMethods::ToLanguage;

namespace {

// "2 hours": in the largest unit that gives a whole number.
std::string TextOfOneFilm() {
    // 7200 seconds become 2 hours, 5400 become 90 minutes and 45 stay seconds.
    const std::int64_t seconds = Subbranch::Setting().DoubleIncomePerTime;
    return seconds % 3600 == 0 ? ToLanguage("{0}小时", seconds / 3600)
           : seconds % 60 == 0 ? ToLanguage("{0}分钟", seconds / 60)
                               : ToLanguage("{0}秒", seconds);
}

} // namespace

void SubbranchDoubleFloorAwardView::Created() {
    GameBase::Created();
    adsButton->onClick.Add(this, &SubbranchDoubleFloorAwardView::OnClickAds);
}

void SubbranchDoubleFloorAwardView::Show(int city) {
    targetCity = city;
    const std::string time = TextOfOneFilm();
    desTxt->SetText(ToLanguage("UI_DoubleDiamondMessageShow", time));
    const bool isRunning = Subbranch::GetCityUserData(city)->GetTargetCityDoubleAwardRemainTime() > 0;
    adsButton->SetRewardText(isRunning ? "+" + time : "获得增益");
}

void SubbranchDoubleFloorAwardView::OnClickAds() {
    // The value itself is thrown away; this only asks whether the server's time is known, since
    // Extend can't reckon an end without it.
    if (std::int64_t now = 0; !SubbranchFactory::GetTimeOrTell(now)) {
        return; // the film would bring nothing
    }
    const std::int64_t left = Subbranch::GetCityUserData(targetCity)->GetTargetCityDoubleAwardRemainTime();
    if (isGuideFree) {
        Extend();
    } else if (left >= Subbranch::Setting().DoubleIncomeLimit) {
        UIManager::Refuse("时间已达到上限！");
    } else {
        AdsPlayManager::Reward().Play({this, &SubbranchDoubleFloorAwardView::Extend}, "看广告增加旗舰店双倍收益时间");
    }
}

void SubbranchDoubleFloorAwardView::Extend() {
    // The time is asked for anew, because the moment of the click may lie a whole film back.
    std::int64_t now = 0;
    SubbranchUserData_City& city = *Subbranch::GetCityUserData(targetCity);
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    const std::int64_t latest = now + Subbranch::Setting().DoubleIncomeLimit;
    const std::int64_t end = city.DoubleAwardEnd(now);
    if (end >= latest) {
        UIManager::Refuse("时间已达到上限！");
        return;
    }
    // A running bonus is lengthened from its end, one that has run out starts from now. With 3600
    // seconds a film, a limit of 10800 and now = 1000, an end of 500 becomes 4600, and an end of
    // 9000 becomes 11800 instead of 12600.
    city.doubleAwardEndTimeStamps = std::min(latest, std::max(now, end) + Subbranch::Setting().DoubleIncomePerTime);
    city.SaveData();
    SubbranchDoubleFloorAwardViewController::Instance().Close();
}

void SubbranchDoubleFloorAwardViewController::Open(int city, Callback<> onClose) {
    // Show and the click handlers use the city's record without a check, so a city that has none
    // must be turned away here.
    if (Subbranch::GetCityUserData(city) == nullptr) {
        LLog::e("分店", Format("未查询到{}的用户数据", ToLanguage(Subbranch::CityName(city))));
        return;
    }
    onClose_ = std::move(onClose);
    Show(SubbranchScreenKind::Pop, Subbranch::ab_flagship, [this, city] { View->Show(city); });
}

} // namespace cafe
