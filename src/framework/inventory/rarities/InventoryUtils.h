#pragma once
// Questions that any item can be asked, also one that is none or lacks what is asked for.

#include "framework/inventory/rarities/IItemWithType.h"
#include "framework/inventory/rarities/IRarityDefinition.h"

namespace Qorv::InventoryUtils {

// These are for logs: where there is no ID, they say what is missing.
std::string GetItemID(const Ref<IItemInstance>& item);
std::string GetItemTypeID(const Ref<IItemInstance>& item);
std::string GetItemTypeID(const Ref<IItemTypeDefinition>& type);

// None for an item without a type.
Ref<IItemTypeDefinition> GetType(const Ref<IItemInstance>& item);
// None for an item without a rarity.
Ref<IRarityDefinition> GetRarity(const Ref<IItemInstance>& item);
// 0 for an item without a level.
int GetLevel(const Ref<IItemInstance>& item);

} // namespace Qorv::InventoryUtils
