/*
 * Goes through the optional services in turn and decides from the channel's settings what becomes
 * of each. TalkingData and Bugly are skipped with an info line when their id is missing, and with
 * a warning when the id is there but the build flag is off. Umeng and Beacon have no start here:
 * their `Check` raises the alert by itself, and only an empty key is logged.
 */
#include "services/analytics/AnalyzeInit.h"

#include "core/LLog.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"
#include "services/analytics/AnalyticsGA.h"
#include "services/analytics/AnalyzeAsset.h"

namespace cafe {
namespace {

std::string OfChannel(std::string_view why) {
    return Format("渠道 [{}] ==={}", VexSDK::ChannelName(), why);
}

// Nobody has set it up, which is as it should be.
void Skip(std::string_view why) {
    Log::i(OfChannel(why));
}
// It is set up, but this build doesn't have it.
void WarnSkipped(std::string_view why) {
    Log::w(OfChannel(why));
}

std::string ReportedChannel(const AnalyzeAsset& config) {
    if (!config.TalkingDataChannel.empty()) {
        return config.TalkingDataChannel;
    }
    const ChannelID id = Tools::GetChannelID();
    // These two ids don't name a channel, so the name from `VexSDK` stands in. A channel written
    // in the settings has already won above.
    return id == ChannelID::C_Other || id == ChannelID::C_None ? VexSDK::ChannelName() : Tools::GetChannelStr();
}

} // namespace

void AnalyzeInit::Init() {
    TalkingDataInit();
    UmengInit();
    BeaconInit();
    InitBugly();
}

// The build flag is a parameter with a default, so a caller can take either path whatever the
// build.
void AnalyzeInit::TalkingDataInit(bool isBuiltIn) {
    const AnalyzeAsset* const config = AnalyzeAsset::GetConfig();
    if (config == nullptr || config->TalkingDataAppId.empty()) {
        return Skip("AnalyzeAsset 中未发现 TalkingData 未配置跳过加载");
    }
    if (!isBuiltIn) {
        return WarnSkipped("未设置 [TalkingData] 宏定义 跳过加载");
    }
    const std::string channel = ReportedChannel(*config);
    AnalyticsGA::Start(config->TalkingDataAppId, channel);
    Log::i("=== TalkingData Init appID:***     Channel:" + channel);
    AnalyticsGA::SetAccount(Tools::GetDeviceID(), Tools::GetAppVersion());
    Log::i("=== TalkingData SetGameServer: " + Tools::GetAppVersion() + " ");
}

void AnalyzeInit::UmengInit() {
    const AnalyzeAsset* const config = AnalyzeAsset::GetConfig();
    // Without settings for the channel this stays silent; the info line needs a record whose key
    // is empty.
    if (config != nullptr && AnalyzeAsset::CheckUmeng(*config)) {
        Skip("AnalyzeAsset 中未发现 [友盟] 未配置跳过加载");
    }
}

void AnalyzeInit::BeaconInit() {
    BeaconAsset* const config = BeaconAsset::GetConfig();
    if (config != nullptr && BeaconAsset::CheckBeacon(*config)) {
        // Written through the pointer into the record that `GetConfig` keeps, so later callers
        // read this version too.
        config->Version = Tools::GetAppVersion();
        Skip("未发现 [腾讯灯塔统计] 未配置跳过加载");
    }
}

void AnalyzeInit::InitBugly(bool isBuiltIn) {
    const AnalyzeAsset* const config = AnalyzeAsset::GetConfig();
    if (config == nullptr || config->BuglyAppID.empty()) {
        return Skip("AnalyzeAsset 中未发现 [Bugly] ID 跳过加载");
    }
    if (!isBuiltIn) {
        return WarnSkipped("未设置 [Bugly] 宏定义 跳过加载");
    }
    Tools::GetDeviceID(); // makes the id by which crashes are filed
}

} // namespace cafe
