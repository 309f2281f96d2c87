/*
 * Answers web requests for the served hosts and keeps the device's reachability in step with the
 * network service's mode. Each request first waits until it is due, may fail there as a lost
 * connection, and is then answered by its method. GET reads from the web folder and draws SVG
 * files as PNG, while POST writes a summary to the journal.
 */
#include "standins/network/NetworkStandIn.h"

#include "engine/assets/AssetSources.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/graphics/SvgPicture.h"
#include "engine/reflection/Describe.h"
#include "standins/Journal.h"

namespace StandIns {

REGISTER_TYPE(NetworkStandIn);

namespace {

namespace fs = std::filesystem;

constexpr const char* ServedHosts = ".test";
constexpr const char* WebFolder = "stand-ins/web/";
constexpr int NotFound = 404;
constexpr int MethodNotAllowed = 405;

const AssetReader servedDocuments{WebFolder, ".json", &AssetReader::ReadNothing};

WebResponse Success(std::string body = {}) {
    return {.result = WebResult::Success, .status = 200, .body = std::move(body)};
}

WebResponse Refusal(int status) {
    return {.result = WebResult::ProtocolError, .status = status, .error = Format("HTTP status {0}", status)};
}

// A drawing also answers to the name of the PNG file as which it is served.
std::optional<fs::path> FindFile(const std::string& url) {
    // Dropping the root and folding the dots keeps a request inside the web folder: "/a/../b.png"
    // becomes "b.png", while "/../b.png" keeps its leading ".." or loses it with the root, and the
    // former is refused below.
    const fs::path path = fs::path(Web::PathOf(url)).relative_path().lexically_normal();
    if (path.empty() || *path.begin() == "..") return std::nullopt;

    fs::path file = Folders::Assets() / WebFolder / path;
    std::error_code ignored;
    // A real PNG goes before a drawing of the same name. File system errors count as a file that
    // isn't there.
    if (file.extension() == ".png" && !fs::exists(file, ignored)) file.replace_extension(".svg");
    return fs::is_regular_file(file, ignored) ? std::optional(file) : std::nullopt;
}

WebResponse Get(const std::string& url) {
    const std::optional<fs::path> file = FindFile(url);
    if (!file) return Refusal(NotFound);
    if (file->extension() != ".svg") return Success(Files::ReadBytes(*file));
    // The drawing's own size gives the pixels, with fractions cut off. A request for the .svg name
    // gets a PNG too.
    const SvgPicture picture = SvgPicture::Parse(Files::ReadText(*file));
    return Success(picture.Rasterise(int(picture.size.x), int(picture.size.y)).value().ToPng());
}

// The address, the headers, the body and attached files may hold secrets, so only a form's plain fields are kept.
WebResponse Post(const WebRequest& request) {
    JsonValue fields = JsonValue::Object();
    JsonValue fileSizes = JsonValue::Object();
    for (const FormPart& part : request.form) {
        if (part.fileName.empty())
            fields.Set(part.name, part.content);
        else
            fileSizes.Set(part.fileName, part.content.size());
    }
    Record("network", "POST",
           JsonValue::Object({{"fields", fields}, {"fileSizes", fileSizes}, {"bodySize", request.body.size()}}));
    return Success();
}

} // namespace

void NetworkStandIn::Describe(TypeBuilder<NetworkStandIn>& type) {
    type.Base<Component>();
}

void NetworkStandIn::OnCreate() {
    // The handler holds a reference to this component, so it has to be taken back in OnDestroy.
    Web::Serve(ServedHosts, [self = Ref(this)](WebRequest request) { return self->Respond(std::move(request)); });
    OnModeSet().AddListener(Bind<&NetworkStandIn::FollowMode>(this));
    // The mode may have been set before this listener was added, so it is applied once by hand.
    FollowMode(Service::Network);
}

void NetworkStandIn::OnDestroy() {
    Web::Serve(ServedHosts, nullptr);
}

void NetworkStandIn::FollowMode(Service service) {
    if (service != Service::Network) return;
    // Only "fail" takes the device offline. Other modes leave it reachable and act on the single
    // requests.
    const bool isDown = ModeOf(service).kind == Mode::Kind::Fail;
    Device::OverrideReachability(isDown ? NetworkReachability::NotReachable
                                        : NetworkReachability::ReachableViaLocalAreaNetwork);
}

// The request is taken by value because the coroutine may be suspended while it waits, and a
// reference could outlive its target.
Task<WebResponse> NetworkStandIn::Respond(WebRequest request) {
    if (co_await WhenDue(*this, Service::Network) == Outcome::Failure)
        co_return {.result = WebResult::ConnectionError, .error = "Couldn't connect to server"};
    // HEAD succeeds without looking for a file, so it says nothing about whether a GET would find
    // one.
    if (request.method == "HEAD") co_return Success();
    if (request.method == "GET") co_return Get(request.url);
    if (request.method == "POST") co_return Post(request);
    co_return Refusal(MethodNotAllowed);
}

} // namespace StandIns
