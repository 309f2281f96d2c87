#include "framework/online/core/OrmunGameServicesManager.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/core/ZelErrorWindow.h"
#include "framework/startup/connectivity/NetworkConnectivityManager.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/dialogs/BaseErrorWindowController.h"

namespace Qorv {

REGISTER_TYPE(OrmunGameServicesManager);

void OrmunGameServicesManager::Describe(TypeBuilder<OrmunGameServicesManager>& type) {
    using Self = OrmunGameServicesManager;
    type.Base<ABaseLoadableServiceManager>();
    type.Field("DisableTelemetry", &Self::DisableTelemetry_);
    type.Field("ErrorWindowDefinition", &Self::ErrorWindowDefinition_);
    type.Field("DoNotContinueUntilInitialized", &Self::DoNotContinueUntilInitialized_);
}

void OrmunGameServicesManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<NetworkConnectivityManager, WindowManager, BackendClient>();
}

Task<> OrmunGameServicesManager::LoadRoutine(Action<float> progress) {
    ReportMissingConnection();
    return LoadingTask();
}

void OrmunGameServicesManager::ReportMissingConnection() {
    if (const auto connectivity = AGame::Service<NetworkConnectivityManager>();
        connectivity && !connectivity->IsConnected())
        Debug::LogError("[OrmunGameServicesManager] No internet connection.");
}

Task<> OrmunGameServicesManager::LoadingTask() {
    constexpr float SecondsBetweenTries = 5;
    co_await CheckInternetConnectivity();
    while (!IsDestroyed()) {
        if (co_await TryInitialize() || !DoNotContinueUntilInitialized_) break;
        co_await Wait::Seconds(SecondsBetweenTries);
    }
    if (!IsDestroyed()) initializeResultPromise_->Dispatch(initializeState_);
}

Task<> OrmunGameServicesManager::CheckInternetConnectivity() {
    constexpr float SecondsBetweenChecks = 3;
    constexpr const char* Advice = "No Internet Connection! Turn mobile data on or Wi-Fi and check again.";
    while (!IsDestroyed() && Device::Reachability() == NetworkReachability::NotReachable)
        co_await DisplayError(New<BaseErrorWindowContext>(Advice), SecondsBetweenChecks);
}

Task<bool> OrmunGameServicesManager::TryInitialize() {
    BackendOptions options{.environmentName = PRODUCTION_ENVIRONMENT_NAME};
    if (DisableTelemetry_) options.isTelemetryDisabled = true;

    std::exception_ptr error;
    try {
        co_await AGame::Service<BackendClient>()->Initialize(options);
    } catch (...) {
        error = std::current_exception();
    }
    initializeState_ = error ? State::FailedToInitialize : State::Initialized;
    if (error) co_await ReportFailure(error);
    co_return !error;
}

Task<> OrmunGameServicesManager::ReportFailure(std::exception_ptr error) {
    Debug::LogError("[OrmunGameServicesManager] failed. Read exception below.");
    Debug::LogException(error);
    const auto failure = ErrorAs<RequestFailedException>(error);
    const std::string message =
        failure ? Format("({0}) {1}", failure->ErrorCode(), failure->Message()) : MessageOf(error);
    return DisplayError(New<BaseErrorWindowContext>(message), 0);
}

Task<> OrmunGameServicesManager::DisplayError(Ref<BaseErrorWindowContext> error, float waitDuration) {
    Debug::LogError("[Zel] Zel error: " + error->ErrorMessage);
    const Task<> leastTime = AsTask(Wait::Seconds(waitDuration));
    if (ErrorWindowDefinition_)
        co_await OpenWindowAndWait(ErrorWindowDefinition_,
                                   New<ZelErrorWindowContext>(New<ZelError>(error->ErrorMessage)));
    else if (co_await OpenErrorWindowAndWait(error))
        co_return;
    co_await leastTime;
}

Ref<IPromise<OrmunGameServicesManager::State>> OrmunGameServicesManager::InitializeResultPromise() {
    if (initializeState_ != State::Uninitialized) initializeResultPromise_->Dispatch(initializeState_);
    return initializeResultPromise_;
}

} // namespace Qorv
