/*
 * Answers each question by asking the item for the interface that carries the answer, and falls
 * back to none, 0 or a text when the item lacks it. The two log functions check in stages, so that
 * the text names the first thing that is missing.
 */
#include "framework/inventory/rarities/InventoryUtils.h"

#include "framework/inventory/growth/IItemWithLevel.h"

namespace Qorv::InventoryUtils {

std::string GetItemID(const Ref<IItemInstance>& item) {
    if (!item) return "null item";
    const auto definition = item->BaseDefinition();
    return definition ? definition->UniqueID() : "item with null definition";
}

std::string GetItemTypeID(const Ref<IItemInstance>& item) {
    // Both of these cases take their text from GetItemID, which tells a missing item from a
    // missing definition.
    if (!item || !item->BaseDefinition()) return GetItemID(item);
    const auto typed = item.As<IItemWithType>();
    // An item that has the interface but no type ends up as "null item type" through the other
    // overload.
    return typed ? GetItemTypeID(typed->Type()) : "item does not have Type";
}

std::string GetItemTypeID(const Ref<IItemTypeDefinition>& type) {
    return type ? type->UniqueID() : "null item type";
}

Ref<IItemTypeDefinition> GetType(const Ref<IItemInstance>& item) {
    const auto typed = item.As<IItemWithType>();
    return typed ? typed->Type() : nullptr;
}

Ref<IRarityDefinition> GetRarity(const Ref<IItemInstance>& item) {
    const auto withRarity = item.As<IItemWithRarity>();
    return withRarity ? withRarity->Rarity() : nullptr;
}

int GetLevel(const Ref<IItemInstance>& item) {
    const auto withLevel = item.As<IItemWithLevel>();
    return withLevel ? withLevel->Level() : 0;
}

} // namespace Qorv::InventoryUtils
