#include "platform/cloud/CosTime.h"

#include "core/JsonUtil.h"
#include "platform/cloud/CloudSetting.h"

#include <charconv>

namespace cafe {

void CosTime::GetTime(std::string_view region, Callback<std::int64_t> callBackTime) {
    constexpr const char* kTime = "/time_json.php";
    const CloudSetting hosts = CloudSetting::Read();
    std::vector<std::string> urls;
    const auto add = [&urls](const std::string& host, const char* path) {
        if (!host.empty()) {
            urls.push_back(host + path);
        }
    };
    if (region == "ap-hongkong") {
        add(hosts.timestampHost, "/play/log/timestamp");
        add(hosts.timeHostPlain, kTime);
    } else {
        add(hosts.timeHost, kTime);
    }
    if (urls.empty()) {
        callBackTime(0);
        return;
    }
    const auto query = std::make_shared<CosTime>();
    query->callBackTime_ = std::move(callBackTime);
    query->timestampHost_ = HttpRequest::HostOf(hosts.timestampHost);
    query->reqCount_ = static_cast<int>(urls.size());
    for (const std::string& url : urls) {
        HttpRequest::GetReq(url, {[query](const HttpRet& answer) { query->HttpCallBack(answer); }});
    }
}

void CosTime::HttpCallBack(const HttpRet& answer) {
    --reqCount_;
    std::int64_t time = 0;
    if (answer.code == 0) {
        time =
            HttpRequest::HostOf(answer.url) == timestampHost_ ? Google_Parse(answer.text) : Tolvex_Parse(answer.text);
    }
    if (time <= 0 && reqCount_ > 0) {
        return;
    }
    if (time <= 0) {
        Log::w("CosToken", "get time fail");
    }
    std::exchange(callBackTime_, {})(time);
}

std::int64_t CosTime::Google_Parse(std::string_view text) {
    constexpr std::size_t kDigits = 10; // what follows are fractions of a second
    text = text.substr(0, kDigits);
    std::int64_t time = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), time);
    return text.size() == kDigits && error == std::errc() && end == text.data() + kDigits ? time : 0;
}

std::int64_t CosTime::Tolvex_Parse(std::string_view text) {
    std::int64_t seconds = 0;
    JsonUtil::ReadInto(text, "CosTime", [&](JsonValue answer) {
        if (const std::optional<JsonValue> time = answer.Find("time")) {
            seconds = Google_Parse(time->IsText() ? time->Text() : time->Written());
        }
    });
    return seconds;
}

} // namespace cafe
