/*
 * Follows the controller's count by comparing it in each step with the number on show, and redraws
 * only when they differ. At zero it stops itself and tells its owner, so the end is reported once
 * for each StartCountDown.
 */
#include "hall/hunt/HardwareGameHandleTimes.h"

#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameController.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(HardwareGameHandleTimes);

void HardwareGameHandleTimes::Created() {
    GameBase::Created();
    adsButtonAddHandleTimes->onClick.Add(this, &HardwareGameHandleTimes::OfferMore);
}

void HardwareGameHandleTimes::StartCountDown() {
    isEnable_ = true;
    warningTimeAnimator->SetBool("5Left", false);
}

void HardwareGameHandleTimes::Step() {
    GameBase::Step();
    if (isEnable_ && HardwareGameController::Instance().HandleCount() != currentRenderNumber_) {
        OnTimesUpdate();
    }
}

void HardwareGameHandleTimes::OnTimesUpdate() {
    SetNumber(HardwareGameController::Instance().HandleCount());
    if (currentRenderNumber_ == 0) {
        // Stopped before the callback, so that a callback which starts the count again isn't
        // undone.
        BreakCountDown();
        onCountZero_();
    }
}

void HardwareGameHandleTimes::SetNumber(int number) {
    currentRenderNumber_ = number;
    // 15 splits into 1 and 5, and 7 into 0 and 7. A count above 99 would have no picture for its
    // tens.
    number1->SetPicture(GetSpriteByNumber(number / 10));
    number2->SetPicture(GetSpriteByNumber(number % 10));
    warningTimeAnimator->SetBool("5Left", number <= 5);
}

const engine::Picture* HardwareGameHandleTimes::GetSpriteByNumber(int digit) const {
    return digit >= 0 && digit < std::ssize(sprite_0_10) ? sprite_0_10[static_cast<std::size_t>(digit)] : nullptr;
}

void HardwareGameHandleTimes::OfferMore() {
    // Once the count has stopped, at zero or by BreakCountDown, the button does nothing.
    if (isEnable_) {
        StackPopManager::Instance().Open(StackPopEnum::StackPop_HardwareAddInGameHandleTimes);
    }
}

} // namespace cafe
