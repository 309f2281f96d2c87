/*
 * Runs web requests without blocking the caller. WebCall's constructor refuses a request at once,
 * hands it to a registered handler or runs a Transfer on a thread of its own; IsDone is then
 * polled and collects the answer, which Web::Send does once a frame. Failed transfers and handlers
 * end as a result and a text in the response. Handlers, confinement and the list of given-up
 * transfers are shared without a lock, so calls belong on one thread.
 */
#include "engine/device/WebRequest.h"

#include "engine/async/Futures.h"
#include "engine/async/Time.h"
#include "engine/async/Wait.h"
#include "engine/base/Finally.h"
#include "engine/base/Logger.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"

#include <curl/curl.h>

#include <algorithm>
#include <cmath>
#include <map>

namespace Engine {

REGISTER_ENUM(WebResult, InProgress, Success, ConnectionError, ProtocolError, DataProcessingError);

namespace {

constexpr int FirstErrorStatus = 400;
constexpr long MaxRedirects = 10;
constexpr const char* TooLargeError = "The response is too large";

bool isConfined = false;
std::map<std::string, Web::Handler> handlersByHostSuffix;

// The transfer's own parser reads the address, so that both take it for the same host.
std::string PartOf(const std::string& url, CURLUPart part) {
    CURLU* parsed = curl_url();
    char* text = nullptr;
    const Finally release([&] {
        curl_free(text);
        curl_url_cleanup(parsed);
    });
    if (curl_url_set(parsed, CURLUPART_URL, url.c_str(), 0) != CURLUE_OK) return {};
    // The string is built before release frees the text. An address that can't be read gives an
    // empty part, which is no loopback host.
    return curl_url_get(parsed, part, &text, CURLU_URLDECODE) == CURLUE_OK ? text : "";
}

// An empty handler counts as none, so serving a suffix with one ends it. The host is lower-cased,
// so suffixes must be lower-case too. If several fit, the first in the map's order wins, not the
// longest.
const Web::Handler* HandlerOf(const std::string& url) {
    const std::string host = Strings::ToLower(PartOf(url, CURLUPART_HOST));
    for (const auto& [suffix, handler] : handlersByHostSuffix)
        if (handler && host.ends_with(suffix)) return &handler;
    return nullptr;
}

bool IsLoopback(const std::string& url) {
    const std::string host = PartOf(url, CURLUPART_HOST);
    return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

// Handler and request are taken by value, because the coroutine goes on after its caller has
// returned, perhaps after Serve has replaced the handler in the map.
Task<WebResponse> AskHandler(Web::Handler handler, WebRequest request) {
    const std::size_t maxSize = request.maxResponseSize;
    const WebResponse response = co_await handler(std::move(request));
    if (response.body.size() <= maxSize) co_return response;
    co_return {.result = WebResult::DataProcessingError, .status = response.status, .error = TooLargeError};
}

// Transfers that were given up and may still be winding down. Whatever is left is waited for when the program ends.
std::vector<std::future<WebResponse>>& GivenUpTransfers() {
    // Initialised before the list, so that what the library registers for the program's exit runs
    // after the list's destructor, which blocks until the remaining transfers have ended.
    [[maybe_unused]] static const CURLcode libraryOutlivesThem = curl_global_init(CURL_GLOBAL_DEFAULT);
    static std::vector<std::future<WebResponse>> transfers;
    return transfers;
}

// A line break would let a value that came from outside add headers of its own.
bool HasLineBreakInHead(const WebRequest& request) {
    std::string head = request.method;
    for (const auto& [name, value] : request.headers)
        head += name + value;
    for (const FormPart& part : request.form)
        head += part.contentType;
    return head.find_first_of("\r\n") != std::string::npos;
}

class Transfer {
public:
    Transfer(const WebRequest& request, const std::atomic<bool>& isGivenUp)
        : request_(request), isGivenUp_(isGivenUp) {}
    Transfer(const Transfer&) = delete;
    ~Transfer() {
        // The handle goes first, because it still refers to the form and the headers.
        curl_easy_cleanup(handle_);
        curl_mime_free(form_);
        curl_slist_free_all(headers_);
    }

    WebResponse Run() {
        SetConnection();
        SetHead();
        SetBody();
        Judge(curl_easy_perform(handle_));
        return std::move(response_);
    }

private:
    template <class Value> void Set(CURLoption option, Value value) { curl_easy_setopt(handle_, option, value); }

    void SetConnection() {
        Set(CURLOPT_URL, request_.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, MaxRedirects);
        // 2.5 seconds become 2500. libcurl takes 0 for no limit, as WebCall's constructor does for
        // handlers.
        Set(CURLOPT_TIMEOUT_MS, long(request_.timeoutSeconds * 1000));
        Set(CURLOPT_ACCEPT_ENCODING, "");
        // Without it libcurl may use signals for timeouts, which don't mix with several threads.
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_WRITEFUNCTION, &Receive);
        Set(CURLOPT_WRITEDATA, this);
        // Despite its name, this is what gets ShouldStop called; without it a transfer couldn't be
        // given up.
        Set(CURLOPT_NOPROGRESS, 0L);
        Set(CURLOPT_XFERINFOFUNCTION, &ShouldStop);
        Set(CURLOPT_XFERINFODATA, this);
    }

    void SetHead() {
        // As a custom method, HEAD would leave libcurl waiting for a body that doesn't come.
        if (request_.method == "HEAD") Set(CURLOPT_NOBODY, 1L);
        // A named method would stick to redirects, which must be free to turn a POST into a GET.
        else if (request_.method != "POST")
            Set(CURLOPT_CUSTOMREQUEST, request_.method.c_str());

        for (const auto& [name, value] : request_.headers)
            headers_ = curl_slist_append(headers_, (name + ": " + value).c_str());
        Set(CURLOPT_HTTPHEADER, headers_);
    }

    void SetBody() {
        if (!request_.form.empty()) return SetForm();
        if (request_.body.empty() && request_.method != "POST") return;
        // The size lets the body hold zero bytes. libcurl doesn't copy the body, so request_ must
        // stay alive until Run has ended.
        Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request_.body.size()));
        Set(CURLOPT_POSTFIELDS, request_.body.data());
    }

