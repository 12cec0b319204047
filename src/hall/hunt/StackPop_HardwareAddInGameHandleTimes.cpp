/*
 * Offers further taps during a hunt in return for a film. Opened shows how many the settings
 * grant, Watch plays the film, and AddTaps passes the taps to the controller and then notifies the
 * callback.
 */
#include "hall/hunt/StackPop_HardwareAddInGameHandleTimes.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameController.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(StackPop_HardwareAddInGameHandleTimes);

void StackPop_HardwareAddInGameHandleTimes::Created() {
    StackPopBase::Created();
    m_AdsButton->onClick.Add(this, &StackPop_HardwareAddInGameHandleTimes::Watch);
}

void StackPop_HardwareAddInGameHandleTimes::Opened() {
    const int taps = GameDataManager::GameSetting().hardwareingamehandletimesaddbyreward();
    m_AddHandleTimesText->SetText(std::to_string(taps));
    m_ContentTips->SetText(ExtendMethods::ToLanguage("UI_PopHardwareAddInGameHandleTimes_ContentTips_Format1", taps));
    m_AdsButton->SetRewardText("UI_PopHardware_Film");
    TKAnalytics::show_button("淘硬件游戏中添加次数");
}

void StackPop_HardwareAddInGameHandleTimes::Watch() {
    AdsPlayManager::Reward().Play({this, &StackPop_HardwareAddInGameHandleTimes::AddTaps},
                                  "Ads_Reward_HardwareGameHandleTimes");
}

void StackPop_HardwareAddInGameHandleTimes::AddTaps() {
    // The number is read from the settings again here, not taken from the text on the pop.
    HardwareGameController::Instance().AddHandleCount(
        GameDataManager::GameSetting().hardwareingamehandletimesaddbyreward());
    onRewardsCallback_();
    // It can be gone by now: HardwareGameView::FinishGame, for one, closes this offer when the
    // hunt ends.
    if (IsOpen()) {
        Close();
    }
}

} // namespace cafe
