/*
 * Asks web services for the time and reads their differing answers as unix seconds. The
 * constructor pairs each host with the path and parser at the same index of kServices and shuffles
 * the pairs. GetHttpTimeAsync takes the next pair, sends the request and gives the answer to
 * Parse, whose 0 stands for failure.
 */
#include "platform/HttpTimeClient.h"

#include "platform/HttpRequest.h"
#include "platform/Tools.h"

#include <boost/property_tree/xml_parser.hpp>
#include <charconv>
#include <nlohmann/json.hpp>
#include <sstream>

namespace cafe {
namespace {

// The first ten digits: some answer in seconds, others in thousandths.
std::int64_t ToSeconds(std::string_view text) {
    constexpr std::size_t kDigits = 10;
    std::int64_t seconds = 0;
    if (text.size() < kDigits) {
        return 0;
    }
    // "1700000000123" gives 1700000000; a letter among the first ten gives 0. The test for more
    // than 0 also turns away "-170000000", which from_chars reads as a number.
    const auto [end, error] = std::from_chars(text.data(), text.data() + kDigits, seconds);
    return error == std::errc() && end == text.data() + kDigits && seconds > 0 ? seconds : 0;
}

// Takes the time as a string or as a bare number, which dump writes out as digits. When the name
// is missing, at throws, and Parse catches that.
std::int64_t Member(const nlohmann::json& object, const char* name) {
    const nlohmann::json& value = object.at(name);
    return ToSeconds(value.is_string() ? value.get<std::string>() : value.dump());
}

std::int64_t JD_Parse(const std::string& text) {
    return Member(nlohmann::json::parse(text), "serverTime");
}
std::int64_t QQVideo_Parse(const std::string& text) {
    std::istringstream in(text);
    boost::property_tree::ptree document;
    boost::property_tree::read_xml(in, document);
    return ToSeconds(document.get<std::string>("root.t"));
}
std::int64_t Suning_Parse(const std::string& text) {
    return Member(nlohmann::json::parse(text), "currentTime");
}
std::int64_t Taobao_Parse(const std::string& text) {
    return Member(nlohmann::json::parse(text).at("data"), "t");
}
std::int64_t HK_Parse(const std::string& text) {
    // "0=1700000000123" is read from behind the sign.
    const std::size_t sign = text.find('=');
    return sign == std::string::npos ? 0 : ToSeconds(std::string_view(text).substr(sign + 1));
}
std::int64_t Tolvex_Parse(const std::string& text) {
    return Member(nlohmann::json::parse(text), "time");
}
std::int64_t Google_Parse(const std::string& text) {
    return ToSeconds(text);
}

struct Service {
    std::string_view path;
    std::int64_t (*parse)(const std::string&);
};
// The order is a rule for callers: hosts come in it, Parse takes an index into it, and kGoogle
// must stay the place of its entry.
constexpr Service kServices[] = {
    {"//ajax/queryServerData.html", JD_Parse},
    {"/checktime", QQVideo_Parse},
    {"/api/ct.do", Suning_Parse},
    {"/rest/api3.do?api=mtop.common.getTimestamp", Taobao_Parse},
    {"/cgi-bin/gts/time5a.pr?a={0}", HK_Parse},
    {"/time_json.php", Tolvex_Parse},
    {"/play/log/timestamp", Google_Parse},
    {"/time_json.php", Tolvex_Parse},
};
constexpr std::size_t kGoogle = 6;
constexpr std::size_t kLongestAnswer = 4096;

} // namespace

std::size_t HttpTimeClient::ServiceCount() {
    return std::size(kServices);
}

// service must be below ServiceCount().
std::int64_t HttpTimeClient::Parse(std::size_t service, const std::string& text) {
    if (text.size() > kLongestAnswer) {
        return 0;
    }
    try {
        return kServices[service].parse(text);
    } catch (const std::exception&) {
        return 0;
    }
}

HttpTimeClient::HttpTimeClient(const std::vector<std::string>& hosts) {
    std::vector<Url> urls;
    // i stays the index in kServices although empty hosts are skipped: {"", "host"} gives one
    // entry, with service 1 and the path "/checktime".
    for (std::size_t i = 0; i < hosts.size() && i < std::size(kServices); ++i) {
        if (!hosts[i].empty()) {
            const std::string scheme = hosts[i].find("://") == std::string::npos ? "https://" : "";
            urls.push_back({i, scheme + hosts[i] + std::string(kServices[i].path)});
        }
    }
    sortUrls_ = Tools::RandomSort(urls);
}

void HttpTimeClient::GetHttpTimeAsync(Callback<const ReqTimeResult&> action) {
    // Needs at least one host, which HasHosts tells. With three the places go 0, 1, 2, 0.
    const Url next = sortUrls_[index_];
    index_ = (index_ + 1) % sortUrls_.size();
    // Answers before this call returns. The index has moved on already, so asking again takes the
    // next place.
    if (next.service == kGoogle && Tools::IsChinese()) {
        action({1, "==Chinese is not request google", 0, next.url});
        return;
    }
    WebRequest request;
    request.url = next.url;
    if (const std::size_t place = request.url.find("{0}"); place != std::string::npos) {
        request.url.replace(place, 3, std::to_string(engine::Random::Get().Int(0, 10000)));
    }
    request.headers = {{"Content-Type", "application/json;charset=utf-8"}, {"Accept", "application/json"}};
    // Not `Get`: two questions to one slow server are both answered.
    HttpRequest::Send(
        std::move(request), {[=](bool ok, const WebRequest& answer) {
            // Parse is static and next a copy, so the answer doesn't need this client any more.
            const std::int64_t seconds = ok ? Parse(next.service, answer.text) : 0;
            if (seconds > 0) {
                action({0, "", seconds, answer.url});
            } else {
                action({1, Format("==URL [ {} ] Request Error! {}", answer.url, answer.error), 0, answer.url});
            }
        }});
}

} // namespace cafe