    void SetForm() {
        form_ = curl_mime_init(handle_);
        for (const FormPart& part : request_.form) {
            curl_mimepart* added = curl_mime_addpart(form_);
            curl_mime_name(added, part.name.c_str());
            curl_mime_data(added, part.content.data(), part.content.size());
            if (!part.fileName.empty()) curl_mime_filename(added, part.fileName.c_str());
            if (!part.contentType.empty()) curl_mime_type(added, part.contentType.c_str());
        }
        Set(CURLOPT_MIMEPOST, form_);
    }

    static std::size_t Receive(char* bytes, std::size_t, std::size_t count, void* transfer) {
        auto& self = *static_cast<Transfer*>(transfer);
        // With a limit of 10 and 8 bytes held, 2 more are taken, but 3 end the transfer with
        // CURLE_WRITE_ERROR, which Judge reports as too large.
        if (self.response_.body.size() + count > self.request_.maxResponseSize) return CURL_WRITEFUNC_ERROR;
        self.response_.body.append(bytes, count);
        return count;
    }

    static int ShouldStop(void* transfer, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
        // Anything but 0 makes libcurl abort. The flag is set in ~WebCall while this runs on the
        // worker thread, hence the atomic.
        return static_cast<Transfer*>(transfer)->isGivenUp_;
    }

    void Judge(CURLcode outcome) {
        long status = 0;
        // Stays 0 if no answer came. The status is kept for failures too.
        curl_easy_getinfo(handle_, CURLINFO_RESPONSE_CODE, &status);
        response_.status = int(status);

        if (outcome == CURLE_WRITE_ERROR) return Fail(WebResult::DataProcessingError, TooLargeError);
        if (outcome == CURLE_BAD_CONTENT_ENCODING) return Fail(WebResult::DataProcessingError, "The body is damaged");
        if (outcome != CURLE_OK) return Fail(WebResult::ConnectionError, curl_easy_strerror(outcome));
        if (status >= FirstErrorStatus) return Fail(WebResult::ProtocolError, "HTTP status " + std::to_string(status));
        response_.result = WebResult::Success;
    }

