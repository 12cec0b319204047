#pragma once

#include "platform/HttpTimeClient.h"
#include "platform/NTPTimeClient.h"

#include <optional>

namespace cafe {

// Finds out the right time: asks two web services and a time server until two different hosts agree, then sets the
// game's clock by it and asks no more. A build that names no hosts has two local sources that agree at once.
class ServerTimeQuery final : public Singleton<ServerTimeQuery> {
public:
    static constexpr bool kOutlivesGame = true;

    // Starts it; once a run.
    static void DataStandardTime();
    // Others tell the time, not this device.
    static bool HasHosts() { return Instance().isOutside_; }
    // For the player to tell his helpers: "-1_-1_2", the last number for the two answers that didn't agree.
    static std::string ErrorCode();
    // What he reads while there is no agreement.
    static std::string SyncMessage();

    // Before the start: whom to ask. Without a time server the two web services have to agree.
    void SetSources(TimeSource http, TimeSource ntp);

private:
    enum class Pair { None = -1, Http = 1, Http1AndNtp = 2, Http2AndNtp = 3 };
    struct Told {
        std::string host;
        std::int64_t ahead; // of the game's clock, so that answers of different moments can be compared
    };
    using Answer = std::optional<Told>;

    void ReadSources();
    void Begin();
    void AskHttp();
    void AskNtp();
    void HttpCame(const ReqTimeResult& result);
    void NtpCame(const ReqTimeResult& result);
    Answer Accept(const ReqTimeResult& result) const;
    void CheckTime();
    bool Compare(const Answer& a, const Answer& b, Pair pair);

    TimeSource http_, ntp_;
    std::unique_ptr<HttpTimeClient> httpClient_;
    std::unique_ptr<NTPTimeClient> ntpClient_;
    bool isInit_ = false;
    bool isOutside_ = false;           // the sources aren't on this device
    int httpAsked_ = 0, ntpAsked_ = 0; // questions that will go on until they have an answer
    Answer httpTime1_, httpTime2_, ntpTime_;
    bool isMismatch_ = false;
    Pair errorCode3_ = Pair::None;
};

} // namespace cafe
