/*
 * Gives the identity tests a service whose replies they script. UseService points every host in
 * the client's settings at one loopback server, Answer sets the replies, and Requests and Count
 * tell what has arrived. The replies are set on the test's thread and used up on the server's, so
 * both sides take the lock.
 */
#pragma once

#include "ConsentWorld.h"
#include "LocalServer.h"

#include "core/AesGcm.h"
#include "platform/HttpRequest.h"
#include "platform/Tools.h"
#include "platform/consent/Authentication.h"
#include "platform/consent/DefaultAuthentication.h"

namespace cafe {

// Thirty-two hexadecimal digits, as the client demands. The tests decrypt and sign with it too.
inline constexpr const char* kKey = "00112233445566778899aabbccddeeff";
// Born on 31 December 1949; the X is a check digit of ten.
inline constexpr const char* kAdult = "11010519491231002X";
inline constexpr const char* kMinor = "110101201003070011"; // 16 years old in June 2026
inline constexpr const char* kPi = "1fffbkmd9ebtwi7u7f4oswm9li6twjydqs7qjv";

// An identity service, a calendar of holidays and the makers' settings on the loopback address.
class IdentityWorld : public ConsentWorld {
protected:
    // The extra settings land just before the closing brace, so they have to be empty or begin
    // with a comma. Only testHost ends in /t, which is how a test tells from the request line
    // which host was used.
    void UseService(const std::string& more = "") {
        Settings::Instance().Set(
            "AuthenticationAsset",
            Format(R"({{"checkHost": "{}", "queryHost": "{}", "testHost": "{}", "calendarHost": "{}",
                                           "appID": "app", "secretKey": "{}", "bizId": "biz"{}}})",
                   Host(), Host(), Host() + "/t", Host(), kKey, more));
    }
    std::string Host() const { return "http://" + server_.Host(); }
    static std::string Result(int status, const std::string& pi = "") {
        return Format(R"({{"errcode": 0, "errmsg": "ok", "data": {{"result": {{"status": {}, "pi": "{}"}}}}}})", status,
                      pi);
    }
    // What the service says next; the last one again and again.
    void Answer(std::vector<std::string> answers) {
        // Replaces what is left of the earlier replies. With {A, B} the first request gets A, and
        // the second and all after it get B.
        const std::lock_guard guard(lock_);
        answers_ = std::move(answers);
    }
    std::vector<std::string> Requests() { return server_.Requests(); }
    std::size_t Count(std::string_view path) {
        // Requests() makes a new copy at each call, so both iterators have to come from this one.
        // The path is searched in the whole request, body included.
        const auto all = Requests();
        return static_cast<std::size_t>(std::count_if(all.begin(), all.end(), [&](const std::string& request) {
            return request.find(path) != std::string::npos;
        }));
    }
    // Nothing that tells who the player is.
    static void ExpectDiscreet(const std::string& log) {
        // The hashes count as secrets too, since the client uses the MD5 of the ID number as ai.
        for (const std::string& secret :
             {std::string("张三"), std::string(kAdult), std::string(kMinor), std::string(kPi), Tools::md5(kAdult),
              Tools::md5(kMinor), std::string(kKey)}) {
            EXPECT_EQ(log.find(secret), std::string::npos) << secret << " in " << log;
        }
    }

private:
    // The lock and the replies stand before the server, so they are destroyed after its thread has
    // ended.
    std::mutex lock_;
    std::vector<std::string> answers_;
    LocalServer server_{[this](const std::string&) {
        const std::lock_guard guard(lock_);
        const std::string answer = answers_.empty() ? "" : answers_.front();
        if (answers_.size() > 1) {
            answers_.erase(answers_.begin());
        }
        // No reply set, or an empty one, still becomes a 200 with an empty body and not a silent
        // connection.
        return answer == "404" ? LocalServer::Status("404 Not Found", answer) : LocalServer::Ok(answer);
    }};
};

} // namespace cafe
