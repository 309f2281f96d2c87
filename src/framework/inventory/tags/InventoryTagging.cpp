/*
 * Carries a removal from the inventory manager's event to the tags module that shares the items
 * module's ID, where the item's whole entry is dropped.
 */
#include "framework/inventory/tags/InventoryTagging.h"

namespace Qorv {

REGISTER_TYPE(ItemTagsCleanerOnItemRemoveInt);

void WarnOfMissingTagsModule(const Component& reporter, const IInventoryModule& itemsModule) {
    Debug::LogWarning(Format("[{0}] Inventory module with ID '{1}' does not support tagging", reporter.TypeName(),
                             itemsModule.ModuleID().AsObject()));
}

// Listening starts only when the manager is handed to Initialize.
void AItemTagsCleanerOnItemRemove::OnCreate() {
    AGame::OnServiceWeak<IInventoryManager>(Bind<&AItemTagsCleanerOnItemRemove::Initialize>(this));
}

void AItemTagsCleanerOnItemRemove::Initialize(const Ref<IInventoryManager>& manager) {
    manager->ItemRemovedEvent().AddListener(Bind<&AItemTagsCleanerOnItemRemove::HandleItemRemovedEvent>(this));
}

void AItemTagsCleanerOnItemRemove::HandleItemRemovedEvent(const Ref<IItemInstance>& item,
                                                          const Ref<IInventoryModule>& module) {
    RemovedItemTags(item, module);
}

void ItemTagsCleanerOnItemRemoveInt::RemovedItemTags(const Ref<IItemInstance>& item,
                                                     const Ref<IInventoryModule>& module) {
    // Dropping all tags takes just the item's ID, so the lookup names no tag type and one cleaner
    // serves them all.
    const auto tags = FindTagsModule(module->ModuleID());
    if (!tags) return WarnOfMissingTagsModule(*this, *module);
    // The result is ignored, since an item without tags is an ordinary case.
    tags->RemoveAllTagsFromItem(item->UniqueID(), DirtyFlag::OnEndOfFrame);
}

} // namespace Qorv
