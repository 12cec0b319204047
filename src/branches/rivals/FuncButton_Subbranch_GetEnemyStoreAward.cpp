/*
 * Claims what the bought rival stores of the current city have earned, then shows the amount and
 * lets diamonds fly. Without a city or a valid time it stops before the claim, so nothing is
 * taken.
 */
#include "branches/rivals/FuncButton_Subbranch_GetEnemyStoreAward.h"

#include "branches/SubbranchFactory.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "goods/screens/CurrencyButtons.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(FuncButton_Subbranch_GetEnemyStoreAward);

void FuncButton_Subbranch_GetEnemyStoreAward::OnClickButton() {
    const std::optional<int> city = SubbranchFlagshipStoreViewController::Instance().CurrentCity();
    std::int64_t now = 0;
    if (!city || !SubbranchFactory::GetTimeOrTell(now)) {
        return;
    }
    const std::int64_t diamonds = SubbranchPlaceAwardUtility::ClaimEnemyPartStoreAward(*city, now, false);
    // A claim that yields less than one diamond ends in a refusal, without message or flight.
    if (diamonds < 1) {
        UIManager::Refuse("暂无分店收益");
        return;
    }
    UIManager::ShowMessageCenter(
        ExtendMethods::ToLanguage("Msg_StoreClaimPlaceAwardSingle_Format1", ExtendMethods::ToBigNumStr(diamonds)));
    // Comes after the claim, or the map would go on showing the total from before.
    SubbranchEnemyStoreMapViewController::Instance().RefreshTheCityEnemyTotalAward();
    FuncButton_Diamond::FlyDiamondToUI(spawnDiamondTran.Get(), {});
}

} // namespace cafe
