/*
 * Takes the player from the hall's button to the pop for extra coins and lets the first advert
 * reward there come free. It falls due by the VIP count in the bag, and a reaching of the
 * threshold is enough.
 */
#include "guide/tutorials/CGuide_ExtraCoins.h"

#include "config/tables/GameConstants.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "hall/boosts/FuncButton_ExtraCoin.h"
#include "hall/boosts/Pop_ExtraCoins.h"
#include "services/analytics/MStatistics.h"
#include "services/notifications/MLocalNotificationManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(CGuide_ExtraCoins);

bool CGuide_ExtraCoins::IsDue() const {
    return GoodsBagUtility::VIP().GetGoodsCount() >= GameConstants::StartGuideExtraCoinsNeedVIP;
}

engine::Button* CGuide_ExtraCoins::FirstButton() const {
    return ButtonOf<FuncButton_ExtraCoin>();
}

engine::Routine CGuide_ExtraCoins::OnStartGuide_Loop() {
    // This stage was started at the end of CGuide_FirstHall and counts as complete once this
    // tutorial begins.
    MStatistics::OnMission_Fresh_Complete(MStatistics::Fresh::完成双倍收益引导);
    co_await IWaitUntilClickButton(FirstButton(), "cguide_1601");

    co_await IWaitForPop(PopName::Pop_ExtraCoins);
    auto& pop = Pop<Pop_ExtraCoins>(PopName::Pop_ExtraCoins);
    // Set before the button is pointed at, so that the tap already finds the free turn.
    pop.SetOnceFreeAds();
    co_await IWaitUntilClickButton(ButtonOf(pop.AdsButton()), "cguide_1602");

    co_await IShowCharacterIfNeed("cguide_1603");
    SetNext();
}

// Any earlier, the director would close that pop unseen.
void CGuide_ExtraCoins::OnGuideOver() {
    MLocalNotificationManager::Instance().CheckAutoPopAtFirst();
}

} // namespace cafe
