/*
 * Small servers for tests, on loopback ports that the system picks. LocalSocket opens the socket
 * and runs a thread that hands it to a function whenever something waits there. LocalServer builds
 * HTTP on it, noting each request before it replies, and LocalTimeServer answers datagrams. The
 * address is known once the constructor returns; the destructor ends the thread before it closes
 * the socket.
 */
#pragma once

#include <arpa/inet.h>
#include <array>
#include <atomic>
#include <functional>
#include <mutex>
#include <poll.h>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

namespace cafe {

// A socket on the loopback address with a thread that serves it.
class LocalSocket {
public:
    // The port stays 0, so bind takes a free one and getsockname reads back which. Tests that run
    // side by side don't get in each other's way.
    explicit LocalSocket(int type) : socket_(socket(AF_INET, type | SOCK_CLOEXEC, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        auto* const plain = reinterpret_cast<sockaddr*>(&address);
        socklen_t size = sizeof address;
        bind(socket_, plain, size);
        // Connections queue from here on, even before the thread runs. A datagram socket needs no
        // listen.
        if (type == SOCK_STREAM) {
            listen(socket_, 16);
        }
        getsockname(socket_, plain, &size);
        host_ = "127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    }
    // The thread is joined before the socket is closed, or it could poll a descriptor that is gone
    // or used anew. A derived class has to have called Serve, since a thread that never started
    // can't be joined.
    ~LocalSocket() {
        ending_ = true;
        thread_.join();
        close(socket_);
    }

    const std::string& Host() const { return host_; }

protected:
    // The function is copied into the thread, because the derived object is already destroyed
    // while the destructor here waits for the thread.
    void Serve(std::function<void(int)> serve) {
        thread_ = std::thread([this, serve] {
            pollfd waiting{socket_, POLLIN, 0};
            while (!ending_) {
                // The 20 milliseconds are the longest an idle thread takes to see that it should
                // end.
                if (poll(&waiting, 1, 20) > 0) {
                    serve(socket_);
                }
            }
        });
    }

private:
    int socket_;
    std::string host_;
    std::atomic<bool> ending_ = false;
    std::thread thread_;
};

// A web server that answers each request as it is told to, and never to those that get an empty answer.
class LocalServer {
public:
    using Answer = std::function<std::string(const std::string& request)>;

    explicit LocalServer(Answer answer) : answer_(std::move(answer)) {}

    const std::string& Host() const { return web_.Host(); }
    std::string Url(const std::string& path = "/") const { return "http://" + Host() + path; }
    std::vector<std::string> Requests() {
        const std::lock_guard guard(lock_);
        return requests_;
    }

    static std::string Ok(const std::string& body) { return Status("200 OK", body); }
    // Extra headers go between two others, so each has to end with its own line break. The length
    // counts bytes, not characters.
    static std::string Status(const std::string& status, const std::string& body, const std::string& headers = "") {
        return "HTTP/1.1 " + status + "\r\nConnection: close\r\n" + headers +
               "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }

private:
    struct Web : LocalSocket {
        explicit Web(std::function<void(int)> serve) : LocalSocket(SOCK_STREAM) { Serve(std::move(serve)); }
        ~Web() = default;
    };

    // Reads on until the blank line is found, then until the announced body is there: with the
    // blank line at 100 and a length of 20 it wants 100 + 4 + 20 = 124 bytes. A Content-Length
    // that only turns up in the body is ignored. If the client closes early, what has come so far
    // is returned.
    static std::string Read(int client) {
        std::string request;
        std::array<char, 4096> piece{};
        std::size_t wanted = std::string::npos;
        while (request.size() < wanted) {
            const ssize_t size = recv(client, piece.data(), piece.size(), 0);
            if (size <= 0) {
                break;
            }
            request.append(piece.data(), static_cast<std::size_t>(size));
            const std::size_t body = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
            if (body != std::string::npos) {
                wanted = body + 4 + (length < body ? std::stoul(request.substr(length + 16)) : 0);
            }
        }
        return request;
    }

    void Take(int server) {
        const int client = accept(server, nullptr, nullptr);
        const std::string request = Read(client);
        {
            // Noted before the reply, so whoever has the reply also finds the request in the list.
            const std::lock_guard guard(lock_);
            requests_.push_back(request);
        }
        const std::string answer = answer_(request);
        if (answer.empty()) {
            // Kept open so that the client really waits, instead of seeing the connection end.
            silent_.push_back(client);
            return;
        }
        // Without the flag a client that has hung up would end the whole test program with
        // SIGPIPE.
        send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
        close(client);
    }

    // Only the serving thread adds to it, and it is destroyed after that thread has ended, so it
    // needs no lock.
    struct Clients : std::vector<int> {
        ~Clients() {
            for (const int client : *this) {
                close(client);
            }
        }
    };

    Answer answer_;
    std::mutex lock_;
    std::vector<std::string> requests_;
    Clients silent_;
    // Has to stay the last member: its thread uses the others from the start, and it is destroyed
    // first.
    Web web_{[this](int server) { Take(server); }};
};

// A time server (SNTP) that sends what it is told to; nothing for an empty answer.
class LocalTimeServer : public LocalSocket {
public:
    using Message = std::vector<unsigned char>;

    explicit LocalTimeServer(std::function<Message()> answer) : LocalSocket(SOCK_DGRAM) {
        // The question itself isn't looked at; each datagram that arrives calls for one answer,
        // sent back to where it came from.
        Serve([answer](int server) {
            std::array<unsigned char, 100> question{};
            sockaddr_in client{};
            socklen_t size = sizeof client;
            auto* const plain = reinterpret_cast<sockaddr*>(&client);
            recvfrom(server, question.data(), question.size(), 0, plain, &size);
            if (const Message message = answer(); !message.empty()) {
                sendto(server, message.data(), message.size(), 0, plain, size);
            }
        });
    }

    // SNTP counts seconds from 1900, which is 2208988800 before the Unix epoch, and sends them
    // with the highest byte first: the Unix time 0 becomes 83 AA 7E 80 in bytes 40 to 43. The
    // fraction is in units of 1/2^32 second, so 0x80000000 is half a second.
    static Message Tell(std::int64_t unixSeconds, std::uint32_t fraction = 0) {
        Message message(48);
        message[0] = 0x1C; // version 3, from a server
        message[1] = 2;    // who knows it from a good clock
        const auto seconds = static_cast<std::uint32_t>(unixSeconds + 2208988800);
        for (unsigned i = 0; i < 4; ++i) {
            message[40 + i] = static_cast<unsigned char>(seconds >> (24U - 8 * i));
            message[44 + i] = static_cast<unsigned char>(fraction >> (24U - 8 * i));
        }
        return message;
    }
};

} // namespace cafe
