/*
 * Fills a debug panel with buttons that call purchase, advert, notification and tracking services
 * with fixed sample values. Open shows the panel, hands its result text to Start and leaves
 * AddButtons as the action that runs when the panel starts. Start connects the listeners whose
 * answers come later. Those answers and several button handlers report through Say, which writes
 * to the result text; others write only to the log.
 */
#include "services/testpanel/Test.h"

#include "config/LanguageManager.h"
#include "services/notifications/LocalNotifications.h"
#include "services/testpanel/TolvexDebugPanel.h"

namespace cafe {

using ExtendMethods::ToLanguage;

namespace {

using GDT = GDTActionTrackAdapter;

// The place in this table is the number on the button: "GDT 0" runs Init and "GDT 13" reports a
// share. Inserting an entry in the middle renumbers those after it. The lambdas capture nothing,
// which lets them convert to plain function pointers; one that needed the Test object would not
// fit here.
constexpr void (*kGDTActions[])() = {
    &GDT::Init,
    [] { GDT::registerEventByMethod("APP"); },
    [] { GDT::loginEventByMethod("APPLogin"); },
    [] { GDT::reportBindSocialAccountEventByMethod("QQ"); },
    [] { GDT::reportFinishQuestActionWithQuestID("1_1001", "Level", "Level1", 2, "第二节点"); },
    [] { GDT::reportCreateRoleActionWithRole("CreateRole001"); },
    [] { GDT::reportUpgradeLevelActionWithLevel(1); },
    [] { GDT::reportViewContentActionWithContentType("皮肤", "皮肤1号", "P_1001"); },
    [] { GDT::reportAddingToCartActionWithContentType("皮肤", "皮肤1号", "P_1001", 1); },
    [] { GDT::reportCheckoutActionWithContentType("皮肤", "皮肤1号", "P_1001", 1, true, "金币", "USD"); },
    [] { GDT::reportPurchaseActionWithContentType("皮肤", "皮肤1号", "P_1001", 1, "微信", "USD", 1); },
    [] { GDT::reportAddPaymentChannelActionWithChannel("支付宝"); },
    [] { GDT::reportRateActionWithRate(4.5F); },
    [] { GDT::reportShareActionWithChannel("QQ"); },
};

} // namespace

bool Test::Open() {
    TolvexDebugPanel* const panel = TolvexDebugPanel::ShowTolvexDebugPanel();
    if (panel == nullptr) {
        return false;
    }
    Instance().Start(panel->Result());
    // Set before the panel starts, because Started calls whatever action is stored at that moment.
    panel->SetInitAction({&Instance(), &Test::AddButtons});
    return true;
}

// Runs as the panel's init action, when there is an open panel for AddBtn to fill. Names in the
// table must differ, also from the "GDT" ones below: AddBtn refuses a name that is already taken
// and the second button would not appear.
void Test::AddButtons() {
    constexpr std::pair<const char*, void (Test::*)()> kButtons[] = {
        {"Buy", &Test::Btn_Buy},
        {"Subscribe", &Test::Btn_BuySubscription},
        {"Show banner", &Test::Btn_ShowBanner},
        {"Hide banner", &Test::Btn_HideBanner},
        {"Show cube", &Test::Btn_ShowCubeAd},
        {"Hide cube", &Test::Btn_HideCubeAd},
        {"Show feed", &Test::Btn_ShowFeedAd},
        {"Hide feed", &Test::Btn_HideFeedAd},
        {"Interstitial", &Test::Btn_ShowInter},
        {"Film", &Test::Btn_ShowRewardAd},
        {"Vungle film", &Test::Btn_VungleRewardAd},
        {"Notifications?", &Test::Btn_IsNotificationOpen},
        {"Notify settings", &Test::Btn_OpenNotificationSetting},
        {"Privacy", &Test::ShowPrivacy},
        {"Login event", &Test::Btn_loginEvent},
        {"Level event", &Test::Btn_updateLevelEvent},
        {"Quest event", &Test::Btn_questEvent},
        {"Checkout event", &Test::Btn_checkoutEvent},
        {"Purchase event", &Test::Btn_purchaseEvent},
        {"Event V3", &Test::Btn_EventV3},
    };
    for (const auto& [name, press] : kButtons) {
        // Pairs the object with a member function pointer, so every handler in the table must take
        // no arguments and return nothing.
        TolvexDebugPanel::AddBtn(name, {this, press});
    }
    for (int i = 0; i < std::ssize(kGDTActions); ++i) {
        // The number is captured by value, so each button keeps its own: the one called "GDT 3"
        // still passes 3 after the loop has moved on.
        TolvexDebugPanel::AddBtn(Format("GDT {}", i), {this, [this, i] { Btn_GDTActionTrack(i); }});
    }
}

// Does nothing while there is no text to write to, so callbacks may call it without checking
// first.
void Test::Say(const std::string& text) {
    if (text_) {
        text_->SetText(text);
    }
}

void Test::Start(engine::Text& text) {
    // Comes before the services are started and the listeners added, so that an answer arriving at
    // once already has a place to be shown.
    text_ = &text;
    VexSDK::Instance().Init();
    IAPManager::Instance().SetOnExtraGameData({this, &Test::PaidLate});
    LocalNotifications::Instance().OnNotificationClick.Add(this, &Test::NotificationTapped);
    AdManager::Instance().OnRewardClose.Add(this, &Test::FilmClosed);
    Log::i("AppVersionCode:" + Tools::GetAppVersionCode());
    Log::i("=========Test.Start()==============");
}

// Gets its calls through SetOnExtraGameData, not from a button. A result that isn't paid changes
// neither the log nor the panel.
void Test::PaidLate(bool isPaid, const IAPResult& result) {
    if (isPaid) {
        Log::i(Format("-----补单----购买成功! {}", result.ID));
        Say(ToLanguage("商品:{0}--补单--购买成功!", result.ID));
    }
}
void Test::NotificationTapped(int id) {
    Log::i(Format("============OnNotificationClick======================:{}", id));
    Say(ToLanguage("这是点击通知的ID:{0}", id));
}
void Test::FilmClosed() {
    Say(ToLanguage("激励视频关闭了"));
}

// ---- the longer ones of its buttons

void Test::Btn_Buy() {
    Log::i("AppVersionCode:" + Tools::GetAppVersionCode());
    // The answer comes through the callback; an unpaid result leaves the panel's text as it was.
    IAPManager::Instance().BuyProduct(1, {this, [this](bool isPaid, const IAPResult& result) {
                                              if (isPaid) {
                                                  Log::i("购买成功!");
                                                  Say(ToLanguage("商品:{0}购买成功!", result.ID));
                                              }
                                          }});
}
void Test::Btn_BuySubscription() {
    // Reports to the log alone, so the panel's text doesn't change after a subscription.
    IAPManager::Instance().BuyProduct(2, {this, [](bool isPaid, const IAPResult&) {
                                              if (isPaid) {
                                                  Log::i("购买成功!");
                                              }
                                          }});
}

void Test::Btn_HideBanner() {
    AdManager::Instance().HideBannerAd();
    Say(ToLanguage("隐藏底部广告"));
}
void Test::Btn_ShowInter() {
    // Asks for the same advert type that it then shows; keep the two arguments alike, or the check
    // says nothing about the advert shown.
    if (AdManager::Instance().IsInterAdOk(ADTYPE::A_Auto)) {
        AdManager::Instance().ShowInterstitialAd(ADTYPE::A_Auto);
    } else {
        Log::i("插页广告未准备好");
    }
}
void Test::Btn_ShowRewardAd() {
    // Without a ready advert the press has no effect. After the film the text changes only if the
    // callback gets true; closing it is reported apart, by FilmClosed.
    if (AdManager::Instance().IsRewardAdOk(ADTYPE::A_Auto)) {
        AdManager::Instance().ShowRewardAdConfig({this, [this](bool isVerified) {
                                                      if (isVerified) {
                                                          Say(ToLanguage("服务器配置广告->发放了奖励"));
                                                      }
                                                  }});
    }
}
void Test::Btn_VungleRewardAd() {
    if (AdManager::Instance().IsRewardAdOk(ADTYPE::A_VungleAd)) {
        Log::i("-----ad----");
        AdManager::Instance().ShowRewardAd({this, [](bool) { Log::i("发放奖励物品"); }}, ADTYPE::A_VungleAd);
    }
}

void Test::Btn_IsNotificationOpen() {
    Say(ToLanguage(Tools::IsNotificationOpen() ? "通知打开了" : "通知未打开"));
}
void Test::ShowPrivacy() {
    VexSDK::Instance().ShowPrivacy({}, {[] { Log::i("你同意了用户协议!"); }});
}

void Test::Btn_questEvent() {
    BDTrackAdapter::questEventWithQuestID("questid_1", "questtype_type", "questname_name", 1, "first_quest");
}
void Test::Btn_GDTActionTrack(int index) {
    // Both ends are checked since the method is public: 0 to 13 run an entry, while -1 and 14 fall
    // through.
    if (index >= 0 && index < std::ssize(kGDTActions)) {
        kGDTActions[index]();
    }
}

} // namespace cafe
