#include "framework/inventory/slots/EquippedItemEntry.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IInventoryItemsModule.h"

namespace Qorv {

REGISTER_TYPE(EquippedItemEntry);

void EquippedItemEntry::Describe(TypeBuilder<EquippedItemEntry>& type) {
    type.Saved("SD", &EquippedItemEntry::slotDefinition_);
    type.Saved("IID", &EquippedItemEntry::itemID_);
}

void EquippedItemEntry::ItemID(int itemID) {
    if (std::exchange(itemID_, itemID) != itemID) cachedInstance_ = nullptr;
}

// Items that the cloud has brought together from two devices can share an ID, if they are in different modules.
Ref<IItemInstance> EquippedItemEntry::FindInInventory(bool (*isWanted)(const Ref<IItemInstance>&)) const {
    const auto manager = AGame::Service<IInventoryManager>();
    if (!manager) return nullptr;
    for (const auto& module : manager->GetModules<IInventoryItemsModule>())
        if (Ref<IItemInstance> item; module->TryGetBaseItem(itemID_, item) && isWanted(item)) return item;
    return nullptr;
}

} // namespace Qorv
