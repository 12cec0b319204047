/*
 * Asks time servers over UDP and reports the time as unix seconds. The class's Ask runs AskAll on
 * a thread of its own, which tries one server after the other: Find gets the address, a request
 * goes out, and Parse reads the answer. Failures on the way travel as exceptions, which AskAll
 * logs before it goes on. The longer waits look about every 100 ms at a shared flag that the
 * destructor sets.
 */
#include "platform/NTPTimeClient.h"

#include "engine/base/Log.h"
#include "platform/Loom.h"

#include <array>
#include <chrono>
#include <condition_variable>
#include <cstring>
#include <netdb.h>
#include <poll.h>
#include <stdexcept>
#include <thread>
#include <unistd.h>

namespace cafe {
namespace {

using Time = std::chrono::steady_clock;
using Ending = std::atomic<bool>;
constexpr int kGlance = 100;               // milliseconds between two looks whether the game ends
constexpr std::int64_t k1970 = 2208988800; // in seconds since 1900

// The system may think about a name for a long time, and can't be interrupted; so it does that by itself.
struct Lookup {
    // Guards address and error. host and port are set before the thread starts and only read
    // afterwards.
    std::mutex lock;
    std::condition_variable found;
    std::string host, port, error;
    std::optional<std::pair<sockaddr_storage, socklen_t>> address;

    void Run() {
        addrinfo wanted{};
        wanted.ai_socktype = SOCK_DGRAM;
        addrinfo* list = nullptr;
        const int result = getaddrinfo(host.c_str(), port.c_str(), &wanted, &list);
        // Taken only after the slow call, so that Find can go on watching the time and the flag.
        const std::lock_guard guard(lock);
        if (result != 0) {
            error = gai_strerror(result);
        } else {
            address.emplace();
            std::memcpy(&address->first, list->ai_addr, list->ai_addrlen);
            address->second = list->ai_addrlen;
            freeaddrinfo(list);
        }
        found.notify_all();
    }
};

std::pair<sockaddr_storage, socklen_t> Find(const std::string& server, Time::time_point until, const Ending& ending) {
    // Shared with the detached thread, which may still be looking when Find has given up.
    const auto lookup = std::make_shared<Lookup>();
    // "host:1123" splits into "host" and "1123"; without a colon substr takes the whole text.
    const std::size_t colon = server.find(':');
    lookup->host = server.substr(0, colon);
    lookup->port = colon == std::string::npos ? "123" : server.substr(colon + 1);
    std::thread([lookup] { lookup->Run(); }).detach();
    std::unique_lock guard(lookup->lock);
    while (!lookup->address && lookup->error.empty()) {
        if (ending || Time::now() > until) {
            throw std::runtime_error("the name isn't found in time");
        }
        lookup->found.wait_for(guard, std::chrono::milliseconds(kGlance));
    }
    if (!lookup->address) {
        throw std::runtime_error(lookup->error);
    }
    return *lookup->address;
}

struct Socket {
    explicit Socket(int family) : number(socket(family, SOCK_DGRAM | SOCK_CLOEXEC, 0)) {}
    Socket(const Socket&) = delete;
    ~Socket() { close(number); }
    int number;
};

// Must follow the system call directly, since errno holds only the latest error.
void Check(bool isGood) {
    if (!isGood) {
        throw std::runtime_error(std::strerror(errno));
    }
}

std::int64_t Ask(const std::string& server, double timeout, const Ending& ending) {
    // One limit for both the lookup and the answer: when the name takes 3 of 4 seconds, 1 is left
    // for the server.
    const auto until = Time::now() + std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(timeout));
    const auto [address, size] = Find(server, until, ending);
    const Socket socket(address.ss_family);
    // Connected: only this server's answers come in.
    Check(connect(socket.number, reinterpret_cast<const sockaddr*>(&address), size) == 0);
    std::array<unsigned char, 48> message{0x1B}; // version 3, from a client
    Check(send(socket.number, message.data(), message.size(), 0) == static_cast<ssize_t>(message.size()));
    pollfd waiting{socket.number, POLLIN, 0};
    while (poll(&waiting, 1, kGlance) == 0) {
        if (ending || Time::now() > until) {
            throw std::runtime_error("no answer in time");
        }
    }
    const ssize_t received = recv(socket.number, message.data(), message.size(), 0);
    Check(received >= 0);
    // The answer has overwritten the request in the same buffer; the received length lets Parse
    // turn away a short one.
    const auto seconds = NTPTimeClient::Parse({message.data(), static_cast<std::size_t>(received)});
    if (!seconds) {
        throw std::runtime_error("this is no time");
    }
    return *seconds;
}

// Each server has the full timeout: at 4 seconds, three silent ones take over 12 before the error
// comes.
ReqTimeResult AskAll(const std::vector<std::string>& servers, double timeout, const Ending& ending) {
    for (const std::string& server : servers) {
        try {
            const std::int64_t seconds = Ask(server, timeout, ending);
            engine::log::WriteLine(engine::log::Level::Info,
                                   Format("===NTPServer:[{}], NTPTime:[{}]", server, seconds));
            return {0, "", seconds, server};
        } catch (const std::exception& e) {
            engine::log::WriteLine(engine::log::Level::Info, Format("====NTPServer:[{}], {}", server, e.what()));
        }
        if (ending) {
            break;
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(2 * kGlance));
    }
    return {1, "NTPTime Request Error!", 0, "All Error"};
}

// Highest byte first, whatever the machine: 0, 0, 1, 2 gives 258.
std::uint32_t Number(std::span<const unsigned char> bytes) {
    return static_cast<std::uint32_t>(bytes[0]) << 24U | static_cast<std::uint32_t>(bytes[1]) << 16U |
           static_cast<std::uint32_t>(bytes[2]) << 8U | bytes[3];
}

} // namespace

