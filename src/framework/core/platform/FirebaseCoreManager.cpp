#include "framework/core/platform/FirebaseCoreManager.h"

#include "engine/reflection/Describe.h"
#include "framework/core/platform/FirebaseWebGLDefinition.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

constexpr double SecondsUntilWarning = 5;

} // namespace

REGISTER_TYPE(FirebaseCoreManager);
REGISTER_ENUM(DependencyStatus, Available, Disabled, Invalid, Missing, Permission, UpdateRequired, Updating, Other);

void FirebaseCoreManager::Describe(TypeBuilder<FirebaseCoreManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("WebGLDefinition", &FirebaseCoreManager::WebGLDefinition_);
}

void FirebaseCoreManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<IAnalyticsPlatform>();
}

Task<> FirebaseCoreManager::LoadRoutine(Action<float>) {
    dependencyStatus_.reset();
    const RoutineHandle warning = StartRoutine(WarnOfLongWait());
    co_await CheckDependencies();
    warning.Stop();
    if (IsDestroyed()) co_return;

    if (DependencyStatus() != DependencyStatus::Available)
        Debug::LogErrorFormat("[FirebaseCore] Could not resolve all Firebase dependencies: {0}", DependencyStatus());
    OnLoaded();
}

Routine FirebaseCoreManager::WarnOfLongWait() {
    co_await Wait::RealSeconds(SecondsUntilWarning);
    Debug::LogWarning(Log::I(this) + "Start-up is waiting for the analytics platform to check its dependencies.");
}

Task<> FirebaseCoreManager::CheckDependencies() {
    try {
        dependencyStatus_ = co_await AGame::Service<IAnalyticsPlatform>()->CheckAndFixDependencies();
        co_await Wait::For(FramePoint::Update);
    } catch (const std::exception&) {
        dependencyStatus_ = DependencyStatus::Invalid;
        OnLoadError(std::current_exception());
    }
}

void FirebaseCoreManager::OnLoadError(const std::exception_ptr& error) {
    Debug::LogException(error, this);
}

} // namespace Qorv
