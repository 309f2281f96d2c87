/*
 * Checks Web::Send against a small server on the loopback interface. A OneAnswerServer listens on
 * a free port and answers on a thread of its own, while Fetch runs engine frames on the test's
 * thread until the task is done. What the server read comes back through its future, so a test can
 * look at the request as it was sent.
 */
#include "engine/device/WebRequest.h"

#include "engine/app/Frame.h"
#include "engine/base/Finally.h"
#include "engine/device/Device.h"

#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <unistd.h>

#include <thread>

namespace Engine {
namespace {

using testing::HasSubstr;

// Answers one request on this machine, once it has read up to the given ending.
class OneAnswerServer {
public:
    // Port 0 lets the system choose a free port, which getsockname reads back for the url. The
    // socket listens before the thread starts, so a client may connect before accept is reached.
    explicit OneAnswerServer(std::string answer, std::string requestEnding = "\r\n\r\n") {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        EXPECT_EQ(bind(listener_, reinterpret_cast<sockaddr*>(&address), size), 0);
        listen(listener_, 1);
        getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/path";
        request = std::async(std::launch::async, &OneAnswerServer::Serve, this, answer, requestEnding);
    }

    // The shutdown wakes an accept that no client ever reached, or the wait would hang. The future
    // is no longer valid once a test has called get, and by then the thread is through with the
    // socket.
    ~OneAnswerServer() {
        shutdown(listener_, SHUT_RDWR);
        if (request.valid()) request.wait();
        close(listener_);
    }

    std::string url;
    std::future<std::string> request;

private:
    std::string Serve(const std::string& answer, const std::string& requestEnding) const {
        const int client = accept(listener_, nullptr, nullptr);
        std::string received;
        // Reading byte by byte stops right at the ending; a client that hangs up early ends the
        // loop too.
        for (char byte; !received.ends_with(requestEnding) && read(client, &byte, 1) == 1;)
            received += byte;
        // Without MSG_NOSIGNAL, a client that has already gone could end the whole test program
        // with SIGPIPE.
        send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
        close(client);
        return received;
    }

    int listener_ = socket(AF_INET, SOCK_STREAM, 0);
};

WebResponse Fetch(WebRequest request) {
    setenv("no_proxy", "127.0.0.1", true);
    Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
    const Finally shutDown(ShutDownEngine);
    // Declared after shutDown, the task is destroyed before the engine shuts down.
    const Task<WebResponse> task = Web::Send(std::move(request));
    while (!task.IsDone()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        RunFrame(0);
    }
    return task.Result();
}

TEST(WebRequest, TheResultTellsTheKindOfFailure) {
    // The limit is 10 bytes: "hello" fits, while the 19 bytes of the third answer do not and leave
    // no body. The fourth promises 9 bytes and sends 3, which are kept although the result is a
    // failure.
    const std::tuple<std::string, WebResult, std::string> cases[] = {
        {"HTTP/1.0 200 OK\r\n\r\nhello", WebResult::Success, "hello"},
        {"HTTP/1.0 404 Not Found\r\n\r\nwhy", WebResult::ProtocolError, "why"},
        {"HTTP/1.0 200 OK\r\n\r\nmore than ten bytes", WebResult::DataProcessingError, ""},
        {"HTTP/1.0 200 OK\r\nContent-Length: 9\r\n\r\ncut", WebResult::ConnectionError, "cut"},
        {"HTTP/1.0 302 Found\r\nLocation: file:///etc/passwd\r\n\r\n", WebResult::ConnectionError, ""},
    };
    for (const auto& [answer, result, body] : cases) {
        const OneAnswerServer server(answer);
        const WebResponse response = Fetch({.url = server.url, .maxResponseSize = 10});
        EXPECT_EQ(response.result, result) << answer;
        EXPECT_EQ(response.body, body);
        EXPECT_EQ(response.error.empty(), response.IsSuccess());
    }
    EXPECT_EQ(Fetch({.url = "file:///etc/passwd"}).result, WebResult::ConnectionError);
}

TEST(WebRequest, NamesAndHeadersCannotBreakOutOfTheirPlace) {
    // The ending is that of the closing multipart boundary, so the server reads the form as well
    // as the headers. It answers just once, so the request with the line break in its header must
    // fail before it takes up the connection.
    OneAnswerServer server("HTTP/1.0 204 No Content\r\n\r\n", "--\r\n");
    EXPECT_FALSE(Fetch({.url = server.url, .headers = {{"Key", "1\r\nOther: 2"}}}).IsSuccess());

    const WebResponse response = Fetch({.url = server.url,
                                        .method = "POST",
                                        .headers = {{"Key", "1"}},
                                        .form = {{"log", "lines", "a\"b.txt", "text/plain"}}});
    EXPECT_EQ(response.status, 204);
    EXPECT_THAT(server.request.get(),
                AllOf(testing::StartsWith("POST /path"), HasSubstr("Key: 1\r\n"),
                      HasSubstr("name=\"log\"; filename=\"a%22b.txt\"\r\nContent-Type: text/plain\r\n\r\nlines")));
}

} // namespace
} // namespace Engine
