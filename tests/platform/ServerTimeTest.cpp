/*
 * Plays web services and time servers to ServerTimeQuery and checks which time GetServerTime then
 * gives. Scripted sources answer in game time, 60 frames to a second; servers on this machine need
 * real time, so those tests wait with Until or Settle. The device's clock is set 5000 s behind
 * kNow, which tells an agreed time from the device's own. Sources or settings have to be in place
 * before DataStandardTime is called, as that starts the questions.
 */
#include "LocalServer.h"
#include "PlatformWorld.h"

#include "core/GetServerTime.h"
#include "core/TimeCountdownMgr.h"
#include "engine/files/Preferences.h"
#include "platform/DelayCallAction.h"
#include "platform/Reports.h"
#include "platform/ServerTimeQuery.h"
#include "platform/VexSDK.h"

#include <deque>

namespace cafe {
namespace {

constexpr std::int64_t kNow = 1700000000;

// What a source says, one question after the other, again and again.
struct Said {
    std::int64_t seconds; // 0: it doesn't know
    double after = 0;     // game seconds; below 0: it never answers
};

struct ServerTimeTest : PlatformWorld {
    // Counts the questions to all sources together and numbers their hosts, so that no two answers
    // come from the same one; a host can't confirm itself.
    int asked = 0;

    ServerTimeTest() {
        Reports::TakeWaiting();
        Clock().SetUtc(kNow - 5000); // the device is wrong
    }

