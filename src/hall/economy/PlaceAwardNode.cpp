/*
 * Shows the income the hall has gathered in a bubble, and hands it out through a pop. The bubble
 * checks the amount when shown, every 15 seconds after that, and when the app resumes. A tap opens
 * the pop with the present amount and a callback; the pop reports whether a film was seen, and the
 * bubble's node then claims the award and checks again.
 */
#include "hall/economy/PlaceAwardNode.h"

#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "goods/Goods.h"
#include "platform/EventCenter.h"
#include "ui/PopManager.h"
#include "ui/films/AdsPlayManager.h"

namespace cafe {

COMPONENT(PlaceAwardNode);
COMPONENT(Pop_GetPlaceAwawd);

// ---- the bubble

void PlaceAwardNode::Created() {
    GameBase::Created();
    // One key serves for adding, breaking and destroying the timer, so it is made once, before
    // Shown needs it.
    timer_ = HashKey::Create(this, "CheckPlaceAward");
    EventCenter::AddEvent(this, "APPPause", {this, &PlaceAwardNode::OnAppPause});
    ClickRange_->onClick.Add(this, &PlaceAwardNode::OnClick);
}

void PlaceAwardNode::Destroyed() {
    if (TimerManager::Exists()) { // not when everything ends
        TimerManager::Instance().Destroy(timer_);
        EventCenter::RemoveEvent(this);
    }
    GameBase::Destroyed();
}

void PlaceAwardNode::OnAppPause(const std::any& isPaused) {
    // Only a bool that is false, the end of a pause, leads to a check; the pointer form of
    // any_cast gives null for another type instead of throwing.
    if (const bool* const paused = std::any_cast<bool>(&isPaused); paused != nullptr && !*paused) {
        CheckAward();
    }
}

void PlaceAwardNode::Shown() {
    constexpr double kSeconds = 15;
    GameBase::Shown();
    CheckAward();
    TimerManager::Instance().AddTimerRepeat(timer_, kSeconds, {this, &PlaceAwardNode::CheckAward});
}

void PlaceAwardNode::Hidden() {
    if (TimerManager::Exists()) {
        TimerManager::Instance().BreakTimer(timer_);
    }
    GameBase::Hidden();
}

void PlaceAwardNode::CheckAward() {
    // No value counts as 0, which hides the bubble.
    const std::int64_t count = PlaceAwardExtendMethod::CheckAwardCount(HallPlaceAward()).value_or(0);
    VisibleBubble_->SetActive(count > 0);
    // The text on display serves as memory of the last amount: going from 120 to 125 bounces,
    // while another check at 125 leaves the bubble still.
    if (const std::string text = std::to_string(count); count > 0 && PlaceAwardAmountText_->GetText() != text) {
        PlaceAwardAmountText_->SetText(text);
        PlaceAwardAnimator_->Play("Bounce");
    }
}

void PlaceAwardNode::OnClick() {
    if (auto* const pop = PopManager::Instance().Open<Pop_GetPlaceAwawd>(PopName::Pop_GetPlaceAwawd)) {
        pop->Set(PlaceAwardType::Hall, HallPlaceAward().Data().awardCount,
                 {this, &PlaceAwardNode::OnMakesureAwardCallback});
    }
}

void PlaceAwardNode::OnMakesureAwardCallback(bool isAds) {
    GetPlaceAwardOperation operation(PlaceAwardType::Hall);
    // The factor has to be set before the claim: an award of 50 is taken as 50, or as 100 after a
    // film.
    operation.SetMul(isAds ? 2 : 1);
    operation.ClaimAwards();
    CheckAward();
}

// ---- the pop

void Pop_GetPlaceAwawd::Created() {
    PopBase::Created();
    GetButton_->onClick.Add(this, [this] { Claim(false, ClaimCallBack_); });
    DoubleGetButton_->onClick.Add(this, &Pop_GetPlaceAwawd::GetDouble);
}

void Pop_GetPlaceAwawd::Shown() {
    PopBase::Shown();
    MEventCentre::AddListener(MEventType::OnPlaceAwardChanged, {this, &Pop_GetPlaceAwawd::WriteTexts});
}

void Pop_GetPlaceAwawd::Hidden() {
    // Names the same object and method as in Shown, so that the two calls stay a pair.
    MEventCentre::RemoveListener(MEventType::OnPlaceAwardChanged, {this, &Pop_GetPlaceAwawd::WriteTexts});
    PopBase::Hidden();
}

void Pop_GetPlaceAwawd::Opened() {
    PopBase::Opened();
    WriteTexts();
}

void Pop_GetPlaceAwawd::Set(AwardType style, std::int64_t bonusAmount, Callback<bool> claimCallbackOnce) {
    m_Style = style;
    CurrentAmount_ = bonusAmount;
    ClaimCallBack_ = std::move(claimCallbackOnce);
    DisplayTool_->Display(m_Style);
    // Opened may have written the texts with the values of an earlier use, so they are written
    // again once the new ones are stored.
    WriteTexts();
}

void Pop_GetPlaceAwawd::WriteTexts() {
    AmountTxt_->SetText(Format("{} x{}", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_COIN), CurrentAmount_));
    const IPlaceAward& award = GetPlaceAwardOperation(m_Style).Award();
    // The rate is shown per minute, rounded to a whole number: 0.12 a second makes 7.2, shown as
    // 7.
    const std::int64_t perMinute = std::llround(award.GetPerSecondAward() * 60);
    m_HintText->SetText(ExtendMethods::ToLanguage("UI_PlaceAward_Hint_Format2", perMinute, award.GetLimitAwardCount()));
}

// The film belongs to what was offered, whatever the pop shows when it is over.
void Pop_GetPlaceAwawd::GetDouble() {
    AdsPlayManager::Reward().Play({this, [this, claim = ClaimCallBack_] { Claim(true, claim); }},
                                  m_Style == AwardType::Hall ? "Ads_Reward_PlaceAward_Hall"
                                                             : "Ads_Reward_PlaceAward_VIPRoom");
}

void Pop_GetPlaceAwawd::Claim(bool isWatchAds, const Callback<bool>& claim) {
    // For the plain button, claim refers to ClaimCallBack_ itself, so it has to be copied before
    // the member is emptied on the next line. The member is emptied before the call, so a new
    // callback set during it would be kept.
    const Callback<bool> once = claim;
    ClaimCallBack_ = {};
    once(isWatchAds);
    Close();
}

} // namespace cafe