std::optional<std::int64_t> NTPTimeClient::Parse(std::span<const unsigned char> answer) {
    constexpr int kFromServer = 4;
    if (answer.size() < 48 || (answer[0] & 7U) != kFromServer || answer[1] == 0) { // 0: he doesn't want to be asked
        return std::nullopt;
    }
    const std::uint32_t seconds = Number(answer.subspan(40)), fraction = Number(answer.subspan(44));
    if (seconds == 0) {
        return std::nullopt;
    }
    // The count begins anew in February 2036.
    const std::int64_t since1900 = seconds + (seconds < 1U << 31U ? std::int64_t{1} << 32U : 0);
    // 3900000000 seconds with a fraction below half gives 1691011200; from half a second on, 2^31
    // of 2^32, it is one more. A count of 100 is taken as 2^32 + 100 and gives 2085978596.
    return since1900 - k1970 + (fraction >= 1U << 31U ? 1 : 0);
}

NTPTimeClient::NTPTimeClient(std::vector<std::string> hosts) : timeUrl_(std::move(hosts)) {
    std::erase(timeUrl_, "");
}

// The thread shares ownership of the flag, so it can read it after the client is gone.
NTPTimeClient::~NTPTimeClient() {
    *ending_ = true;
}

void NTPTimeClient::GetTimeAsync(Callback<const ReqTimeResult&> callBack) {
    Ask(timeUrl_, std::move(callBack));
}

void NTPTimeClient::GetNextTimeAsync(Callback<const ReqTimeResult&> callBack) {
    // The list must not be empty, as its size divides here; HasHosts tells.
    Ask({timeUrl_[next_++ % timeUrl_.size()]}, std::move(callBack));
}

// The thread writes result, and the callback reads it once the job is done. timeout and ending_
// are copied, so the job itself doesn't touch the client.
void NTPTimeClient::Ask(std::vector<std::string> servers, Callback<const ReqTimeResult&> callBack) {
    const auto result = std::make_shared<ReqTimeResult>();
    Loom::RunApart([=, seconds = timeout, ending = ending_] { *result = AskAll(servers, seconds, *ending); },
                   {this, [=] { callBack(*result); }});
}

} // namespace cafe
