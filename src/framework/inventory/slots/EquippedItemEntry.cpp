#include "framework/inventory/slots/EquippedItemEntry.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/IInventoryManager.h"

namespace Qorv {

REGISTER_TYPE(EquippedItemEntry);

void EquippedItemEntry::Describe(TypeBuilder<EquippedItemEntry>& type) {
    type.Saved("SD", &EquippedItemEntry::slotDefinition_);
    type.Saved("IID", &EquippedItemEntry::itemID_);
}

void EquippedItemEntry::ItemID(int itemID) {
    if (std::exchange(itemID_, itemID) != itemID) cachedInstance_ = nullptr;
}

Ref<IItemInstance> EquippedItemEntry::FindInInventory() const {
    Ref<IItemInstance> item;
    if (const auto manager = AGame::Service<IInventoryManager>()) manager->TryGetItem(itemID_, item);
    return item;
}

} // namespace Qorv
