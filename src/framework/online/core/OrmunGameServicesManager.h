#pragma once
// Starts the back-end's client during start-up, once the device has a network. Everything that is online waits for this
// service. A failure is shown in a window and, where so configured, tried again until it is gone.

#include "framework/core/services/AService.h"

namespace Qorv {

class BaseErrorWindowContext;
class WindowDefinition;

class OrmunGameServicesManager : public ALoadableServiceManager<OrmunGameServicesManager> {
public:
    enum class State { Uninitialized, Initialized, FailedToInitialize };

    static constexpr const char* PRODUCTION_ENVIRONMENT_NAME = "production";

    static void Describe(TypeBuilder<OrmunGameServicesManager>& type);

    // Logs an error if the last check of the connection has failed.
    static void ReportMissingConnection();

    State InitializeState() const { return initializeState_; }
    // It resolves only once. Asking between a failure and its retry therefore settles it as failed.
    Ref<IPromise<State>> InitializeResultPromise();

    // Ends when the window has closed. The seconds keep a loop of errors from spinning.
    Task<> DisplayError(Ref<BaseErrorWindowContext> error, float waitDuration);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    Task<> LoadingTask();

private:
    Task<> CheckInternetConnectivity();
    Task<bool> TryInitialize();
    Task<> ReportFailure(std::exception_ptr error);

    bool DisableTelemetry_ = false;
    Ref<WindowDefinition> ErrorWindowDefinition_;
    bool DoNotContinueUntilInitialized_ = false;

    State initializeState_ = State::Uninitialized;
    Ref<Promise<State>> initializeResultPromise_ = New<Promise<State>>();
};

} // namespace Qorv
