/*
 * Runs native advert networks against a made-up phone that writes down the calls and alerts meant
 * for it. A network passes its calls through AdAndroid to the phone, and the tests compare the
 * resulting text. The others check how a channel's keys are found and who gets to see complaints
 * about them.
 */
#include "../core/CoreWorld.h"

#include "platform/AndroidJavaClassMgr.h"
#include "platform/EventCenter.h"
#include "platform/VexSDK.h"
#include "services/adverts/networks/AdAndroid.h"
#include "services/adverts/networks/AdSettings.h"
#include "services/adverts/networks/NetworkManagers.h"

namespace cafe {
namespace {

class AdNetworkTest : public CoreWorld {
protected:
    struct Phone final : AndroidJavaClassMgr {
        bool IsNative() const override { return true; }
        bool IsDev() override { return isDevelopers; }
        bool CallStatic(const std::string& javaClass, std::string_view method,
                        const std::vector<std::string>& arguments) override {
            // Keeps only the first argument. The answer true makes the phone say yes to readiness
            // questions as well.
            calls += Format("{}.{}({}) ", javaClass, method, arguments.empty() ? "" : arguments[0]);
            return true;
        }
        void ShowAlert(const std::string&, const std::string& message, const std::string&,
                       const std::string&) override {
            alerts += message;
        }

        bool isDevelopers = false;
        std::string calls, alerts;
    };
    struct NativeNetwork final : AdBase {
        void Init() override { SetAdapter(AdAndroid::Create("{}", "Ads")); }
    };

    // Use takes the phone over, so the reference is good until the next Use. The cast holds only
    // because a Phone was put there just before.
    static Phone& TakePhone() {
        AndroidJavaClassMgr::Use(std::make_unique<Phone>());
        return static_cast<Phone&>(AndroidJavaClassMgr::Instance());
    }
    static void UseChannel(std::string_view name) {
        Settings::Instance().Set("VexSDK/VexSDKSetting", Format(R"({{"channelName": "{}"}})", name));
        VexSDKSetting::GetChannelName(true);
    }
};

TEST_F(AdNetworkTest, ANativeNetworkIsMadeOnceAndHasAdvertsOnlyOnAPhone) {
    EXPECT_FALSE(AdBase::CreateObj<NativeNetwork>(ADTYPE::A_TTAd)->IsRewardAdReady(ADTYPE::A_Auto));

    const Phone& phone = TakePhone();
    AdTable table;
    AdBase& network = *AdBase::CreateObj<NativeNetwork>(ADTYPE::A_TTAd, table);
    EXPECT_EQ(AdBase::CreateObj<NativeNetwork>(ADTYPE::A_TTAd, table), nullptr);
    EXPECT_TRUE(Logged("== 已经创建过了:A_TTAd"));

    std::string announced;
    EventCenter::AddEvent(&network, EventCenterName::PlayVideoName,
                          [&](const std::any& kind) { announced = std::any_cast<std::string>(kind); });
    EXPECT_TRUE(network.IsRewardAdReady(ADTYPE::A_Auto));
    // The network announces its own kind, A_TTAd, and not the one it was asked with. Ads.init
    // appears once in the calls, although a second network was requested.
    network.ShowRewardAd(ADTYPE::A_GDT);
    EXPECT_EQ(announced, "A_TTAd");
    EXPECT_EQ(phone.calls, "Ads.init({}) Ads.isRewardVideoReady() Ads.showRewardVideo() ");
}

TEST_F(AdNetworkTest, ReadsTheChannelsKeysAndLogsNone) {
    Settings::Instance().Set("VexSDK/Android/TapTap/VornADAsset", R"({"AppKey": "secret"})");
    struct Case {
        const char *channel, *key, *complaint;
    };
    // The channel's name is part of the settings path, so only TapTap finds the key. A missing
    // file is named in the log, and IOS is refused as a channel.
    const Case cases[] = {
        {"TapTap", "secret", ""},
        {"GooglePlay", "", "没找到广告配置文件: Resources/VexSDK/Android/GooglePlay/VornADAsset"},
        {"IOS", "", "渠道选择错误"},
    };
    const Phone& phone = TakePhone();
    for (const Case& each : cases) {
        UseChannel(each.channel);
        EXPECT_EQ(VornADManager::GetVornADConfig().value_or(VornADAsset()).AppKey, each.key);
        const std::string log = TakeLog();
        EXPECT_NE(log.find(each.complaint), std::string::npos) << log;
        EXPECT_EQ(log.find("secret"), std::string::npos);
    }
    EXPECT_EQ(phone.alerts, "") << "players aren't shown paths";
}

TEST_F(AdNetworkTest, DevelopersAreAlertedToAnEmptyId) {
    Phone& phone = TakePhone();
    phone.isDevelopers = true;
    // An empty list raises no alert; an empty entry in a list does, even beside a filled one.
    AdSettings::CheckID(ADTYPE::A_GDT, {});
    AdSettings::CheckID(ADTYPE::A_VIVO, std::vector<std::string>{"x"});
    AdSettings::CheckID(ADTYPE::A_OPPO, std::vector<std::string>{"x", ""});
    EXPECT_EQ(phone.alerts, "未配置 A_OPPO 相关ID");
}

} // namespace
} // namespace cafe
