/*
 * Shows the flyer count and the time until the next one in the street view. A countdown tool,
 * which lives only while the view is shown, takes its value from OutsideController and calls Show
 * to write both texts. A change in the count forces an update through the same tool.
 */
#include "hall/street/OutSideFlyer.h"

#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "core/TimeHelper.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/street/OutsideController.h"

namespace cafe {

COMPONENT(OutSideFlyer);

void OutSideFlyer::Shown() {
    GameBase::Shown();
    // Made before the listener is added, so an event finds the tool in place.
    tweenValueTool_ = CountdownValueBufferTool::Create(
        HashKey::Create(this), [] { return static_cast<float>(OutsideController::GetRecoverNextTimeRemain()); },
        {this, &OutSideFlyer::Show}, 1);
    tweenValueTool_->onlyCallUpdateOnChangedOfInt = true;
    OutsideController::Instance().onFlyerCountChanged.Add(this, &OutSideFlyer::UpdateUI);
}

void OutSideFlyer::Hidden() {
    GameBase::Hidden();
    tweenValueTool_.reset();
    if (OutsideController::Exists()) {
        OutsideController::Instance().onFlyerCountChanged.Remove({this, &OutSideFlyer::UpdateUI});
    }
}

void OutSideFlyer::UpdateUI() {
    // The tool is null while the view is hidden, and UpdateUI is public, so a call may come then.
    if (tweenValueTool_) {
        tweenValueTool_->ForceUpdate();
    }
}

void OutSideFlyer::Show(CountdownValueBufferTool& tool) {
    RemainTimes_->SetText(
        Format("{}/{}", OutsideController::Instance().GetFlyerCount(), OutsideController::GetFlyerRecoverMax()));
    // Without the agreed time none is on its way.
    if (OutsideController::GetIfRecoverFull() || !TimeHelper::IsServerTimeSynced()) {
        RecoverSecond_->SetText("");
        return;
    }
    // Keeps the shown time within one cycle: with a cycle of 300, a value of 301 shows as 300 and
    // -1 as 0.
    const auto seconds =
        std::clamp<std::int64_t>(static_cast<std::int64_t>(tool.GetValue()), 0, OutsideController::GetRecoverCycle());
    RecoverSecond_->SetText(
        ExtendMethods::ToLanguage("UI_GameView_Outside_Recover_Format1", ExtendMethods::ToMinSecond(seconds)));
}

} // namespace cafe
