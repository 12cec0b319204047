/*
 * Fills the pop-up for a city with its name, picture, conditions and price, and passes presses
 * back to the caller with the city's number; the purchase itself isn't made here. RefreshView()
 * needs a city that has a config. It may be called again for another city, since texts and
 * handlers are replaced.
 */
#include "branches/map/Pop_SubbranchUnlockCity.h"

#include "branches/Subbranch.h"
#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"

namespace cafe {

COMPONENT(Pop_SubbranchUnlockCity);

void Pop_SubbranchUnlockCity::RefreshView(int city, Callback<int> onPurchase, Callback<int> onClickAds) {
    const SubbranchCfg& config = *Subbranch::GetCityConfig(city);
    m_NameText->SetText(ExtendMethods::ToLanguage(config.SubbranchNameID));
    ExtendClass::SetSprite(m_Illustraction.Get(), config.IllustractionName, Subbranch::ab_map);
    std::vector<UIDescriptionLinesInfo> needs;
    for (const SubbranchCfg_Unlocks& condition : config.Unlocks) {
        needs.push_back(ConditionHelper::ToLine(condition));
    }
    m_Descriptions->SetClearTexts();
    m_Descriptions->SetText(needs);

    constexpr float kFilmFrom = 0.8F; // of the price
    // The price button's answer shows or hides the film button. For a price of 500 the share below
    // is 400.
    const auto offerFilm = [this](bool canFix) { m_AdsPurchaseButton->GetNode().SetActive(canFix); };
    m_PurchaseButton->SetPriceWithFix_Diamond(config.UnlockPrice, "UI_UnlockCity_Purchase", kFilmFrom,
                                              {this, offerFilm});
    // Keeps just the number and looks everything up when asked, so the answer follows the diamonds
    // and conditions of that moment. Enough diamonds alone don't suffice.
    m_PurchaseButton->SetWouldBuy([city] {
        const SubbranchCfg& asked = *Subbranch::GetCityConfig(city);
        return GoodsBagUtility::Diamond().GetGoodsCount() >= asked.UnlockPrice &&
               ConditionHelper::IsMeetCondition(asked.Unlocks);
    });
    // Without clearing, a second call would leave the earlier handler in place, and one press
    // would report both cities.
    m_PurchaseButton->onClick.Clear();
    m_PurchaseButton->onClick.Add(this, [city, onPurchase] { onPurchase(city); });
    m_AdsPurchaseButton->SetRewardText("UI_Common_VideoFixCoin");
    m_AdsPurchaseButton->onClick.Clear();
    m_AdsPurchaseButton->onClick.Add(this, [city, onClickAds] { onClickAds(city); });
}

} // namespace cafe
