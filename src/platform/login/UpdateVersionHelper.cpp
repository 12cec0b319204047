/*
 * Fetches the announcement of the newest version and opens a pop-up if the installed one is older.
 * StartGetVersionInfo builds the address for the channel and starts IRequest, which waits for the
 * agreement before it sends anything; Read then fills info_. OpenPopIfNewVersionIsReady does
 * nothing until info_ is there, so it has to be called again if it came before the answer.
 */
#include "platform/login/UpdateVersionHelper.h"

#include "core/CoroutineManager.h"
#include "core/KeyValueTools.h"
#include "platform/HttpRequest.h"
#include "platform/Platform.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"

namespace cafe {
namespace {

struct VersionService {
    std::string host; // "https://…"

    RECORD(VersionService, host)
};

} // namespace

const GetVersionInfo* UpdateVersionHelper::readedVersionInfo() {
    const std::optional<GetVersionInfo>& info = Instance().info_;
    return info ? &*info : nullptr;
}

// Empty without a host or for a channel not listed here; IRequest then ends without asking.
std::string UpdateVersionHelper::GetVersionUpdateServiceURL() {
    const std::string host = Settings::Read<VersionService>("VersionService").value_or(VersionService()).host;
    if (host.empty()) {
        return "";
    }
    switch (Tools::GetChannelID()) {
    case ChannelID::C_TapTap:
        return host + "/api/corvel_getversion_tt_new2.php";
    case ChannelID::C_YLH:
        return host + "/api/corvel_getversion_ylh_new2.php";
    case ChannelID::C_IOS:
        return host + "/api/corvel_getversion_ios_new2.php";
    default:
        return "";
    }
}

void UpdateVersionHelper::StartGetVersionInfo() {
    CoroutineManager::Instance().AddCoroutine("VersionUpdate_Request",
                                              Instance().IRequest(GetVersionUpdateServiceURL()));
}

// The address is taken by value, because the routine may wait long after the caller's string is
// gone.
engine::Routine UpdateVersionHelper::IRequest(std::string url) {
    if (url.empty() || info_) {
        co_return;
    }
    // A new player first has to agree that the game talks to anybody.
    if (!Platform::IsAgreementAccepted()) {
        co_await engine::Until([] { return Platform::IsAgreementAccepted(); });
    }
    WWWRequest::IRequest(url, {this, &UpdateVersionHelper::Read});
}

void UpdateVersionHelper::Read(const std::string& text) {
    // Text that isn't a JSON object, such as an error page, is dropped, and info_ stays as it was.
    if (!JsonValue::IsObject(text)) {
        return;
    }
    if (const auto info = JsonUtil::FromJson<GetVersionInfo>(text, "GetVersionInfo")) {
        info_ = info;
        // Kept in the preferences, so the number outlasts this run.
        KeyValueTools::SetInt("SplashAdNum", info->splash);
        Log::i(Format("==SplashAd概率:{}", info->splash));
    }
}

int UpdateVersionHelper::GetMyVersionCode() {
    const std::string& code = Tools::GetAppVersionCode();
    // "105" gives 105. Text that is no number gives -1, which is logged and becomes 0, so that any
    // announced version from 1 up counts as newer.
    const int number = ExtendMethods::ToInt(code, -1);
    if (number < 0) {
        LLog::e("版本更新", "获得本地versioncode失败，read=" + code);
        return 0;
    }
    return number;
}

void UpdateVersionHelper::OpenPopIfNewVersionIsReady() {
    UpdateVersionHelper& self = Instance();
    if (self.hasWatched_ || !self.info_ || !self.info_->update) {
        return;
    }
    // The cast drops the fraction: an announced 105.9 counts as 105, and an installed 105 isn't
    // older.
    if (GetMyVersionCode() < static_cast<std::int64_t>(self.info_->version)) {
        // Set only when the pop-up really opens; a call that found nothing newer doesn't use up
        // the one time.
        self.hasWatched_ = true;
        self.OpenUpdateVersionPop(*self.info_);
    }
}

void UpdateVersionHelper::MovetoDownloadPage() {
    if (const GetVersionInfo* const info = readedVersionInfo()) {
        VexSDK::Instance().ShowWeb(info->url);
    }
}

} // namespace cafe
