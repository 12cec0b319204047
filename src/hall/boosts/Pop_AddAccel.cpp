/*
 * Offers a film that refills the speed-up time. The tap starts the film and closes the window; the
 * reward arrives through a callback.
 */
#include "hall/boosts/Pop_AddAccel.h"

#include "engine/templates/ComponentType.h"
#include "hall/boosts/GameAccelUserData.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(Pop_AddAccel);

void Pop_AddAccel::Created() {
    PopBase::Created();
    m_AdsButton->onClick.Add(this, &Pop_AddAccel::Watch);
}

void Pop_AddAccel::Shown() {
    PopBase::Shown();
    m_AdsButton->SetRewardText("UI_PopAddAccel_Film");
    TKAnalytics::show_button("补充加速弹框");
}

void Pop_AddAccel::Watch() {
    AdsPlayManager::Reward().Play({this, &Pop_AddAccel::AddAccel}, "Ads_Reward_AddAccel");
    // It closes whether or not the film earns anything.
    Close();
}

void Pop_AddAccel::AddAccel() {
    GameAccelUserData& store = GameDataManager::Record<GameAccelUserData>();
    // A whole RecoverMax is added to what is there, not put in its place. The save follows, so the
    // reward doesn't wait for the next hold.
    UserDataRecoverPointByTimeExtendMethods::AddCurrentValue(store, store.RecoverMax);
    store.SaveData();
}

} // namespace cafe
