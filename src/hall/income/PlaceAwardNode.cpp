#include "hall/income/PlaceAwardNode.h"

#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/income/Pop_GetPlaceAwawd.h"
#include "platform/EventCenter.h"
#include "ui/PopManager.h"

namespace cafe {

COMPONENT(PlaceAwardNode);

void PlaceAwardNode::Created() {
    GameBase::Created();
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
    const std::int64_t count = PlaceAwardExtendMethod::CheckAwardCount(HallPlaceAward()).value_or(0);
    VisibleBubble_->SetActive(count > 0);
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
    operation.SetMul(isAds ? 2 : 1);
    operation.ClaimAwards();
    CheckAward();
}

} // namespace cafe
