/*
 * Plays a reward film from its button; OnReward only sets a flag and closes, and Closed then gives
 * out the goods.
 */
#include "characters/special/pops/OfferPop.h"

#include "api/Adverts.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"

namespace cafe {

void OfferPop::Created() {
    PopBase::Created();
    m_AdsButton->onClick.Add(this, [this] { AdsPlayManager::Reward().Play({this, &OfferPop::OnReward}, AdsPlace()); });
}

void OfferPop::Opened() {
    PopBase::Opened();
    // Closing leaves the flag set, so without this a reopened pop would give goods without a film.
    isWatchedAds_ = false;
    m_AdsButton->SetRewardText(adsButtonText_);
    api::Adverts::Get().ShowBanner_H5();
    TKAnalytics::show_button(std::string(ShowReason()));
}

void OfferPop::OnReward() {
    isWatchedAds_ = true;
    Close();
}

void OfferPop::Closed() {
    if (isWatchedAds_) {
        ClaimGoods();
    }
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

} // namespace cafe