    void Fail(WebResult result, std::string error) {
        response_.result = result;
        response_.error = std::move(error);
    }

    const WebRequest& request_;
    const std::atomic<bool>& isGivenUp_;
    CURL* handle_ = curl_easy_init();
    curl_slist* headers_ = nullptr;
    curl_mime* form_ = nullptr;
    WebResponse response_;
};

} // namespace

WebCall::WebCall(WebRequest request) {
    // Comes first, since it also initialises libcurl before a worker thread needs it. Futures that
    // are ready can be destroyed without waiting.
    std::erase_if(GivenUpTransfers(), IsReady<WebResponse>);
    if (Device::Reachability() == NetworkReachability::NotReachable) {
        response_ = {.result = WebResult::ConnectionError, .error = "No network is reachable"};
    } else if (HasLineBreakInHead(request)) {
        response_ = {.result = WebResult::ConnectionError, .error = "A header holds a line break"};
    } else if (const Web::Handler* handler = HandlerOf(request.url)) {
        // Worked out before the request is moved away. Handlers are looked up before confinement,
        // so served hosts also work in a confined process.
        const double deadline = Time::UnscaledNow() + request.timeoutSeconds;
        const bool hasTimeout = request.timeoutSeconds > 0;
        served_ = {AskHandler(*handler, std::move(request)), Time::FrameCount(), hasTimeout ? deadline : INFINITY};
    } else if (isConfined && !IsLoopback(request.url)) {
        response_ = {.result = WebResult::ConnectionError, .error = "No request may leave this machine"};
        if (const std::string host = PartOf(request.url, CURLUPART_HOST); !host.empty())
            Logger::Warning("Kept a request on this machine that was for " + host);
    } else {
        // The lambda holds the request and its own copy of isGivenUp_, as the transfer may outlast
        // this object.
        transfer_ = std::async(std::launch::async, [request = std::move(request), isGivenUp = isGivenUp_] {
            return Transfer(request, *isGivenUp).Run();
        });
    }
}

// The destructor of a future from std::async waits for its thread; handing the future to the list
// keeps this one from blocking. A response that was already taken leaves no valid future behind.
WebCall::~WebCall() {
    *isGivenUp_ = true;
    if (transfer_.valid()) GivenUpTransfers().push_back(std::move(transfer_));
}

bool WebCall::IsDone() {
    if (IsReady(transfer_)) response_ = transfer_.get();
    // A handler's answer is taken in a later frame at the earliest, even if it is ready at once.
    if (served_ && Time::FrameCount() > served_->frame) TakeServedAnswer();
    return response_.result != WebResult::InProgress;
}

void WebCall::TakeServedAnswer() {
    // An answer that is done still counts after the deadline.
    if (!served_->answer.IsDone() && Time::UnscaledNow() < served_->deadline) return;
    // Emptying served_ makes sure that the answer is taken only once.
    const Task<WebResponse> answer = std::exchange(served_, std::nullopt)->answer;
    try {
        if (!answer.IsDone()) throw TimeoutException("Timeout was reached");
        response_ = answer.Result();
    } catch (const std::exception& error) {
        response_ = {.result = WebResult::ConnectionError, .error = error.what()};
    }
}

// Waits at least one frame, also for a request that was refused at once. If the coroutine is left
// at the wait, call is destroyed and gives up its transfer.
Task<WebResponse> Web::Send(WebRequest request, CancellationToken cancellation) {
    WebCall call(std::move(request));
    do {
        co_await Wait::NextFrame().Unless(cancellation);
    } while (!call.IsDone());
    co_return call.Response();
}

void Web::Serve(const std::string& hostSuffix, Handler handler) {
    handlersByHostSuffix[hostSuffix] = std::move(handler);
}

bool Web::IsServed(const std::string& url) {
    return HandlerOf(url) != nullptr;
}

void Web::Confine() {
    isConfined = true;
}

std::string Web::PathOf(const std::string& url) {
    return PartOf(url, CURLUPART_PATH);
}

} // namespace Engine
