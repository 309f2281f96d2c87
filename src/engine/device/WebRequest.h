#pragma once
// Requests over http and https, with certificates checked. A request runs on a thread of its own and never throws:
// its response says how it went. A task awaits Web::Send; a routine holds a WebCall and asks it once a frame.

#include "engine/async/Task.h"

#include <atomic>
#include <functional>
#include <future>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Engine {

// ProtocolError stands for every status from 400 on, DataProcessingError for a body that could not be taken in.
enum class WebResult { InProgress, Success, ConnectionError, ProtocolError, DataProcessingError };

struct FormPart {
    std::string name;
    std::string content;
    std::string fileName;    // Empty for a plain field.
    std::string contentType; // Empty for the default.
};

struct WebRequest {
    std::string url;
    std::string method = "GET";
    std::vector<std::pair<std::string, std::string>> headers;
    std::string body;
    std::vector<FormPart> form; // Sent as multipart form data, in place of the body.
    float timeoutSeconds = 30;
    std::size_t maxResponseSize = 32 << 20;
};

struct WebResponse {
    WebResult result = WebResult::InProgress;
    int status = 0;
    std::string body;
    std::string error;

    bool IsSuccess() const { return result == WebResult::Success; }
};

// A request under way. Destroying it gives the request up without waiting for it.
class WebCall {
public:
    explicit WebCall(WebRequest request);
    WebCall(const WebCall&) = delete;
    ~WebCall();

    bool IsDone();
    const WebResponse& Response() const { return response_; }

private:
    // A request that is answered inside the program.
    struct Served {
        Task<WebResponse> answer;
        int frame;
        double deadline;
    };

    void TakeServedAnswer();

    std::optional<Served> served_;
    std::shared_ptr<std::atomic<bool>> isGivenUp_ = std::make_shared<std::atomic<bool>>();
    std::future<WebResponse> transfer_;
    WebResponse response_;
};

namespace Web {

Task<WebResponse> Send(WebRequest request, CancellationToken cancellation = {});

// Requests to hosts with this ending go to the handler, without a name look-up or a socket. They end in the next frame
// at the earliest, and time out like any other. An empty handler ends the service.
using Handler = std::function<Task<WebResponse>(WebRequest)>;
void Serve(const std::string& hostSuffix, Handler handler);
bool IsServed(const std::string& url);

// From now on no request leaves the machine: what is neither served nor for the loopback is a ConnectionError.
void Confine();

// Unescaped and without the query; empty for a malformed address.
std::string PathOf(const std::string& url);

} // namespace Web
} // namespace Engine
