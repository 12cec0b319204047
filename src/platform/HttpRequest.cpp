/*
 * Runs web requests on threads of their own and hands the answers back on the main thread. The
 * calls that ask for something fill a WebRequest and end in Start, which has Perform do the
 * transfer and then calls back. Both threads share the request and a cancel flag; running_ holds
 * the flags of unfinished requests, dic_ those of Get by address. OnSingletonInit must run before
 * the first request, as it readies libcurl.
 */
#include "platform/HttpRequest.h"

#include "core/LLog.h"
#include "platform/Loom.h"

#include <chrono>
#include <curl/curl.h>

namespace cafe {
namespace {

constexpr std::size_t kLargestAnswer = 64U << 20U;
constexpr const char* kBrowser = "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) "
                                 "Chrome/51.0.2704.106 Safari/537.36";

// libcurl calls this for each piece of the body and takes a smaller result than the piece as a
// write error. The limit counts the whole text: 10 bytes below 64 MiB, a piece of 10 still fits
// and one of 11 ends the request.
std::size_t Take(const char* bytes, std::size_t size, std::size_t count, void* request) {
    std::string& text = static_cast<WebRequest*>(request)->text;
    if (text.size() + size * count > kLargestAnswer) {
        return 0; // ends the request
    }
    text.append(bytes, size * count);
    return size * count;
}

// On the request's own thread. Looks up ten times a second whether anybody still wants the answer.
void Perform(WebRequest& request, int timeout, const std::atomic<bool>& cancelled) {
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl(curl_easy_init(), &curl_easy_cleanup);
    const std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> multi(curl_multi_init(), &curl_multi_cleanup);
    const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(curl.get(), option, value); };

    char reason[CURL_ERROR_SIZE] = "";
    set(CURLOPT_ERRORBUFFER, reason);
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_REDIR_PROTOCOLS_STR, request.url.starts_with("https:") ? "https" : "http,https");
    set(CURLOPT_TIMEOUT, static_cast<long>(timeout));
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L); // a name that isn't found yet doesn't hold up the end
    set(CURLOPT_WRITEFUNCTION, &Take);
    set(CURLOPT_WRITEDATA, static_cast<void*>(&request));
    if (request.isDirect) {
        set(CURLOPT_PROXY, "");
        set(CURLOPT_USERAGENT, kBrowser);
    }

    curl_slist* list = nullptr;
    // An empty text is still a POST. libcurl keeps only a pointer to the body, so postData must
    // stay unchanged until the transfer is over; the size given apart lets it hold zero bytes.
    if (request.postData) {
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.postData->size()));
        set(CURLOPT_POSTFIELDS, request.postData->c_str());
        list = curl_slist_append(list, "Expect:");       // no question before a large body
        list = curl_slist_append(list, "Content-Type:"); // nothing that nobody asked for
    }
    for (const auto& [name, value] : request.headers) {
        const std::string line = name + ": " + value;
        if (line.find_first_of("\r\n") == std::string::npos) { // else it would be several
            list = curl_slist_append(list, line.c_str());
        }
    }
    const std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers(list, &curl_slist_free_all);
    set(CURLOPT_HTTPHEADER, list);

    curl_multi_add_handle(multi.get(), curl.get());
    int running = 1;
    // Each round moves what is ready, then sleeps until the network stirs or 100 ms pass, so a set
    // flag is noticed soon even when the server is silent.
    while (running > 0 && !cancelled && curl_multi_perform(multi.get(), &running) == CURLM_OK) {
        if (running > 0) {
            curl_multi_poll(multi.get(), nullptr, 0, 100, nullptr);
        }
    }
    // Stands when the loop was left early: an unfinished transfer has no message to read.
    CURLcode result = CURLE_ABORTED_BY_CALLBACK;
    int left = 0;
    if (const CURLMsg* const message = curl_multi_info_read(multi.get(), &left)) {
        result = message->data.result;
    }
    curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &request.code);
    curl_multi_remove_handle(multi.get(), curl.get());

    // A transfer can succeed and still carry an error: status 404 gives ok false and the error
    // "HTTP 404", while text keeps the page that came with it.
    request.ok = result == CURLE_OK && request.code < 400;
    if (result != CURLE_OK) {
        request.error = *reason != '\0' ? reason : curl_easy_strerror(result);
    } else if (!request.ok) {
        request.error = Format("HTTP {}", request.code);
    }
}

} // namespace

// Cuts after "://", if there is one, and before the first of / ? #. "host:8080/x?q=1" has no
// scheme, so begin is 0 and the result "host:8080". Without an end mark substr runs to the end of
// the text.
std::string HttpRequest::HostOf(const std::string& url) {
    const std::size_t scheme = url.find("://");
    const std::size_t begin = scheme == std::string::npos ? 0 : scheme + 3;
    return url.substr(begin, url.find_first_of("/?#", begin) - begin);
}

// Turns "a b&c" into "a%20b%26c". libcurl allocates the result, so curl_free must release it; when
// it gives none, the text comes back empty.
std::string HttpRequest::Escape(const std::string& text) {
    const std::unique_ptr<char, decltype(&curl_free)> escaped(
        curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), &curl_free);
    return escaped ? escaped.get() : "";
}

void HttpRequest::OnSingletonInit() {
    curl_global_init(CURL_GLOBAL_DEFAULT); // before there is a second thread that needs it
}

