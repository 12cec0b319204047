#pragma once

#include "core/Common.h"
#include "platform/ReqTimeResult.h"

#include <atomic>
#include <memory>
#include <optional>
#include <span>

namespace cafe {

// Asks time servers (SNTP) one after the other until one answers, on a thread of its own.
class NTPTimeClient final : public Object {
public:
    // "host" or "host:port".
    explicit NTPTimeClient(std::vector<std::string> hosts);
    ~NTPTimeClient() override;

    bool HasHosts() const { return !timeUrl_.empty(); }
    void GetTimeAsync(Callback<const ReqTimeResult&> callBack);
    // Asks one server only, each time the next.
    void GetNextTimeAsync(Callback<const ReqTimeResult&> callBack);

    // What the 48 bytes of a server mean, in unix seconds; none when they are no answer.
    static std::optional<std::int64_t> Parse(std::span<const unsigned char> answer);

    double timeout = 4; // seconds for one server

private:
    void Ask(std::vector<std::string> servers, Callback<const ReqTimeResult&> callBack);

    std::vector<std::string> timeUrl_;
    std::size_t next_ = 0;
    std::shared_ptr<std::atomic<bool>> ending_ = std::make_shared<std::atomic<bool>>(false);
};

} // namespace cafe
