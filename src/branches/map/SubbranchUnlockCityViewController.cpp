/*
 * Sells a flagship store in two ways: for the full price, or after a film for as many diamonds as
 * the player has, up to that price. Both ways check IsAllowed before anything is paid or played,
 * let the view model record the purchase, take the diamonds and end in MOnPurchaseFlagShip, which
 * tells the listeners and closes the pop-up.
 */
#include "branches/map/SubbranchUnlockCityViewController.h"

#include "branches/SubbranchFactory.h"
#include "branches/map/SubbranchUnlockCityViewModel.h"
#include "core/MEventCentre.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/conditions/ConditionHelper.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

void SubbranchUnlockCityViewController::Open(int city) {
    view_ = PopManager::Instance().Open<Pop_SubbranchUnlockCity>(PopName::Pop_SubbranchUnlockCity, Subbranch::ab_map);
    if (view_) {
        view_->RefreshView(city, {this, &SubbranchUnlockCityViewController::MPurchaseFlagShip},
                           {this, &SubbranchUnlockCityViewController::MOfferFilm});
    }
}

bool SubbranchUnlockCityViewController::IsAllowed(int city) {
    if (const auto* const missing = ConditionHelper::GetNotMeetCondition(Subbranch::GetCityConfig(city)->Unlocks)) {
        UIManager::Refuse(ConditionHelper::ConvertToString(*missing));
        return false;
    }
    // The time itself isn't used here. What counts is that it is known, since PurchaseFlagShip
    // fails without it.
    std::int64_t now = 0;
    return SubbranchFactory::GetTimeOrTell(now);
}

void SubbranchUnlockCityViewController::MPurchaseFlagShip(int city) {
    const std::int64_t price = Subbranch::GetCityConfig(city)->UnlockPrice;
    if (!IsAllowed(city)) {
        return;
    }
    if (GoodsBagUtility::Diamond().GetGoodsCount() < price) {
        UIManager::Refuse("钻石不足");
        return;
    }
    // The purchase comes before the payment, so one that fails costs nothing.
    if (!SubbranchUnlockCityViewModel::PurchaseFlagShip(city)) {
        return;
    }
    GoodsBagUtility::Diamond().ReleaseItem(price);
    UIManager::ShowMessageCenter("成功购买");
    MOnPurchaseFlagShip(city);
    MEventCentre::Broadcast(MEventType::OnOpenFlagship);
}

// Nobody watches one in vain.
void SubbranchUnlockCityViewController::MOfferFilm(int city) {
    if (IsAllowed(city)) {
        AdsPlayManager::Reward().Play({this, [this, city] { MPurchaseFlagShipByAds(city); }}, "看广告开分店");
    }
}

// The film makes up for what he lacks. He may have earned more meanwhile, but pays no more than the price.
void SubbranchUnlockCityViewController::MPurchaseFlagShipByAds(int city) {
    // Much can change during a film, so the result is tested again: a store bought meanwhile ends
    // it here, with no diamonds taken.
    if (!SubbranchUnlockCityViewModel::PurchaseFlagShip(city)) {
        return;
    }
    const BagGoodsOperation diamonds = GoodsBagUtility::Diamond();
    // At a price of 500, a player with 120 pays 120 and one with 800 pays 500.
    diamonds.ReleaseItem(std::min(diamonds.GetGoodsCount(), Subbranch::GetCityConfig(city)->UnlockPrice));
    MOnPurchaseFlagShip(city);
}

void SubbranchUnlockCityViewController::MOnPurchaseFlagShip(int city) {
    Subbranch::Statistics(city + 2);
    onPurchaseFlagShip(city);
    // The pop-up may have been closed while the film ran.
    if (view_) {
        view_->Close();
    }
}

} // namespace cafe
