/*
 * Sells more double pay for a film, or once for nothing. Opening sets the texts and clears the
 * free turn, a tutorial may then grant one, and the tap decides which way leads to Grant.
 */
#include "hall/boosts/Pop_ExtraCoins.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "hall/boosts/ExtraCoinsController.h"
#include "hall/boosts/ExtraCoinsUserData.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(Pop_ExtraCoins);

void Pop_ExtraCoins::Created() {
    PopBase::Created();
    m_AdsButton->onClick.Add(this, &Pop_ExtraCoins::OnClickAds);
}

void Pop_ExtraCoins::Opened() {
    PopBase::Opened();
    // SetOnceFreeAds has to be called after this, or its flag and its label are lost. A free turn
    // left unused also ends here, at the next opening.
    m_FreeFlag = false;
    m_AdsButton->SetRewardText(ExtraCoinsController::Instance().GetIfBuff() ? "UI_PopExtraCoins_AdsButton_Continue"
                                                                            : "UI_PopExtraCoins_AdsButton_First");
    m_ContentText->SetText(ExtendMethods::ToLanguage(
        "UI_PopExtraCoins_Content_Format1",
        ExtendMethods::ToMinSecond(GameDataManager::GameSetting().extraccoinsaddtimebyads())));
    TKAnalytics::show_button("额外收益弹窗");
}

void Pop_ExtraCoins::SetOnceFreeAds() {
    m_AdsButton->SetNormalText("UI_PopExtraCoins_AdsButton_Free");
    m_FreeFlag = true;
}

void Pop_ExtraCoins::OnClickAds() {
    // The time is asked for first, so a refusal doesn't use up the free turn.
    if (std::int64_t now = 0; !GameDataManager::GetServerTimeStamp(now)) {
        UIManager::Refuse("Msg_NoServerTime"); // the bonus could neither begin nor end
    } else if (std::exchange(m_FreeFlag, false)) {
        Grant();
    } else {
        // Here Grant waits for the film, and the window stays open until then.
        AdsPlayManager::Reward().Play({this, &Pop_ExtraCoins::Grant}, "Ads_Reward_ExtraCoins");
    }
}

void Pop_ExtraCoins::Grant() {
    // Both ways end here, so a free turn is worth exactly as much as a film.
    GameDataManager::Record<ExtraCoinsUserData>().AddTimeByAds();
    Close();
}

} // namespace cafe
