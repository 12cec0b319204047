#pragma once

#include "core/Singleton.h"

#include <atomic>
#include <memory>
#include <optional>
#include <unordered_map>

namespace cafe {

using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

// A request to the web and, once it is finished, its answer.
struct WebRequest {
    std::string url;
    HttpHeaders headers;
    std::optional<std::string> postData; // none: GET
    bool isDirect = false;               // past the device's proxy

    bool ok = false;   // the server answered, and not with an error
    long code = 0;     // HTTP status; 0 when no server answered
    std::string text;  // what it answered
    std::string error; // why not
};

// The short form of an answer: `code` 0 and the text, or -1 and a message.
struct HttpRet {
    int code = -1;
    std::string msg, text, url;
};

// Asks web servers without holding up the game. Answers come once, on the main thread; a server has 15 s and must show
// a certificate that the system trusts.
class HttpRequest final : public Singleton<HttpRequest> {
public:
    static constexpr bool kOutlivesGame = true;

    using FinishCallBack = Callback<bool, const WebRequest&>;

    // A second GET of the same address replaces the first, which then answers nobody.
    static void Get(const std::string& url, FinishCallBack callBack);
    static void Get(const std::string& url, HttpHeaders headers, FinishCallBack callBack);
    // Without headers of its own the content is called JSON.
    static void Post(const std::string& url, std::string postData, FinishCallBack callBack);
    static void Post(const std::string& url, std::string postData, std::optional<HttpHeaders> headers,
                     FinishCallBack callBack);
    // Like a browser, past the device's proxy.
    static void GetReq(const std::string& url, Callback<const HttpRet&> callBack);
    static void PostWR(const std::string& url, std::string byteArray, Callback<const HttpRet&> callBack);
    // Any number side by side, also of one address.
    static void Send(WebRequest request, FinishCallBack callBack);

    // "host" or "host:port" of an address, which may be no more than that.
    static std::string HostOf(const std::string& url);
    // A text as the value of an address's parameter, whatever is in it.
    static std::string Escape(const std::string& text);

    // Fills in the answer, on the request's own thread. Tests put their own in place of the network.
    std::function<WebRequest(WebRequest)> transport;
    int timeout = 15; // seconds

    void OnSingletonInit() override;
    ~HttpRequest() override;

private:
    using Cancelled = std::shared_ptr<std::atomic<bool>>;
    Cancelled Start(WebRequest request, Callback<const WebRequest&> finished);
    static void SendDirect(WebRequest request, Callback<const HttpRet&> callBack);

    std::vector<Cancelled> running_;
    std::unordered_map<std::string, Cancelled> dic_; // of `Get`, by address
};

// The text of a page, for whoever can live without it.
struct WWWRequest {
    static void IRequest(const std::string& url, Callback<const std::string&> onReadResult);
};

} // namespace cafe
