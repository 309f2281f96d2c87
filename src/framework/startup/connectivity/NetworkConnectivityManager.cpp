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

Task<bool> NetworkConnectivityManager::CheckConnection() {
    const CancellationSource end;
    const Task<bool> attempt = TryAddresses(end.Token());
    const bool isInTime = co_await HappensWithin(ServiceTimeoutSeconds, [&] { return attempt.IsDone(); });
    end.Cancel();
    if (isInTime) co_return attempt.Result();

    Debug::LogError(Log::I(this) + "The network doesn't answer.");
    isConnected_ = false;
    co_return false;
}

// A silent address, such as one that a country blocks, holds up the next for its share of the time only, and may still
// answer meanwhile.
Task<bool> NetworkConnectivityManager::TryAddresses(CancellationToken cancellation) {
    std::vector<Task<bool>> requests;
    const auto hasAnswer = [&] {
        return std::ranges::any_of(requests, [](const auto& request) { return request.IsDone() && request.Result(); });
    };
    for (int pass = 0; pass < MAX_AUTOMATIC_CHECK_ATTEMPTS && !IsDestroyed(); ++pass) {
        for (const std::string& url : UrlsToCheckConnectionTo_) {
            requests.push_back(SendCheckConnectionRequest(url, cancellation));
            co_await HappensWithin(ServiceTimeoutSeconds / UrlsToCheckConnectionTo_.size(),
                                   [&] { return requests.back().IsDone() || hasAnswer(); });
            if (hasAnswer()) co_return true;
        }
        co_await Wait::RealSeconds(1).Unless(cancellation);
    }
    co_return false;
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
