/*
 * Compares the times that different sources give and sets the game's clock once two of them agree.
 * DataStandardTime chooses the sources and calls Begin, which asks them; an answer goes through
 * Accept into one of three places, and CheckTime compares the filled places in pairs. A failed or
 * repeated answer is asked for again after a second, while a disagreement empties the places and
 * leads back to Begin. SetSources has to come before the start, or the settings decide whom to
 * ask.
 */
#include "platform/ServerTimeQuery.h"

#include "core/DeviceClock.h"
#include "platform/DelayCallAction.h"
#include "platform/HttpRequest.h"
#include "platform/Loom.h"
#include "platform/Reports.h"
#include "platform/Settings.h"
#include "platform/Tools.h"
#include "platform/VexSDK.h"

#include <cstdlib>

namespace cafe {
namespace {

constexpr std::int64_t kTolerance = 99; // seconds between two answers that agree

// Settings "ServerTime".
struct ServerTimeSetting {
    std::vector<std::string> httpHosts, ntpHosts;

    RECORD(ServerTimeSetting, httpHosts, ntpHosts)
};

TimeSource DeviceTime(const char* name) {
    return [name](const Callback<const ReqTimeResult&>& answer) {
        // Answers later and on the main thread, as a TimeSource must: the places and counters of
        // the query have no lock. The clock is read when the closure runs, so waiting in the queue
        // doesn't make the answer old.
        Loom::QueueOnMainThread([=] { answer({0, "", DeviceClock::Now(), name}); });
    };
}

} // namespace

void ServerTimeQuery::DataStandardTime() {
    ServerTimeQuery& self = Instance();
    if (self.isInit_) {
        return;
    }
    self.isInit_ = true;
    const std::int64_t offset = GetServerTime::UTC_Offset();
    const std::int64_t now = GetServerTime::Now();
    Log::i(Format("==本地时间:== {}   [{}] 时区:{} ({}小时)", now,
                  DateTimeExtension::ToText(TimeHelper::ConvertIntDatetime(now)), offset, offset / 3600));
    // Sources handed in by SetSources keep the settings from being read. isOutside_ then stays
    // false, and Begin asks without waiting.
    if (!self.http_) {
        self.ReadSources();
    }
    self.Begin();
}

void ServerTimeQuery::SetSources(TimeSource http, TimeSource ntp) {
    http_ = std::move(http);
    ntp_ = std::move(ntp);
}

void ServerTimeQuery::ReadSources() {
    // A missing record gives empty host lists, and with them the device's own clock as both
    // sources.
    const auto setting = Settings::Read<ServerTimeSetting>("ServerTime").value_or(ServerTimeSetting());
    httpClient_ = std::make_unique<HttpTimeClient>(setting.httpHosts);
    ntpClient_ = std::make_unique<NTPTimeClient>(setting.ntpHosts);
    isOutside_ = httpClient_->HasHosts() || ntpClient_->HasHosts();
    if (!isOutside_) {
        // Two names, because Accept turns away a second answer from the same host.
        SetSources(DeviceTime("device-1"), DeviceTime("device-2"));
        return;
    }
    if (httpClient_->HasHosts()) {
        http_ = [this](auto answer) { httpClient_->GetHttpTimeAsync(std::move(answer)); };
    }
    // Without time servers ntp_ stays empty and Begin passes over it, so the two web answers have
    // to agree.
    if (ntpClient_->HasHosts()) {
        ntp_ = [this](auto answer) { ntpClient_->GetTimeAsync(std::move(answer)); };
    }
    if (!http_) { // a second time server has to confirm the first
        http_ = [this](auto answer) { ntpClient_->GetNextTimeAsync(std::move(answer)); };
    }
}

void ServerTimeQuery::Begin() {
    // Looks again every half second until the agreement is accepted and the network is there.
    // Local sources don't wait.
    if (isOutside_ && !(Platform::IsAgreementAccepted() && VexSDK::Instance().isNetworkReachable())) {
        DelayCallAction::DelayStart(0.5F, {this, &ServerTimeQuery::Begin});
        return;
    }
    // Tops the open questions up to two. After a disagreement one may still be under way, and then
    // a single new one is added.
    while (http_ && httpAsked_ < 2) {
        ++httpAsked_;
        AskHttp();
    }
    if (ntp_ && ntpAsked_ < 1) {
        ++ntpAsked_;
        AskNtp();
    }
}

void ServerTimeQuery::AskHttp() {
    // A question put off by a second may come due after the clock has been set; it ends here.
    if (!GetServerTime::IsGetServerTime()) {
        http_({this, &ServerTimeQuery::HttpCame});
    }
}
void ServerTimeQuery::AskNtp() {
    if (!GetServerTime::IsGetServerTime()) {
        ntp_({this, &ServerTimeQuery::NtpCame});
    }
}

void ServerTimeQuery::HttpCame(const ReqTimeResult& result) {
    if (result.code != 0) {
        Log::i(result.msg);
    }
    const Answer answer = Accept(result);
    if (!answer) {
        // The question stays counted in httpAsked_ while it waits, so Begin doesn't ask another in
        // its place.
        DelayCallAction::DelayStart(1, {this, &ServerTimeQuery::AskHttp});
        return;
    }
    --httpAsked_;
    Log::i(Format("==={} : {}", answer->host, result.reqTime));
    Answer& place = httpTime1_ ? httpTime2_ : httpTime1_;
    if (!place) {
        place = answer;
    }
    CheckTime();
}

void ServerTimeQuery::NtpCame(const ReqTimeResult& result) {
    const Answer answer = Accept(result);
    if (!answer) {
        DelayCallAction::DelayStart(1, {this, &ServerTimeQuery::AskNtp});
        return;
    }
    --ntpAsked_;
    ntpTime_ = answer;
    CheckTime();
}

// Nothing for a failure, or for a host that has been heard already: it would only agree with itself.
ServerTimeQuery::Answer ServerTimeQuery::Accept(const ReqTimeResult& result) const {
    const std::string host = HttpRequest::HostOf(result.url);
    const auto isHis = [&](const Answer& answer) { return answer && answer->host == host; };
    if (result.code != 0 || isHis(httpTime1_) || isHis(httpTime2_) || isHis(ntpTime_)) {
        return std::nullopt;
    }
    // Keeps the distance to the game's clock instead of the time. A host that says 1000 when the
    // clock shows 940 is 60 ahead; another that says 1010 when it shows 951 is 59 ahead, so they
    // differ by 1 second and not by 10.
    return Told{host, result.reqTime - GetServerTime::Now()};
}

void ServerTimeQuery::CheckTime() {
    if (GetServerTime::IsGetServerTime()) {
        return;
    }
    // Tells two answers that differ from an answer that still lacks its partner: Compare sets it
    // in the first case, and in the second nothing happens until the next answer.
    isMismatch_ = false;
    if (Compare(httpTime1_, httpTime2_, Pair::Http) || Compare(httpTime1_, ntpTime_, Pair::Http1AndNtp) ||
        Compare(httpTime2_, ntpTime_, Pair::Http2AndNtp)) {
        // Called for its effect: the first time, it stores today as the first day. It needs the
        // clock that Compare has just set.
        Tools::InstallDay();
    } else if (isMismatch_) {
        // Nothing tells which of the two is wrong, so both are dropped and their hosts may be
        // heard again.
        httpTime1_ = httpTime2_ = ntpTime_ = std::nullopt;
        DelayCallAction::DelayStart(1, {this, &ServerTimeQuery::Begin});
    }
}

// Sets the clock when they agree.
bool ServerTimeQuery::Compare(const Answer& a, const Answer& b, Pair pair) {
    if (!a || !b) {
        return false;
    }
    // 99 seconds apart still agree, 100 don't.
    if (std::abs(a->ahead - b->ahead) <= kTolerance) {
        // Adding the clock's present value turns the distance back into the time at this moment,
        // however long ago the answer came.
        GetServerTime::Instance().Agree(a->ahead + GetServerTime::Now());
        return true;
    }
    Reports::Failure("服务器时间异常", "触发条件", pair == Pair::Http ? "HTTP时间对比异常" : "HTTP_NTP时间对比异常");
    errorCode3_ = pair;
    isMismatch_ = true;
    return false;
}

std::string ServerTimeQuery::ErrorCode() {
    // The last pair that differed is kept through later rounds. Before there was one the text is
    // "-1_-1_-1".
    return Format("-1_-1_{}", static_cast<int>(Instance().errorCode3_));
}

std::string ServerTimeQuery::SyncMessage() {
    return "连接服务器失败，游戏部分功能需要连接一次服务器后才可正常使用，请检查您的网络后重试。\n Code:" + ErrorCode();
}

} // namespace cafe
