/*
 * Runs the platform's check as a task of its own, while LoadRoutine watches it for a limited time.
 * Running out of time ends only the watching. The check calls OnLoaded itself when it finishes,
 * after a failure too.
 */
#include "framework/core/platform/FirebaseCoreManager.h"

#include "engine/reflection/Describe.h"
#include "framework/core/platform/FirebaseWebGLDefinition.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(FirebaseCoreManager);
REGISTER_ENUM(DependencyStatus, Available, Disabled, Invalid, Missing, Permission, UpdateRequired, Updating, Other);

void FirebaseCoreManager::Describe(TypeBuilder<FirebaseCoreManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("WebGLDefinition", &FirebaseCoreManager::WebGLDefinition_);
}

// CheckDependencies uses this service without a null check, so it has to be there first.
void FirebaseCoreManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<IAnalyticsPlatform>();
}

Task<> FirebaseCoreManager::LoadRoutine(Action<float>) {
    const Task<> check = CheckDependencies();
    // Destruction also ends the wait, and without the warning.
    if (!co_await HappensWithin(ServiceTimeoutSeconds, [&] { return check.IsDone() || IsDestroyed(); }))
        Debug::LogWarning(Log::I(this) + "The analytics platform doesn't answer. The game starts without it.");
}

Task<> FirebaseCoreManager::CheckDependencies() {
    dependencyStatus_.reset();
    try {
        dependencyStatus_ = co_await AGame::Service<IAnalyticsPlatform>()->CheckAndFixDependencies();
        co_await Wait::For(FramePoint::Update);
    } catch (const std::exception&) {
        // An exception counts as an answer: the status turns from Other to Invalid, and loading
        // completes.
        dependencyStatus_ = DependencyStatus::Invalid;
        OnLoadError(std::current_exception());
    }
    // The manager may have been destroyed during the waits above, and must not register then.
    if (IsDestroyed()) co_return;
    if (DependencyStatus() != DependencyStatus::Available)
        Debug::LogErrorFormat("[FirebaseCore] Could not resolve all Firebase dependencies: {0}", DependencyStatus());
    OnLoaded();
}

void FirebaseCoreManager::OnLoadError(const std::exception_ptr& error) {
    Debug::LogException(error, this);
}

} // namespace Qorv
