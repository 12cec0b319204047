/*
 * Shows the income that waits and offers it once, or twice over after a film. The opener calls Set
 * with the amount and a callback; both buttons end in Claim, which tells that callback whether a
 * film was watched and closes the pop. No goods are given here: paying is up to the callback. The
 * banner and the listener for changes come and go with the pop.
 */
#include "hall/income/Pop_GetPlaceAwawd.h"

#include "api/Adverts.h"
#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "services/adverts/AdsPlayManager.h"

namespace cafe {

COMPONENT(Pop_GetPlaceAwawd);

void BasePlaceAwardPop::Created() {
    PopBase::Created();
    GetButton_->onClick.Add(this, [this] { Claim(false, ClaimCallBack_); });
    DoubleGetButton_->onClick.Add(this, &BasePlaceAwardPop::GetDouble);
}

void BasePlaceAwardPop::Shown() {
    PopBase::Shown();
    MEventCentre::AddListener<OnPlaceAwardChangedArgs>(MEventType::OnPlaceAwardChanged,
                                                       {this, &BasePlaceAwardPop::OnPlaceAwardChanged});
}

void BasePlaceAwardPop::Hidden() {
    // Must name the same event and method as in Shown, so that a hidden pop no longer listens.
    MEventCentre::RemoveListener<OnPlaceAwardChangedArgs>(MEventType::OnPlaceAwardChanged,
                                                          {this, &BasePlaceAwardPop::OnPlaceAwardChanged});
    PopBase::Hidden();
}

void BasePlaceAwardPop::Opened() {
    PopBase::Opened();
    api::Adverts::Get().ShowBanner_H5();
    WriteTexts();
}

void BasePlaceAwardPop::Closed() {
    api::Adverts::Get().HideBanner_H5();
    PopBase::Closed();
}

void BasePlaceAwardPop::Set(AwardType style, std::int64_t bonusAmount, Callback<bool> claimCallbackOnce) {
    m_Style = style;
    CurrentAmount_ = bonusAmount;
    ClaimCallBack_ = std::move(claimCallbackOnce);
    // BasePlaceAwardNode calls this once Open has returned the pop, so texts written on opening
    // may still show the former amount.
    WriteTexts();
}

// The film belongs to what was offered, whatever the pop shows when it is over.
void BasePlaceAwardPop::GetDouble() {
    // The callback is copied, as Claim or Set can change the member before the film ends.
    AdsPlayManager::Reward().Play({this, [this, claim = ClaimCallBack_] { Claim(true, claim); }},
                                  m_Style == AwardType::Hall ? "Ads_Reward_PlaceAward_Hall"
                                                             : "Ads_Reward_PlaceAward_VIPRoom");
}

void BasePlaceAwardPop::Claim(bool isWatchAds, const Callback<bool>& claim) {
    // The argument can be ClaimCallBack_ itself, as with the plain button. Without this copy, the
    // next line would empty the very callback that is about to run.
    const Callback<bool> once = claim;
    ClaimCallBack_ = {};
    once(isWatchAds);
    Close();
}

// ---- the hall's

void Pop_GetPlaceAwawd::WriteTexts() {
    AmountTxt_->SetText(Format("{} x{}", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_COIN), CurrentAmount_));
    const GetPlaceAwardOperation operation(m_Style);
    const IPlaceAward& award = operation.Award();
    // Turns the rate back into the whole number a minute that it came from: 1.5 a second reads 90.
    // Rounding, not cutting, keeps a float just under 7 from showing as 6.
    const std::int64_t perMinute = std::llround(award.GetPerSecondAward() * 60);
    m_HintText->SetText(ExtendMethods::ToLanguage("UI_PlaceAward_Hint_Format2", perMinute, award.GetLimitAwardCount()));
}

} // namespace cafe