// Sets the flags and doesn't wait. The threads share ownership of them, so they can still read
// them after this object is gone.
HttpRequest::~HttpRequest() {
    for (const Cancelled& one : running_) {
        *one = true;
    }
}

// The worker looks at the flag before Perform, and the main thread again before finished, so a
// request cancelled in between is dropped silently. transport and timeout are copied here: a later
// change affects only later requests, and the worker doesn't touch this object. A transport isn't
// told of the cancelling; its answer is just dropped.
HttpRequest::Cancelled HttpRequest::Start(WebRequest request, Callback<const WebRequest&> finished) {
    const auto cancelled = std::make_shared<std::atomic<bool>>(false);
    const auto shared = std::make_shared<WebRequest>(std::move(request));
    running_.push_back(cancelled);
    Loom::RunApart(
        [shared, cancelled, network = transport, seconds = timeout] {
            if (network) {
                *shared = network(*shared);
            } else if (!*cancelled) {
                Perform(*shared, seconds, *cancelled);
            }
        },
        {this, [this, shared, cancelled, finished] {
             // Cancelled ones too, or the list would grow with each replaced Get.
             std::erase(running_, cancelled);
             if (!*cancelled) {
                 finished(*shared);
             }
         }});
    return cancelled;
}

void HttpRequest::Get(const std::string& url, FinishCallBack callBack) {
    Get(url, {{"Content-Type", "application/json;charset=utf-8"}, {"Accept", "application/json"}}, std::move(callBack));
}

void HttpRequest::Get(const std::string& url, HttpHeaders headers, FinishCallBack callBack) {
    HttpRequest& self = Instance();
    // Makes an empty place for a new address. A filled one belongs to a request still under way,
    // which is cancelled before the place takes the new flag.
    Cancelled& place = self.dic_[url];
    if (place) {
        *place = true;
    }
    WebRequest request;
    request.url = url;
    request.headers = std::move(headers);
    place = self.Start(std::move(request), {&self, [&self, callBack](const WebRequest& answer) {
                                                // Before callBack, which may ask for the same
                                                // address again: erasing afterwards would lose the
                                                // new flag. A replaced request doesn't get here, so
                                                // it can't erase its successor's.
                                                self.dic_.erase(answer.url);
                                                if (!answer.ok) {
                                                    Log::w("EngineWebRequest IGet", "==IGet:" + answer.error);
                                                }
                                                callBack(answer.ok, answer);
                                            }});
}

void HttpRequest::Post(const std::string& url, std::string postData, FinishCallBack callBack) {
    Post(url, std::move(postData), std::nullopt, std::move(callBack));
}

void HttpRequest::Post(const std::string& url, std::string postData, std::optional<HttpHeaders> headers,
                       FinishCallBack callBack) {
    WebRequest request;
    request.url = url;
    // An empty list counts as given and sends no content type; only nullopt brings in JSON.
    request.headers = std::move(headers).value_or(HttpHeaders{{"Content-Type", "application/json"}});
    request.postData = std::move(postData);
    Send(std::move(request), std::move(callBack));
}

void HttpRequest::Send(WebRequest request, FinishCallBack callBack) {
    HttpRequest& self = Instance();
    self.Start(std::move(request), {&self, [callBack](const WebRequest& answer) {
                                        if (!answer.ok && answer.postData) {
                                            Log::w("EngineWebRequest IPost", answer.error);
                                        }
                                        callBack(answer.ok, answer);
                                    }});
}

void HttpRequest::GetReq(const std::string& url, Callback<const HttpRet&> callBack) {
    WebRequest request;
    request.url = url;
    SendDirect(std::move(request), std::move(callBack));
}

void HttpRequest::PostWR(const std::string& url, std::string byteArray, Callback<const HttpRet&> callBack) {
    WebRequest request;
    request.url = url;
    request.headers = {{"Content-Type", "application/json"}};
    request.postData = std::move(byteArray);
    SendDirect(std::move(request), std::move(callBack));
}

void HttpRequest::SendDirect(WebRequest request, Callback<const HttpRet&> callBack) {
    request.isDirect = true;
    const auto start = std::chrono::steady_clock::now();
    Instance().Start(
        std::move(request),
        {&Instance(), [=](const WebRequest& answer) {
             const std::chrono::duration<double, std::milli> total = std::chrono::steady_clock::now() - start;
             Log::i(Format("==[{}] GetWebRequest  total: {} ms", HostOf(answer.url), std::lround(total.count())));
             // A failure drops the text: status 500 becomes code -1 with msg "HTTP 500", even if
             // the server sent a page.
             callBack(answer.ok ? HttpRet{0, "", answer.text, answer.url} : HttpRet{-1, answer.error, "", answer.url});
         }});
}

// With an empty address onReadResult isn't called at all. After a failed request it is, with
// whatever text had come in, perhaps none.
void WWWRequest::IRequest(const std::string& url, Callback<const std::string&> onReadResult) {
    if (url.empty()) {
        Log::i("未配置获取信息的URL");
        return;
    }
    WebRequest request;
    request.url = url;
    HttpRequest::Send(std::move(request), {[onReadResult](bool ok, const WebRequest& answer) {
                          if (!ok) {
                              Log::w("Version update request warning : www " + answer.error);
                          }
                          onReadResult(answer.text);
                      }});
}

} // namespace cafe
