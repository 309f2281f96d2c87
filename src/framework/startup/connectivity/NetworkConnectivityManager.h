#pragma once
// Finds out whether the internet can be reached, by asking a few addresses for their head. Where a connection is
// required, it holds start-up behind an error window until there is one, and looks again whenever the game is resumed.

#include "framework/core/services/AService.h"

#include <optional>

namespace Qorv {

class WindowDefinition;

class NetworkConnectivityManager : public ALoadableServiceManager<NetworkConnectivityManager> {
public:
    static constexpr int MAX_AUTOMATIC_CHECK_ATTEMPTS = 3;

    static void Describe(TypeBuilder<NetworkConnectivityManager>& type);

    // Whether an address answered when they were last asked.
    bool IsConnected() const { return isConnected_; }

    // Where a connection is required, checks it again, and shows the error window for as long as it is missing.
    void ReportConnectionProblem();
    // Tries all addresses in turn, in several passes, until one answers.
    Task<bool> CheckConnection();
    Task<bool> SendCheckConnectionRequest(std::string url, CancellationToken cancellation = {});

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnAppPause(bool isPaused) override;

private:
    Task<> RequireConnection();
    // Waits for the window to close, which all who miss the connection share. False if it can't be shown.
    Task<bool> OpenErrorWindow();

    bool RequireConnection_ = true;
    std::vector<std::string> UrlsToCheckConnectionTo_{"https://search.test", "https://dashboard.test",
                                                      "https://two-gates.test/app-ads.txt"};
    Ref<WindowDefinition> ErrorWindowDefinition_;

    bool isConnected_ = false;
    std::optional<Task<bool>> errorWindow_;
};

} // namespace Qorv
