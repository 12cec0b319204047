#include "platform/VexSDK.h"

#include "core/KeyValueTools.h"
#include "core/LLog.h"
#include "engine/input/Input.h"
#include "platform/DelayCallAction.h"
#include "platform/EventCenter.h"
#include "platform/NativeAnswers.h"
#include "platform/ServerTimeQuery.h"
#include "platform/Settings.h"
#include "platform/TimeMgr.h"
#include "platform/Tools.h"
#include "platform/cloud/ZipHelper.h"

namespace cafe {

NATIVE_ANSWER("Vex_SDK", VexSDK, AlertCallBack);
NATIVE_ANSWER("Vex_SDK", VexSDK, PrivacyCall);
NATIVE_ANSWER("Vex_SDK", VexSDK, IdafCallBack);
NATIVE_ANSWER("Vex_SDK", VexSDK, UnZipCallBack);

namespace {

struct Channel final : Singleton<Channel> {
    static constexpr bool kOutlivesGame = true;

    std::optional<VexSDKSetting> setting;
};

} // namespace

const std::string& VexSDKSetting::GetChannelName(bool reLoad) {
    std::optional<VexSDKSetting>& setting = Channel::Instance().setting;
    if (!setting || reLoad) {
        setting = Settings::Read<VexSDKSetting>("VexSDK/VexSDKSetting");
        if (!setting) {
            Log::w("----------Resources/VexSDK/VexSDKSetting.json 配置文件错误!----------");
            setting.emplace();
        }
        if (setting->channelName.empty()) {
            setting->channelName = "GooglePlay";
        }
    }
    return setting->channelName;
}

void VexSDK::Init() {
    if (isSdkInit_) {
        return;
    }
    isSdkInit_ = true;
    ServerTimeQuery::DataStandardTime();
    onInit();
    TimeMgr::Instance();
    Log::i(Format("====渠道: {} --渠道ID:{}", Tools::GetChannelStr(), static_cast<int>(Tools::GetChannelID())));
    if (!Tools::GetAppVersion().empty()) { // a desktop tells none
        Log::w(Format("====版本:{}_{}", Tools::GetAppVersion(), Tools::GetAppVersionCode()));
    }
    EventCenter::AddEvent(this, EventCenterName::PlayVideoName, {this, &VexSDK::PlaysVideo});
    EventCenter::AddEvent(this, EventCenterName::PlayInterstitialName, {this, &VexSDK::PlaysInterstitial});
    DelayCallAction::DelayStart(0.5F, {[] { Tools::InitSelfCrash(); }});
}

void VexSDK::PlaysVideo(const std::any& kind) {
    Log::i("VexSDK====播放激励 " + std::any_cast<std::string>(kind) + " 广告");
}
void VexSDK::PlaysInterstitial(const std::any& kind) {
    Log::i("VexSDK====播放插页 " + std::any_cast<std::string>(kind) + " 广告");
}

void VexSDK::SetPlatformEnum(PlatformEnum platform) {
    Log::i(Format("==设置PlatformEnum:{0}", engine::EnumName(platform)));
    PlatformName = platform;
}

void VexSDK::ShowWeb(const std::string& url) {
    AndroidJavaClassMgr::Instance().ShowPrivacyWeb(url);
}

void VexSDK::ShowPrivacy(const PrivacyData& privacyData, Callback<> onPrivacyCall) {
    OnPrivacyCall = std::move(onPrivacyCall);
    AndroidJavaClassMgr::Instance().ShowPrivacy(privacyData.Title, privacyData.Content, privacyData.Protocols,
                                                privacyData.BtnText);
}

void VexSDK::UnZip(const std::string& path, const std::string& destination, UnZipCall onUnZipCallBack) {
    OnUnZipCallBack = std::move(onUnZipCallBack);
    ZipHelper::AsyncUnZip(path, destination, OnUnZipCallBack);
}

int VexSDK::GetNowLanguage() {
    switch (Platform::SystemLanguage()) {
    case Platform::Language::Chinese:
    case Platform::Language::TraditionalChinese:
        return 1;
    case Platform::Language::Japanese:
        return 6;
    default:
        return 2;
    }
}

void VexSDK::Started() {
    StartRoutine(WatchNetwork());
}

engine::Routine VexSDK::WatchNetwork() {
    while (true) {
        co_await Seconds(3);
        CheckAndShowNetworkError();
    }
}

void VexSDK::CheckAndShowNetworkError() {
    if (!StartNetWorkCheck || alertIsShow_ || isNetworkReachable()) {
        return;
    }
    alertIsShow_ = true;
    struct Words {
        const char *title, *message, *button;
    };
    constexpr Words kChinese{
        "网络错误", "请打开网络后重启游戏，独立游戏不易，广告是我们唯一的收入来源，还请支持与理解，谢谢！", "退出游戏"};
    constexpr Words kJapanese{
        "ネットワークエラー",
        "ネットを開けってゲームを再開してください、ゲームの開発をサポートしてありがとうございます。", "クローズ"};
    constexpr Words kEnglish{"Network error",
                             "Please enable network and try again, indie game development is not easy, please "
                             "understand and support us!",
                             "Exit"};
    const Platform::Language language = Platform::SystemLanguage();
    const Words& words = language == Platform::Language::Japanese ? kJapanese
                         : language == Platform::Language::Other  ? kEnglish
                                                                  : kChinese;
    Tools::ShowNativeAlert(words.title, words.message, words.button, "", {[] { Tools::ExitGame(); }}, {});
}

void VexSDK::AlertCallBack(const std::string& str) {
    OnAlertCallBack(str);
}

void VexSDK::PrivacyCall(const std::string&) {
    Log::i("=====同意了隐私协议========");
    OnPrivacyCall();
    KeyValueTools::SetInt("GamePrivacyOk", 1);
}

void VexSDK::IdafCallBack(const std::string& idfa) {
    Tools::Instance().IOSADFA = idfa;
    EventCenter::SendEvent(EventCenterName::IDFA, idfa);
}

void VexSDK::UnZipCallBack(const std::string& isSuc) {
    OnUnZipCallBack(isSuc == "1", "");
}

void VexSDK::Step() {
    if (engine::Input::Get().WentBack()) {
        ExitGame();
    }
}

} // namespace cafe
