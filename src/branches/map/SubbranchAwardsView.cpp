/*
 * Fills the panel that lists the diamonds waiting in the cities. One refresh asks for the server
 * time once and uses it for every city, so the rows agree with each other. Each row then hides or
 * fills itself, and the panel notes whether at least one had something to show.
 */
#include "branches/map/SubbranchAwardsView.h"

#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "platform/Tools.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubbranchAwardView);
COMPONENT(SubbranchAwardsView);

void SubbranchAwardView::RefreshView(int city, std::int64_t diamonds) {
    GetNode().SetActive(diamonds > 0);
    // The lines below use the city's config and user data without a null check, so they rely on a
    // positive amount coming only from an open city.
    if (diamonds <= 0) {
        return;
    }
    m_CityName->SetText(ExtendMethods::ToLanguage(Subbranch::GetCityConfig(city)->CityNameID));
    m_Goods->SetGoods(DefaultGoods(GoodsID::ID_Diamond, diamonds), true);
    SetRemainDoubleTime(Subbranch::GetCityUserData(city)->GetTargetCityDoubleAwardRemainTime());
}

// Exactly one of the two objects shows; a remaining time of 0 already counts as not doubled.
void SubbranchAwardView::SetRemainDoubleTime(std::int64_t remainTime) {
    m_DoubleAwardObj->SetActive(remainTime > 0);
    m_NoDoubleAwardObj->SetActive(remainTime <= 0);
    m_DoubleAwardTxt->SetText(Tools::FormatTime1(remainTime, true));
}

void SubbranchAwardsView::InitView(std::string_view buttonText, Callback<> onClickAds) {
    m_AdsButton->SetRewardText(buttonText);
    m_AdsButton->onClick.Add(std::move(onClickAds));
}

void SubbranchAwardsView::RefreshView() {
    std::int64_t now = 0;
    const bool isTimeKnown = GameDataManager::GetServerTimeStamp(now);
    bool isAnything = false;
    for (int city = 0; std::cmp_less(city, m_Cities.size()); ++city) {
        // Without the server time each amount is 0: the rows hide and the text below names the
        // missing time instead.
        const std::int64_t waiting =
            isTimeKnown ? SubbranchPlaceAwardUtility::GetTotalOfflineAwardAmount(city, now) : 0;
        m_Cities[static_cast<std::size_t>(city)]->RefreshView(city, waiting);
        isAnything = isAnything || waiting > 0;
    }
    nothing_->SetActive(!isAnything);
    nothing_->Get<engine::Text>()->SetText(
        ExtendMethods::ToLanguage(isTimeKnown ? "UI_Branches_Income_Nothing" : "Msg_NoServerTime"));
}

} // namespace cafe
