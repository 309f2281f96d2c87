#include "framework/startup/connectivity/NetworkConnectivityManager.h"

#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "engine/reflection/Describe.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/logging/Log.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowManager.h"

#include <algorithm>

namespace Qorv {
namespace {

// With three silent addresses, all passes together take no longer than the ServiceTimeoutSeconds.
constexpr double SecondsBetweenAddresses = 0.2, SecondsBetweenPasses = 1;

} // namespace

REGISTER_TYPE(NetworkConnectivityManager);

void NetworkConnectivityManager::Describe(TypeBuilder<NetworkConnectivityManager>& type) {
    using Self = NetworkConnectivityManager;
    type.Base<ABaseLoadableServiceManager>();
    type.Field("RequireConnection", &Self::RequireConnection_);
    type.Field("UrlsToCheckConnectionTo", &Self::UrlsToCheckConnectionTo_);
    type.Field("ErrorWindowDefinition", &Self::ErrorWindowDefinition_);
}

void NetworkConnectivityManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<WindowManager>();
}

Task<> NetworkConnectivityManager::LoadRoutine(Action<float> progress) {
    isConnected_ = false;
    if (RequireConnection_)
        co_await RequireConnection();
    else
        co_await CheckConnection();
}

void NetworkConnectivityManager::OnAppPause(bool isPaused) {
    if (!isPaused) ReportConnectionProblem();
}

void NetworkConnectivityManager::ReportConnectionProblem() {
    if (RequireConnection_) RequireConnection().Forget();
}

Task<> NetworkConnectivityManager::RequireConnection() {
    while (!co_await CheckConnection() && !IsDestroyed()) {
        if (co_await OpenErrorWindow()) continue;
        // Without a window the player would wait for ever, and never learn why.
        isConnected_ = false;
        co_return;
    }
}

// A silent address, such as one that a country blocks, holds up the next for a moment only, and may still answer.
Task<bool> NetworkConnectivityManager::CheckConnection() {
    const CancellationSource end;
    std::vector<Task<bool>> requests;
    const auto hasAnswer = [&] {
        return std::ranges::any_of(requests, [](const auto& request) { return request.IsDone() && request.Result(); });
    };
    bool isReached = false;
    for (int pass = 0; pass < MAX_AUTOMATIC_CHECK_ATTEMPTS && !isReached && !IsDestroyed(); ++pass) {
        for (const std::string& url : UrlsToCheckConnectionTo_) {
            requests.push_back(SendCheckConnectionRequest(url, end.Token()));
            co_await HappensWithin(SecondsBetweenAddresses, [&] { return requests.back().IsDone() || hasAnswer(); });
            if (hasAnswer()) break;
        }
        isReached = co_await HappensWithin(SecondsBetweenPasses, hasAnswer);
    }
    const bool isSilent = !isReached && !IsDestroyed() && !std::ranges::all_of(requests, &Task<bool>::IsDone);
    end.Cancel();
    // Another address may have failed in the frame of the answer.
    if (isReached) isConnected_ = true;
    if (isSilent) {
        Debug::LogError(Log::I(this) + "The network doesn't answer.");
        isConnected_ = false;
    }
    co_return isReached;
}

Task<bool> NetworkConnectivityManager::SendCheckConnectionRequest(std::string url, CancellationToken cancellation) {
    if (IsDestroyed() || Device::Reachability() == NetworkReachability::NotReachable) co_return false;

    const WebResponse response = co_await Web::Send({.url = url, .method = "HEAD"}, cancellation);
    if (IsDestroyed()) co_return false;
    isConnected_ = response.result != WebResult::ConnectionError && response.result != WebResult::ProtocolError;
    if (!isConnected_)
        Debug::LogErrorFormat("{0}Connection error occurred ({1}). {2}", Log::I(this), response.result, response.error);
    co_return isConnected_;
}

Task<bool> NetworkConnectivityManager::OpenErrorWindow() {
    // Each resume looks for the connection anew, and the player must not have to close a window for each.
    if (!errorWindow_ || errorWindow_->IsDone()) errorWindow_ = OpenWindowAndWait(ErrorWindowDefinition_);
    return *errorWindow_;
}

} // namespace Qorv
