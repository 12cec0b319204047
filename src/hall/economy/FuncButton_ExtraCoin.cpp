/*
 * Offers more time for the extra coins, through a button with a countdown and the pop it opens.
 * The pop adds time to the saved record, after a film or once for free, and then closes. Its close
 * callback makes the button's countdown read the record again.
 */
#include "hall/economy/FuncButton_ExtraCoin.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "hall/economy/ExtraCoinsController.h"
#include "startup/GameDataManager.h"
#include "startup/TKAnalytics.h"
#include "ui/PopManager.h"
#include "ui/films/AdsPlayManager.h"

namespace cafe {

COMPONENT(FuncButton_ExtraCoin);
COMPONENT(Pop_ExtraCoins);

void FuncButton_ExtraCoin::Started() {
    FuncButton::Started();
    GetNode().Get<FuncButtonUnlockByVIP>()->Init(GameDataManager::GameSetting().unlockextracoinneedvip(),
                                                 "Msg_UnlockExtraCoinNeedVIP_NeedVIP_Format1");
}

void FuncButton_ExtraCoin::Shown() {
    FuncButton::Shown();
    // The countdown gets a function and not a number, so that time added later is found in the
    // record.
    m_Duration->Init([] {
        return static_cast<float>(
            UserDataDurationExtendMethods::GetDuration(GameDataManager::Record<ExtraCoinsUserData>()));
    });
}

void FuncButton_ExtraCoin::OnClickButton() {
    if (!GetNode().Get<FuncButtonUnlockByVIP>()->IsUnlock(true)) {
        return;
    }
    // Open can return null, and then there is nothing to attach the callback to.
    if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_ExtraCoins)) {
        pop->SetOnCloseCallback({m_Duration.Get(), &UITimerTraceInfo::ForceUpdate});
    }
}

// ---- the pop

void Pop_ExtraCoins::Created() {
    PopBase::Created();
    m_AdsButton->onClick.Add(this, &Pop_ExtraCoins::OnClickAds);
}

void Pop_ExtraCoins::Opened() {
    PopBase::Opened();
    // Each opening takes back an unused free turn, so SetOnceFreeAds has to be called after this
    // has run.
    m_FreeFlag = false;
    // The label depends on whether the buff is running at the moment of opening; it isn't updated
    // while the pop stays open.
    m_AdsButton->SetRewardText(ExtraCoinsController::Instance().GetIfBuff() ? "UI_PopExtraCoins_AdsButton_Continue"
                                                                            : "UI_PopExtraCoins_AdsButton_First");
    m_ContentText->SetText(ExtendMethods::ToLanguage(
        "UI_PopExtraCoins_Content_Format1",
        ExtendMethods::ToMinSecond(GameDataManager::GameSetting().extraccoinsaddtimebyads())));
    TKAnalytics::Track("show_button", {{"show_button", "额外收益弹窗"}});
}

void Pop_ExtraCoins::SetOnceFreeAds() {
    m_AdsButton->SetNormalText("UI_PopExtraCoins_AdsButton_Free");
    m_FreeFlag = true;
}

void Pop_ExtraCoins::OnClickAds() {
    // The free turn is used up by the tap itself, so a second tap would play the film.
    if (std::exchange(m_FreeFlag, false)) {
        Grant();
    } else {
        AdsPlayManager::Reward().Play({this, &Pop_ExtraCoins::Grant}, "Ads_Reward_ExtraCoins");
    }
}

void Pop_ExtraCoins::Grant() {
    // The time has to be added before Close, whose callback updates the button from the same
    // record.
    GameDataManager::Record<ExtraCoinsUserData>().AddTimeByAds();
    Close();
}

} // namespace cafe
