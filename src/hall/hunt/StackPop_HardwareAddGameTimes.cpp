/*
 * Offers further plays of the hunt in return for a film. Opened shows how many the settings grant,
 * Watch starts the film if there is room for more, and AddPlays books the reward, saves it and
 * tells whoever set the callback.
 */
#include "hall/hunt/StackPop_HardwareAddGameTimes.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "hall/hunt/HardwareGameUserData.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(StackPop_HardwareAddGameTimes);

void StackPop_HardwareAddGameTimes::Created() {
    StackPopBase::Created();
    m_AdsButton->onClick.Add(this, &StackPop_HardwareAddGameTimes::Watch);
}

void StackPop_HardwareAddGameTimes::Opened() {
    const int plays = GameDataManager::GameSetting().hardwaregametimesaddbyreward();
    m_AddNumberText->SetText(std::to_string(plays));
    m_ContentTipsText->SetText(ExtendMethods::ToLanguage("UI_PopHardwareAddGameTimes_ContentTips", plays));
    m_AdsButton->SetRewardText("UI_PopHardware_Film");
    TKAnalytics::show_button("淘硬件看广告添加次数");
}

void StackPop_HardwareAddGameTimes::Watch() {
    const auto& plays = GameDataManager::Record<HardwareGameUserData>();
    // At or above the recovery maximum a tap does nothing. The test is made before the film and
    // not repeated after it, so a film once begun pays.
    if (plays.GetCurrentValue() < plays.GetRecoverMax()) {
        AdsPlayManager::Reward().Play({this, &StackPop_HardwareAddGameTimes::AddPlays},
                                      "Ads_Reward_HardwareGamePlayTimes");
    }
}

void StackPop_HardwareAddGameTimes::AddPlays() {
    auto& plays = GameDataManager::Record<HardwareGameUserData>();
    UserDataRecoverPointByTimeExtendMethods::AddCurrentValue(
        plays, static_cast<float>(GameDataManager::GameSetting().hardwaregametimesaddbyreward()));
    plays.SaveData();
    // Called after the plays are added and saved, so the listener can read the new number.
    onRewardCallback_();
    // The pop may have been closed while the film ran; the reward is given either way.
    if (IsOpen()) {
        Close();
    }
}

} // namespace cafe