    // Each source turns its own copy of the answers round by one per question, hence mutable. The
    // list mustn't be empty, as front() is taken unchecked. With a negative delay the callback is
    // dropped without a call.
    TimeSource Source(std::deque<Said> answers) {
        return [this, answers](Callback<const ReqTimeResult&> tell) mutable {
            const std::string host = Format("host{}", ++asked);
            const Said said = answers.front();
            answers.pop_front();
            answers.push_back(said);
            if (said.after >= 0) {
                DelayCallAction::DelayStart(static_cast<float>(said.after),
                                            {&owner, [=] {
                                                 tell({said.seconds == 0, "no idea", said.seconds, host});
                                             }});
            }
        };
    }
    void Start(std::deque<Said> http, std::deque<Said> ntp) {
        ServerTimeQuery::Instance().SetSources(Source(std::move(http)), Source(std::move(ntp)));
        ServerTimeQuery::DataStandardTime();
    }
};

TEST_F(ServerTimeTest, TwoAnswersHaveToAgree) {
    struct Case {
        std::string name;
        std::deque<Said> http, ntp;
        double seconds; // that pass
        // 0 means that no time is agreed on; the device's clock then has to have run on by the
        // seconds passed.
        std::int64_t now;
        std::string code, event;
    };
    const std::string http = "服务器时间异常 触发条件=HTTP时间对比异常",
                      ntp = "服务器时间异常 触发条件=HTTP_NTP时间对比异常";
    // Answers less than 100 s apart agree, and the first one sets the clock. Time between them is
    // allowed for: kNow at once and kNow + 300 after 300 s differ by nothing. The code ends in the
    // latest kind of disagreement, 1 among web services and 2 with the time server, while the test
    // looks at the earliest report. Where all differ, the report is therefore the HTTP one
    // although the code ends in 2.
    const Case cases[] = {
        {"99 s apart", {{kNow}, {kNow + 99}}, {{0}}, 1, kNow + 1, "-1_-1_-1", ""},
        {"100 s apart, then right", {{kNow}, {kNow + 100}, {kNow}}, {{0, -1}}, 3, kNow + 2, "-1_-1_1", http},
        {"one web service and the time server", {{kNow}, {0}}, {{kNow + 9}}, 1, kNow + 1, "-1_-1_-1", ""},
        {"the time server is wrong",
         {{kNow}, {0}, {kNow + 1}},
         {{kNow + 500, 0.5}, {kNow + 2}},
         9,
         kNow + 8,
         "-1_-1_2",
         ntp},
        {"nobody knows", {{0}}, {{0}}, 60, 0, "-1_-1_-1", ""},
        {"nobody answers", {{0, -1}}, {{0, -1}}, 60, 0, "-1_-1_-1", ""},
        {"all differ", {{1}, {1000}}, {{kNow}}, 60, 0, "-1_-1_2", http},
        {"slow ones", {{kNow, 0}, {kNow + 300, 300}}, {{0}}, 301, kNow + 301, "-1_-1_-1", ""},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        // Singletons outlive a case, and its frames moved the clock, so both are set back before
        // the baseline is read.
        Singletons::DisposeAll();
        Reports::TakeWaiting();
        Clock().SetUtc(kNow - 5000);
        const std::int64_t device = GetServerTime::Now();
        Start(test.http, test.ntp);
        Frames(static_cast<int>(test.seconds * 60));
        EXPECT_EQ(GetServerTime::IsGetServerTime(), test.now != 0);
        EXPECT_NEAR(GetServerTime::Now(), test.now != 0 ? test.now : device + test.seconds, 1.01);
        EXPECT_EQ(ServerTimeQuery::ErrorCode(), test.code);
        const auto events = Reports::TakeWaiting();
        EXPECT_EQ(events.empty() ? "" : events.front(), test.event);
    }
}

TEST_F(ServerTimeTest, NobodyIsAskedAfterTheyAgreed) {
    Start({{kNow}}, {{0}});
    Frames(30);
    EXPECT_TRUE(GetServerTime::IsGetServerTime());
    const int before = std::exchange(asked, 0);
    EXPECT_LE(before, 3);
    ServerTimeQuery::DataStandardTime();
    Frames(600);
    EXPECT_EQ(asked, 0);
}

// However long it takes, there are never more than three questions on their way.
TEST_F(ServerTimeTest, QuestionsDoNotPileUp) {
    // The three times lie 1000, 4000 and 5000 s apart, all beyond the limit, so the asking goes
    // on.
    Start({{kNow}, {kNow + 1000}, {0}}, {{kNow + 5000}});
    Frames(600 * 60);
    EXPECT_FALSE(GetServerTime::IsGetServerTime());
    // Three questions a second at most, for 600 s and the round at the start: 3 * 601 = 1803.
    EXPECT_LE(asked, 3 * 601);
}

TEST_F(ServerTimeTest, WithoutHostsTheDevicesClockCounts) {
    // Empty names count as no host. With nobody to ask, the device's time is taken as agreed, so
    // IsGetServerTime still becomes true.
    Settings::Instance().Set("ServerTime", R"({"httpHosts": ["", ""], "ntpHosts": []})");
    ServerTimeQuery::DataStandardTime();
    Frames(2);
    EXPECT_TRUE(GetServerTime::IsGetServerTime());
    EXPECT_EQ(GetServerTime::Now(), kNow - 5000);
}

TEST_F(ServerTimeTest, RealServersTellTheTime) {
    std::atomic<int> told = 0;
    LocalServer web([&](const std::string& request) { // only one answer, so that the time server's is needed
        // Only a request for /checktime raises the count, because && stops at the first false. The
        // one answer is kNow + 40 and the time server says kNow + 1, so they agree at 39 s apart.
        return request.starts_with("GET /checktime") && told++ == 0 ? LocalServer::Ok("<root><t>1700000040</t></root>")
                                                                    : LocalServer::Status("503 Busy", "");
    });
    LocalTimeServer ntp([] { return LocalTimeServer::Tell(kNow + 1); });
    Settings::Instance().Set("ServerTime", Format(R"({{"httpHosts": ["http://{}", "http://{}"], "ntpHosts": ["{}"]}})",
                                                  web.Host(), web.Host(), ntp.Host()));
    bool isConnected = false;
    VexSDK::Instance().isNetworkReachable = [&] { return isConnected; };
    ServerTimeQuery::DataStandardTime();
    Frames(120);
    engine::Preferences::Get().Set("IsAgreement", "1");
    Frames(120);
    EXPECT_TRUE(web.Requests().empty()); // before the player agrees, or without a network
    isConnected = true;
    EXPECT_TRUE(Until([] { return GetServerTime::IsGetServerTime(); }));
    EXPECT_NEAR(GetServerTime::Now(), kNow + 40, 99);
}

TEST_F(ServerTimeTest, AHostDoesNotAgreeWithItself) {
    const auto tell = [](const std::string&) {
        // Holds the keys of two services, since the place in httpHosts decides which one reads the
        // answer: place 0 wants serverTime, place 2 currentTime. The empty name between them keeps
        // the second host at place 2.
        return LocalServer::Ok(R"({"serverTime": 1700000000, "currentTime": 1700000000})");
    };
    LocalServer web(tell), otherWeb(tell);
    LocalTimeServer ntp([] { return LocalTimeServer::Tell(kNow); }),
        otherNtp([] { return LocalTimeServer::Tell(kNow); });
    const std::pair<std::string, bool> cases[] = {
        {Format(R"({{"httpHosts": ["http://{0}", "", "http://{0}"]}})", web.Host()), false},
        {Format(R"({{"httpHosts": ["http://{}", "", "http://{}"]}})", web.Host(), otherWeb.Host()), true},
        {Format(R"({{"ntpHosts": ["{}"]}})", ntp.Host()), false},
        {Format(R"({{"ntpHosts": ["{}", "{}"]}})", ntp.Host(), otherNtp.Host()), true},
    };
    for (const auto& [setting, isAgreed] : cases) {
        Singletons::DisposeAll();
        engine::Preferences::Get().Set("IsAgreement", "1");
        VexSDK::Instance().isNetworkReachable = [] { return true; };
        Settings::Instance().Set("ServerTime", setting);
        ServerTimeQuery::DataStandardTime();
        // 70 frames are just over a second, so a new round can fall due, and Settle lets the
        // workers finish it. A lone host thus gets several chances to agree with itself.
        for (int round = 0; round < 3; ++round) {
            Frames(70);
            Settle();
        }
        EXPECT_EQ(GetServerTime::IsGetServerTime(), isAgreed) << setting;
    }
}

TEST_F(ServerTimeTest, TheNextTimeServerIsAskedWhenOneFails) {
    LocalTimeServer silent([] { return LocalTimeServer::Message(); });
    LocalTimeServer brief([] { return LocalTimeServer::Message(12); });
    LocalTimeServer good([] { return LocalTimeServer::Tell(kNow); });
    // A port nobody serves, an unknown name, an empty message and one of 12 bytes each have to
    // pass the turn on. When all fail, the code is 1 and the time 0.
    const std::pair<std::vector<std::string>, std::int64_t> cases[] = {
        {{"127.0.0.1:1", "no such host", silent.Host(), brief.Host(), good.Host()}, kNow},
        {{"127.0.0.1:1", silent.Host()}, 0},
    };
    for (const auto& [hosts, seconds] : cases) {
        NTPTimeClient client(hosts);
        client.timeout = 1;
        std::optional<ReqTimeResult> result;
        client.GetTimeAsync({&owner, [&](const ReqTimeResult& came) { result = came; }});
        ASSERT_TRUE(Until([&] { return result.has_value(); }));
        EXPECT_EQ(result->code, seconds != 0 ? 0 : 1);
        EXPECT_EQ(result->reqTime, seconds);
        EXPECT_EQ(result->url, seconds != 0 ? good.Host() : "All Error");
    }
}

TEST_F(ServerTimeTest, WhatServicesAnswer) {
    // The last value is 0 for a text that can't be used. Milliseconds are cut to seconds, so
    // 1700000000123 gives 1700000000, while 4102444800 stays as it is and 17000 is refused as too
    // small. The two texts of 100000 brackets check that deep nesting ends in 0 and not in a stack
    // overflow.
    const std::tuple<std::size_t, std::string, std::int64_t> cases[] = {
        {0, R"({"serverTime": 1700000000123})", kNow},
        {0, R"({"serverTime": "1700000000"})", kNow},
        {0, R"({"serverTime": 17000})", 0},
        {0, R"({"time": 1700000000})", 0},
        {0, R"([1700000000])", 0},
        {0, R"({"serverTime": 4102444800})", 4102444800}, // 2100
        {1, "<?xml version=\"1.0\"?><root><s>o</s><t>1700000000</t><t>9</t></root>", kNow},
        {1, "<root><t>1700000000</root>", 0},
        {2, R"({"currentTime": 1700000000123, "code": "1"})", kNow},
        {3, R"({"api": "x", "data": {"t": "1700000000123"}})", kNow},
        {3, R"({"data": "1700000000123"})", 0},
        {4, "var=1700000000123", kNow},
        {4, "1700000000123", 0},
        {5, R"({"time": 1700000000})", kNow},
        {6, "1700000000\n", kNow},
        {6, "<html>please log in</html>", 0},
        {6, "-170000000", 0},
        {7, R"({"time": "now, please"})", 0},
        {7, std::string(100000, '['), 0},
        {1, std::string(100000, '<'), 0},
    };
    for (const auto& [service, text, seconds] : cases) {
        EXPECT_EQ(HttpTimeClient::Parse(service, text), seconds) << text.substr(0, 100);
    }
    EXPECT_EQ(HttpTimeClient::ServiceCount(), 8U);
}

TEST_F(ServerTimeTest, WhatTimeServersAnswer) {
    const auto changed = [](std::size_t place, unsigned char value) {
        LocalTimeServer::Message message = LocalTimeServer::Tell(kNow);
        message[place] = value;
        return message;
    };
    // The fraction is rounded: 0x7FFFFFFF is just under half a second, 0x80000000 is half and adds
    // one. NTP counts seconds from 1900 in 32 bits, and 1970 is 2208988800 s later, so the count
    // starts again at 4294967296 - 2208988800 = 2085978496; times on both sides of that have to
    // come out right.
    const std::pair<LocalTimeServer::Message, std::int64_t> cases[] = {
        {LocalTimeServer::Tell(kNow), kNow},
        {LocalTimeServer::Tell(kNow, 0x7FFFFFFF), kNow},
        {LocalTimeServer::Tell(kNow, 0x80000000), kNow + 1},
        {LocalTimeServer::Tell(2085978495), 2085978495},
        {LocalTimeServer::Tell(2085978497), 2085978497}, // 7 February 2036: the count begins anew
        {LocalTimeServer::Tell(2524608000), 2524608000},
        {LocalTimeServer::Message(20), 0},
        {LocalTimeServer::Message(48), 0},
        {changed(0, 0x1B), 0}, // a question
        {changed(1, 0), 0},    // "leave me alone"
    };
    for (const auto& [message, seconds] : cases) {
        EXPECT_EQ(NTPTimeClient::Parse(message).value_or(0), seconds);
    }
}

} // namespace
} // namespace cafe
