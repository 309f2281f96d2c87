#pragma once
// The base of inventory modules that are plain components, not services. Such a module joins the manager when it
// starts, or as soon as there is one, and leaves it when it is destroyed.

#include "framework/inventory/items/IInventoryManager.h"

namespace Qorv {

class AInventoryModule : public Component, public virtual IInventoryModule {
public:
    static void Describe(TypeBuilder<AInventoryModule>& type);

protected:
    void OnStart() override;
    void OnDestroy() override;

    // Between these two, HandleModuleAvailable hears of every module that is registered already or registers later.
    void WaitForModules();
    void StopWaitingForModules();
    virtual void HandleModuleAvailable(const Ref<IInventoryModule>& module) {}

private:
    void Join(const Ref<IInventoryManager>& manager);
    void ReplayModules(const Ref<IInventoryManager>& manager);

    bool waitingForModules_ = false;
};

} // namespace Qorv
