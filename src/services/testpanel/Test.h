#pragma once

#include "engine/text/Text.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "services/adverts/AdManager.h"
#include "services/analytics/ConversionTrackers.h"
#include "services/purchases/IAPManager.h"

namespace cafe {

// Tries the services that the game asks of the world outside, a button for each, and shows what came of it. For
// developers: no button of the game opens it.
class Test final : public Singleton<Test> {
public:
    // False when there are no screens yet.
    static bool Open();

    void Start(engine::Text& text);

    void Btn_Buy();
    void Btn_BuySubscription();

    void Btn_ShowBanner() { AdManager::Instance().ShowBannerAd(); }
    void Btn_HideBanner();
    void Btn_ShowCubeAd() { AdManager::Instance().ShowClueAd(); }
    void Btn_HideCubeAd() { AdManager::Instance().HideClueAd(); }
    void Btn_ShowFeedAd() { AdManager::Instance().ShowExpressFeedAd(ADTYPE::A_Auto); }
    void Btn_HideFeedAd() { AdManager::Instance().HideExpressFeedAd(); }
    void Btn_ShowInter();
    void Btn_ShowRewardAd();
    void Btn_VungleRewardAd();

    void Btn_IsNotificationOpen();
    void Btn_OpenNotificationSetting() { Tools::OpenNotificationSetting(); }
    void ShowPrivacy();
    void ShowWeb(const std::string& Url) { VexSDK::Instance().ShowWeb(Url); }

    void Btn_loginEvent() { BDTrackAdapter::loginEventByMethod("teacher_login"); }
    void Btn_updateLevelEvent() { BDTrackAdapter::updateLevelEventWithLevel(++level_); }
    void Btn_questEvent();
    void Btn_checkoutEvent() { BDTrackAdapter::checkoutEvent("buy_hp", "hp", "hp_1", 1, 1); }
    void Btn_purchaseEvent() { BDTrackAdapter::purchaseEvent("buy_hp", "hp", "hp_1", 1, "watch_ad", 1); }
    void Btn_EventV3() { BDTrackAdapter::EventV3("test_eventid", {{"lookvideo1", "testvalue"}}); }
    void Btn_GDTActionTrack(int index); // there are 14; others do nothing

private:
    void AddButtons();
    void Say(const std::string& text);
    void PaidLate(bool isPaid, const IAPResult& result);
    void NotificationTapped(int id);
    void FilmClosed();

    Ref<engine::Text> text_; // the result
    int level_ = 0;
};

} // namespace cafe
