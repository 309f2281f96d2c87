/*
 * Adds two gates to the framework's inventory, one for the inventory and one for the hero's
 * equipment. Once loaded, the manager watches both requirements and announces their changes; on
 * destruction it stops watching. The questions about what is unlocked don't depend on that: they
 * evaluate the requirement anew on each call.
 */
#include "game/inventory/InventoryManager.h"

#include "engine/reflection/Describe.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/persistence/remote/RemoteDataManager.h"
#include "game/inventory/InventoryAnalyticsModule.h"
#include "game/inventory/InventoryConfig.h"

namespace Entities {

REGISTER_TYPE(InventoryManager);

void InventoryManager::Describe(TypeBuilder<InventoryManager>& type) {
    type.Base<AInventoryManager>();
    type.Requires<InventoryAnalyticsModule>();
    type.Field("Config", &InventoryManager::Config_).Required();
}

// The base class adds its own dependencies first; leaving out that call would lose them.
void InventoryManager::PopulateDependencies(TypeSet& dependencies) const {
    AInventoryManager::PopulateDependencies(dependencies);
    dependencies.Add<ModifierManager, RemoteDataManager>();
}

void InventoryManager::OnLoaded() {
    AInventoryManager::OnLoaded();
    Watch(Config_->UnlockRequirement(), Bind<&InventoryManager::AnnounceInventoryGate>(this));
    Watch(Config_->HeroEquipUnlockRequirement(), Bind<&InventoryManager::AnnounceHeroEquipGate>(this));
    // Set only after both watches, so that OnDestroy undoes exactly what was done here.
    isWatchingGates_ = true;
}

void InventoryManager::RegisterService() {
    // Registered under the interface and under its own class, so both have to be taken back in
    // UnregisterService.
    RegisterServiceAs<IInventoryManager>();
    RegisterServiceAs<InventoryManager>();
}

void InventoryManager::UnregisterService() {
    UnregisterServiceAs<IInventoryManager>();
    UnregisterServiceAs<InventoryManager>();
}

void InventoryManager::OnDestroy() {
    AInventoryManager::OnDestroy();
    // Requirements can be shared, and count who watches them. A manager that never loaded isn't among those.
    if (!isWatchingGates_) return;
    // The callbacks have to be the same as those given to Watch in OnLoaded.
    Unwatch(Config_->UnlockRequirement(), Bind<&InventoryManager::AnnounceInventoryGate>(this));
    Unwatch(Config_->HeroEquipUnlockRequirement(), Bind<&InventoryManager::AnnounceHeroEquipGate>(this));
}

bool InventoryManager::InventoryUnlocked() const {
    // Without a requirement the answer is true, and Evaluate isn't reached.
    return !Config_->UnlockRequirement() || Config_->UnlockRequirement()->Evaluate();
}

bool InventoryManager::HeroEquipUnlocked() const {
    return !HeroEquipUnlockRequirement() || HeroEquipUnlockRequirement()->Evaluate();
}

const Ref<IRequirement>& InventoryManager::HeroEquipUnlockRequirement() const {
    return Config_->HeroEquipUnlockRequirement();
}

} // namespace Entities
