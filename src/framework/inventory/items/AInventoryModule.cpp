/*
 * Ties a component module to the manager's lifetime as well as its own. Joining and waiting both
 * go through OnServiceWeak, so they work whether or not a manager exists yet. A waiting module
 * first gets the known modules replayed and then listens for new ones, with waitingForModules_
 * deciding whether either goes on.
 */
#include "framework/inventory/items/AInventoryModule.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AInventoryModule);

void AInventoryModule::Describe(TypeBuilder<AInventoryModule>& type) {
    type.Base<Component>();
    type.Implements<IInventoryModule>();
}

void AInventoryModule::OnStart() {
    AGame::OnServiceWeak<IInventoryManager>(Bind<&AInventoryModule::Join>(this));
}

void AInventoryModule::Join(const Ref<IInventoryManager>& manager) {
    manager->RegisterModule(this);
}

void AInventoryModule::OnDestroy() {
    if (const auto manager = AGame::Service<IInventoryManager>()) manager->UnregisterModule(this);
}

void AInventoryModule::WaitForModules() {
    if (std::exchange(waitingForModules_, true)) return;
    AGame::OnServiceWeak<IInventoryManager>(Bind<&AInventoryModule::ReplayModules>(this));
}

void AInventoryModule::ReplayModules(const Ref<IInventoryManager>& manager) {
    // The list may grow during the walk, since a handler may register further modules.
    const auto& modules = manager->Modules();
    // The handler gets its own Ref, since a reference into the vector would dangle if the list
    // grew and moved its elements.
    for (std::size_t index = 0; waitingForModules_ && index < modules.size(); ++index)
        HandleModuleAvailable(Ref(modules[index]));
    // Listening starts only after the walk. Otherwise a module registered by a handler would be
    // reported by the event and again by the loop.
    if (waitingForModules_)
        manager->ModuleRegisteredEvent().AddListener(Bind<&AInventoryModule::HandleModuleAvailable>(this));
}

void AInventoryModule::StopWaitingForModules() {
    if (!std::exchange(waitingForModules_, false)) return;
    if (const auto manager = AGame::Service<IInventoryManager>())
        manager->ModuleRegisteredEvent().RemoveListener(Bind<&AInventoryModule::HandleModuleAvailable>(this));
    else
        AGame::CancelOnServiceWeak<IInventoryManager>(Bind<&AInventoryModule::ReplayModules>(this));
}

} // namespace Qorv
