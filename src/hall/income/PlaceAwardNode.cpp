/*
 * Keeps a bubble up to date with the income that waits and lets the player take it. CheckAward
 * runs when the node is shown, every 15 seconds after that, when the app resumes and after a
 * claim. A tap opens the pop, which reports back through a callback, and the claim itself is made
 * here.
 */
#include "hall/income/PlaceAwardNode.h"

#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/income/Pop_GetPlaceAwawd.h"
#include "platform/EventCenter.h"
#include "ui/PopManager.h"

namespace cafe {

COMPONENT(PlaceAwardNode);

void BasePlaceAwardNode::Created() {
    GameBase::Created();
    timer_ = HashKey::Create(this, "CheckPlaceAward");
    EventCenter::AddEvent(this, "APPPause", {this, &BasePlaceAwardNode::OnAppPause});
    ClickRange_->onClick.Add(this, &BasePlaceAwardNode::OnClick);
}

void BasePlaceAwardNode::Destroyed() {
    if (TimerManager::Exists()) { // not when everything ends
        TimerManager::Instance().Destroy(timer_);
        EventCenter::RemoveEvent(this);
    }
    GameBase::Destroyed();
}

void BasePlaceAwardNode::OnAppPause(const std::any& isPaused) {
    // Reacts to the return from a pause; a value that isn't a bool is ignored.
    if (const bool* const paused = std::any_cast<bool>(&isPaused); paused != nullptr && !*paused) {
        CheckAward();
    }
}

void BasePlaceAwardNode::Shown() {
    constexpr double kSeconds = 15;
    GameBase::Shown();
    CheckAward();
    TimerManager::Instance().AddTimerRepeat(timer_, kSeconds, {this, &BasePlaceAwardNode::CheckAward});
}

void BasePlaceAwardNode::Hidden() {
    if (TimerManager::Exists()) {
        TimerManager::Instance().BreakTimer(timer_);
    }
    GameBase::Hidden();
}

void BasePlaceAwardNode::CheckAward() {
    // No answer counts as 0, so the bubble also hides in the first minute after a claim.
    const std::int64_t count =
        PlaceAwardExtendMethod::CheckAwardCount(GetPlaceAwardOperation(style_).Award()).value_or(0);
    VisibleBubble_->SetActive(count > 0);
    // The bounce marks a changed number, so an unchanged one must not play it again.
    if (const std::string text = std::to_string(count); count > 0 && PlaceAwardAmountText_->GetText() != text) {
        PlaceAwardAmountText_->SetText(text);
        PlaceAwardAnimator_->Play("Bounce");
    }
}

void BasePlaceAwardNode::OnClick() {
    if (PopManager::Instance().IsOpeningOrWaiting(pop_)) {
        return;
    }
    if (auto* const pop = PopManager::Instance().Open<BasePlaceAwardPop>(pop_)) {
        // This is the stored count for display; the claim counts anew and may pay more.
        pop->Set(style_, GetPlaceAwardOperation(style_).Award().Data().awardCount,
                 {this, &BasePlaceAwardNode::OnMakesureAwardCallback});
    }
}

void BasePlaceAwardNode::OnMakesureAwardCallback(bool isAds) {
    GetPlaceAwardOperation operation(style_);
    operation.SetMul(isAds ? 2 : 1);
    // The amount comes from the record, and the look that follows takes the bubble away.
    operation.ClaimAwards();
    CheckAward();
}

} // namespace cafe
