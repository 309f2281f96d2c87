#pragma once
// Has the analytics platform check its dependencies, once, at start-up. It registers whatever the outcome, if need be
// after start-up: whoever uses the platform waits for this service, and treats any status but Available as unusable.

#include "framework/core/platform/IAnalyticsPlatform.h"
#include "framework/core/services/AService.h"

namespace Qorv {

class FirebaseWebGLDefinition;

class FirebaseCoreManager : public ALoadableServiceManager<FirebaseCoreManager> {
public:
    static void Describe(TypeBuilder<FirebaseCoreManager>& type);

    // It is Other until the platform has answered.
    Qorv::DependencyStatus DependencyStatus() const { return dependencyStatus_.value_or(DependencyStatus::Other); }

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void PopulateDependencies(TypeSet& dependencies) const override;
    bool OnLoadedCalledManually() const override { return true; }
    virtual void OnLoadError(const std::exception_ptr& error);

private:
    Task<> CheckDependencies();

    Ref<FirebaseWebGLDefinition> WebGLDefinition_;

    std::optional<Qorv::DependencyStatus> dependencyStatus_;
};

} // namespace Qorv
