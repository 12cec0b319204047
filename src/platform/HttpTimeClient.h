#pragma once

#include "core/Singleton.h"
#include "platform/ReqTimeResult.h"

namespace cafe {

// Asks web services for the time, each time the next one of a list that is shuffled once a run.
class HttpTimeClient final : public Object {
public:
    // Host names in the order of the services below. An empty one isn't asked; "http://host" goes without encryption.
    explicit HttpTimeClient(const std::vector<std::string>& hosts);

    bool HasHosts() const { return !sortUrls_.empty(); }
    void GetHttpTimeAsync(Callback<const ReqTimeResult&> action);

    // How many services there are, and what the answer of one means: unix seconds, or 0 when it isn't what it should
    // be.
    static std::size_t ServiceCount();
    static std::int64_t Parse(std::size_t service, const std::string& text);

private:
    struct Url {
        std::size_t service;
        std::string url;
    };
    std::vector<Url> sortUrls_;
    std::size_t index_ = 0;
};

} // namespace cafe
