/*
 * Counts down to the next arrival for as long as the button is shown. The observer's update for
 * the closest delivery drives UpdateClosest, which hides the display at zero and otherwise hands
 * the seconds to ShowTime, either directly or through a rolling tween.
 */
#include "hall/deliveries/FuncButton_Deliver.h"

#include "engine/templates/ComponentType.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "startup/GameObserverManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_Deliver);

void FuncButton_Deliver::Shown() {
    FuncButton::Shown();
    deliveries_ = GameObserverManager::Find<DeliverObserver>();
    if (deliveries_) {
        deliveries_->onUpdateClosestDeliverInfo.Add(this, &FuncButton_Deliver::UpdateClosest);
    }
    // Fills the display now, as the listener is not called before the observer's next update.
    UpdateClosest();
}

void FuncButton_Deliver::Hidden() {
    FuncButton::Hidden();
    if (deliveries_) {
        deliveries_->onUpdateClosestDeliverInfo.RemoveOwner(this);
    }
}

void FuncButton_Deliver::OnClickButton() {
    PopManager::Instance().Open(PopName::Pop_Deliver);
}

// The time of another delivery runs up from nothing.
void FuncButton_Deliver::UpdateClosest() {
    constexpr float kRollSeconds = 0.5F;
    const DeliverObserver::Info closest = deliveries_ ? deliveries_->_ObserverClosestInfo : nullptr;
    const int seconds = closest ? closest->_TimeRemain : 0;
    _Visible->SetActive(seconds > 0);
    if (seconds <= 0) {
        return;
    }
    // The exchange comes first, so a delivery is remembered even if its time is still unknown, and
    // it won't roll later. While a tween is held, updates leave the text to it.
    if (std::exchange(_LastObserve, closest) != closest && seconds < HallDecorationUserDataArgs::kUnknownTime) {
        engine::KillTweens(_NumberScrollTween);
        _NumberScrollTween = engine::Animate(this, 0, seconds, kRollSeconds, &FuncButton_Deliver::ShowTime);
    } else if (!_NumberScrollTween) {
        ShowTime(seconds);
    }
}

void FuncButton_Deliver::ShowTime(int seconds) {
    if (std::exchange(shownSeconds_, seconds) != seconds) {
        _TimeRemain->SetText(UserDataCDExtendMethod::ToMinSecond(seconds));
    }
}

} // namespace cafe
