/*
 * Offers two more plays in the VIP room for a rewarded ad: the button starts the ad and closes the
 * pop, and the reward callback adds the plays to the saved record.
 */
#include "viproom/games/Pop_AddVipGameNum.h"

#include "engine/templates/ComponentType.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"
#include "viproom/VipRoomUserData.h"

namespace cafe {

COMPONENT(Pop_AddVipGameNum);

Pop_AddVipGameNum* Pop_AddVipGameNum::OpenPop() {
    return PopManager::Instance().Open<Pop_AddVipGameNum>(PopName::Pop_AddVipGameNum);
}

void Pop_AddVipGameNum::Created() {
    PopBase::Created();
    m_AdsButton->SetRewardText("UI_PopHardware_Film");
    m_AdsButton->onClick.Add(this, &Pop_AddVipGameNum::OnClick_AdsButton);
}

void Pop_AddVipGameNum::Opened() {
    TKAnalytics::show_button("补充包间小游戏次数弹框");
}

void Pop_AddVipGameNum::OnClick_AdsButton() {
    constexpr int kPlays = 2;
    AdsPlayManager::Reward().Play({this, [] { GameDataManager::Record<VipRoomUserData>().AddPlayGameCount(kPlays); }},
                                  "Ads_Reward_GetGameTimes");
    // Closes whatever the ad brings; the press by itself adds nothing, as the count is raised in
    // the callback alone.
    Close();
}

} // namespace cafe
