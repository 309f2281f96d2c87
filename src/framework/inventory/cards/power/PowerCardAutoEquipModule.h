#pragma once
// Keeps the slots of the power cards filled. After every change of their inventory it takes out the cards that are used
// up, and puts cards with copies into free slots that are unlocked.
//
// It stands on the object of the items module that has its ID. If that isn't loaded when it starts, it stays idle.

#include "framework/inventory/items/AInventoryModule.h"

namespace Qorv {

class PowerCardItemInstance;
class PowerCardItemsModule;
class PowerCardSlotDefinition;

class PowerCardAutoEquipModule : public AInventoryModule {
public:
    static void Describe(TypeBuilder<PowerCardAutoEquipModule>& type);

    Ref<IInventoryModuleID> ModuleID() const override { return InventoryModuleID_; }

private:
    void OnStart() override;
    void Listen();
    void RefillSlots();
    void TakeOutEmptyCards();
    void PutIntoFirstOpenSlot(const Ref<PowerCardItemInstance>& card);

    Ref<InventoryModuleID> InventoryModuleID_;
    std::vector<Ref<PowerCardSlotDefinition>> PowerCardSlotDefinitions_; // In the order of filling.

    Ref<PowerCardItemsModule> powerCardItemsModule_;
};

} // namespace Qorv
