/*
 * Runs HttpRequest against small servers on this machine that answer, redirect, stay silent or
 * show a certificate nobody vouches for; one test replaces the transport instead. A request is
 * usually sent with Keep() as its callback, followed by Wait(), which lets the game run until the
 * answer is there. The finished request is copied to "answer", while "answers" counts callbacks,
 * so that replaced and abandoned requests show up as missing ones.
 */
#include "LocalServer.h"
#include "PlatformWorld.h"

#include "platform/HttpRequest.h"

#include <csignal>
#include <future>
#include <memory>
#include <openssl/ssl.h>
#include <optional>

namespace cafe {
namespace {

struct HttpTest : PlatformWorld {
    std::optional<WebRequest> answer;
    int answers = 0;

    HttpRequest::FinishCallBack Keep() {
        return {&owner, [this](bool ok, const WebRequest& finished) {
                    EXPECT_EQ(ok, finished.ok);
                    answer = finished;
                    ++answers;
                }};
    }
    void Wait() {
        // Forgets the answer before, which would otherwise end the wait at once. So Wait() has to
        // follow the sending directly: an answer that had already been delivered would be lost
        // here.
        answer.reset();
        EXPECT_TRUE(Until([this] { return answer.has_value(); }));
    }
};

TEST_F(HttpTest, Answers) {
    // Chooses the reply by the start of the path; a path not listed gets the time. The empty reply
    // for "/never" leaves the client waiting until its timeout.
    LocalServer server([&](const std::string& request) {
        const auto asks = [&](const char* path) { return request.starts_with(std::string("GET ") + path); };
        return asks("/lost")    ? LocalServer::Status("404 Not Found", "nothing here")
               : asks("/moved") ? LocalServer::Status("302 Found", "", "Location: /time\r\n")
               : asks("/file")  ? LocalServer::Status("302 Found", "", "Location: file:///etc/hostname\r\n")
               : asks("/never") ? ""
                                : LocalServer::Ok("十二点");
    });
    HttpRequest::Instance().timeout = 1;
    struct Case {
        std::string url;
        bool ok;
        std::string text;
        std::string error; // or a part of it
    };
    // A redirect is followed to another page but not to a file, just as a file address is refused
    // when given directly. A 404 is a failure that still brings the page's text. For the cases
    // that succeed the expected error is empty, which is found in any text and so checks nothing.
    const Case cases[] = {
        {server.Url("/time"), true, "十二点", ""},
        {server.Url("/moved"), true, "十二点", ""},
        {server.Url("/lost"), false, "nothing here", "404"},
        {server.Url("/never"), false, "", "timed out"},
        {server.Url("/file"), false, "", "file"},
        {"file:///etc/hostname", false, "", "file"},
        {"http://127.0.0.1:1/", false, "", "connect"},
        {"", false, "", "URL"},
    };
    for (const Case& test : cases) {
        // The log must start empty, as a line from the failure before would look like one from
        // this request.
        TakeLog();
        HttpRequest::Get(test.url, Keep());
        Wait();
        EXPECT_EQ(answer->ok, test.ok) << test.url;
        EXPECT_EQ(answer->text, test.text) << test.url;
        EXPECT_NE(answer->error.find(test.error), std::string::npos) << test.url << ": " << answer->error;
        EXPECT_EQ(Logged("==IGet:"), !test.ok) << test.url;

        std::optional<HttpRet> ret;
        HttpRequest::GetReq(test.url, {&owner, [&](const HttpRet& result) { ret = result; }});
        EXPECT_TRUE(Until([&] { return ret.has_value(); }));
        EXPECT_EQ(ret->code, test.ok ? 0 : -1) << test.url;
        // GetReq() differs from Get() here: on a failure it gives no text at all, so the 404 page
        // is dropped and only the message says what went wrong.
        EXPECT_EQ(ret->text, test.ok ? test.text : "") << test.url;
        EXPECT_EQ(ret->msg.empty(), test.ok) << test.url;
    }
}

TEST_F(HttpTest, SendsWhatItIsGiven) {
    LocalServer server([](const std::string&) { return LocalServer::Ok(""); });
    // The length is given because the first byte is zero; without it the text would end there and
    // be empty. A body that survives with all three bytes wasn't treated as a C string.
    const std::string zeros("\0{}", 3);
    // The number says whether the text has to be in the request (1) or must be missing (0). A
    // Post() without headers gets the JSON type; one that passes its own, even an empty set, gets
    // nothing added.
    const std::pair<std::function<void()>, std::pair<std::string, int>> cases[] = {
        {[&] { HttpRequest::Get(server.Url(), Keep()); }, {"Accept: application/json\r\n", 1}},
        {[&] { HttpRequest::Post(server.Url(), zeros, Keep()); }, {"Content-Type: application/json\r\n", 1}},
        {[&] { HttpRequest::Post(server.Url(), zeros, HttpHeaders{}, Keep()); }, {"Content-Type", 0}},
        {[&] {
             HttpRequest::Post(server.Url(), zeros, HttpHeaders{{"sign", "1a"}}, Keep());
         },
         {"sign: 1a\r\n", 1}},
        {[&] {
             // A line break in a value would begin a header line of its own, so what follows it
             // must not reach the server.
             HttpRequest::Post(server.Url(), zeros, HttpHeaders{{"a", "b\r\nc: d"}}, Keep());
         },
         {"c: d", 0}},
    };
    for (const auto& [send, expected] : cases) {
        send();
        Wait();
        const std::string request = server.Requests().back();
        EXPECT_EQ(request.find(expected.first) != std::string::npos, expected.second == 1) << request;
        // True for a POST, whose body ends the request, and false for a GET, which must not carry
        // one.
        EXPECT_EQ(request.ends_with(zeros), request.starts_with("POST"));
    }
}

TEST_F(HttpTest, ASecondGetReplacesTheFirst) {
    LocalServer server([](const std::string& request) {
        return LocalServer::Ok(request.find("X: 1") != std::string::npos ? "first" : "second");
    });
    HttpRequest::Get(server.Url(), {{"X", "1"}}, Keep());
    HttpRequest::Get(server.Url(), {{"X", "2"}}, Keep());
    Wait();
    EXPECT_EQ(answer->text, "second");
    HttpRequest::Post(server.Url(), "", Keep()); // these stay apart
    HttpRequest::Post(server.Url(), "", Keep());
    Settle();
    // One callback for the two Gets and one for each Post. The replaced Get never calls back.
    EXPECT_EQ(answers, 3);
}

// Saves and bundles need the workers, however many servers keep the game waiting.
TEST_F(HttpTest, SlowServersLeaveTheWorkersFree) {
    constexpr int kRequests = 12;
    std::atomic<int> waiting = 0;
    std::promise<void> release;
    // Holds every request until the promise is kept. The future is shared because several threads
    // wait for it at once, and the counter is atomic for the same reason.
    HttpRequest::Instance().transport = [&, released = release.get_future().share()](WebRequest request) {
        ++waiting;
        released.wait();
        return request;
    };
    for (int i = 0; i < kRequests; ++i) {
        HttpRequest::Send({}, Keep());
    }
    bool isWorkDone = false;
    engine::Workers::Get().Run([] {}, {&owner, [&] { isWorkDone = true; }});
    // The small job has to finish while all twelve requests are still held, which it couldn't do
    // if they took up the workers.
    EXPECT_TRUE(Until([&] { return isWorkDone && waiting == kRequests; }));
    // Has to come before Settle(), since no request can end until then.
    release.set_value();
    Settle();
    EXPECT_EQ(answers, kRequests);
}

// Whoever leaves while a server thinks doesn't wait for it.
TEST_F(HttpTest, TheEndComesAtOnce) {
    LocalServer server([](const std::string&) { return ""; });
    HttpRequest::Get(server.Url(), Keep());
    // Dispose() must meet a request that is already under way, not one that hasn't left yet.
    ASSERT_TRUE(Until([&] { return !server.Requests().empty(); }));
    const auto start = std::chrono::steady_clock::now();
    HttpRequest::Dispose();
    Settle();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
    // An abandoned request doesn't call back, not even with a failure.
    EXPECT_EQ(answers, 0);
}

// Signed by itself, as whoever listens in on a café's network would do it.
std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> MakeImpostor() {
    std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> context(SSL_CTX_new(TLS_server_method()), &SSL_CTX_free);
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), &EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> paper(X509_new(), &X509_free);
    // Valid from now for an hour and made out to the server's own address.
    X509_gmtime_adj(X509_getm_notBefore(paper.get()), 0);
    X509_gmtime_adj(X509_getm_notAfter(paper.get()), 3600);
    X509_set_pubkey(paper.get(), key.get());
    X509_NAME* const name = X509_get_subject_name(paper.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"), -1, -1,
                               0);
    // Issuer and subject are the same, and the key that signs is the one certified. Signing has to
    // come after all the fields are set, because the signature covers them.
    X509_set_issuer_name(paper.get(), name);
    X509_sign(paper.get(), key.get(), EVP_sha256());
    SSL_CTX_use_certificate(context.get(), paper.get());
    SSL_CTX_use_PrivateKey(context.get(), key.get());
    return context;
}

TEST_F(HttpTest, TrustsNoCertificateThatTheSystemDoesNot) {
    struct Impostor : LocalSocket {
        Impostor() : LocalSocket(SOCK_STREAM) {
            std::signal(SIGPIPE, SIG_IGN); // who doesn't trust him hangs up
            Serve([this](int server) {
                const int client = accept(server, nullptr, nullptr);
                const std::unique_ptr<SSL, decltype(&SSL_free)> ssl(SSL_new(context.get()), &SSL_free);
                SSL_set_fd(ssl.get(), client);
                // A client that refuses the certificate breaks off the handshake, so the page is
                // sent only to one that accepts it.
                if (SSL_accept(ssl.get()) == 1) {
                    const std::string answer = LocalServer::Ok("trust me");
                    SSL_write(ssl.get(), answer.data(), static_cast<int>(answer.size()));
                }
                close(client);
            });
        }
        // Members are initialised before the constructor's body runs, so the context is ready when
        // Serve() starts to use it.
        std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> context = MakeImpostor();
    } server;
    HttpRequest::Get("https://" + server.Host() + "/", Keep());
    Wait();
    EXPECT_FALSE(answer->ok);
    // The page must not get through along with the error; its text would show that the connection
    // had been used after all.
    EXPECT_EQ(answer->text, "");
    EXPECT_NE(answer->error.find("certificate"), std::string::npos) << answer->error;
}

} // namespace
} // namespace cafe
