/*
 * Decides when a service component enters the game manager's table and how its object outlives
 * scene changes. Load applies the protection, awaits LoadRoutine and then calls OnLoaded, which
 * registers the service if RegInGlobalManager_ is set. Subclasses can take over that last call
 * through OnLoadedCalledManually.
 */
#include "framework/core/services/AService.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ABaseService);
REGISTER_TYPE(ABaseServiceManager);
REGISTER_TYPE(ABaseLoadableServiceManager);
REGISTER_ENUM(ABaseServiceManager::DestroyProtectionType, None, MoveUnderGlobalManager, DontDestroyOnLoad);

void ABaseService::Describe(TypeBuilder<ABaseService>& type) {
    type.Base<Component>();
    type.Implements<IService>();
}

// Reached when the component can't be cast to its key type; the table is left as it was.
void ABaseService::LogWrongKey(std::string_view action, const std::type_info& key) const {
    Debug::LogErrorFormat(this, "Service cannot be {0} as '{1}'", action, QualifiedTypeName(key));
}

void ABaseServiceManager::Describe(TypeBuilder<ABaseServiceManager>& type) {
    type.Base<ABaseService>();
    type.Field("RegInGlobalManager", &ABaseServiceManager::RegInGlobalManager_).Was("regInGlobalManager");
    type.Field("DestroyProtectionType", &ABaseServiceManager::DestroyProtectionType_)
        .Was("destroyProtectionType")
        .Was("onLoadAction")
        .Was("awakeAction");
}

void ABaseServiceManager::OnLoaded() {
    if (RegInGlobalManager_) RegisterService();
}

void ABaseServiceManager::ApplyDestroyProtectionType() {
    switch (DestroyProtectionType_) {
    case DestroyProtectionType::None: return;
    case DestroyProtectionType::MoveUnderGlobalManager:
        return GetTransform().SetParent(&AGame::Instance()->GetTransform());
    case DestroyProtectionType::DontDestroyOnLoad: return Scene::KeepAcrossLoads(GetObject());
    }
    // Each case returns, so only a value outside the enum gets here.
    throw ArgumentOutOfRangeException(Format("Unknown destroy protection {0}", DestroyProtectionType_));
}

void ABaseLoadableServiceManager::Describe(TypeBuilder<ABaseLoadableServiceManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<ILoadable, IDependencyOwner>();
}

Task<> ABaseLoadableServiceManager::Load(Action<float> progress) {
    ApplyDestroyProtectionType();
    co_await LoadRoutine(progress);
    // The object may be destroyed while the load waits. If LoadRoutine throws, co_await passes the
    // exception on and this line isn't reached, so OnLoaded isn't called for a failed load.
    if (!IsDestroyed() && !OnLoadedCalledManually()) OnLoaded();
}

TypeSet ABaseLoadableServiceManager::GetDependencies() const {
    TypeSet dependencies;
    PopulateDependencies(dependencies);
    return dependencies;
}

} // namespace Qorv
