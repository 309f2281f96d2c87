/*
 * Works out an attribute's total anew on each request, from the base value and the share of each
 * equipped item that has the attribute. Both public overloads lead to TrySum.
 */
#include "framework/inventory/slots/InventoryEquipmentAttributesProvider.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InventoryEquipmentAttributesProvider);

bool InventoryEquipmentAttributesProvider::TryGetTotalAttributeValue(
    const Ref<IAttributeDefinitionOf<float>>& attribute, float& value) const {
    return TrySum(attribute, value);
}

bool InventoryEquipmentAttributesProvider::TryGetTotalAttributeValue(const Ref<IAttributeDefinitionOf<int>>& attribute,
                                                                     int& value) const {
    return TrySum(attribute, value);
}

template <class T>
bool InventoryEquipmentAttributesProvider::TrySum(const Ref<IAttributeDefinitionOf<T>>& attribute, T& total) const {
    // Set before the check, so a caller without a controller gets the base value along with false.
    total = attribute->BaseValue();
    if (!CheckActive()) return false;
    for (const EquipSlotItemPair<>& pair : EquipController()->GetAllEquipped()) {
        const auto item = pair.Item.As<IItemWithAttribute>();
        if (T share{}; item && item->TryGetAttributeValue(attribute, share)) total += share;
    }
    // A base of 5 and a share of -5 give false, with total at 0.
    return total != 0;
}

void InventoryEquipmentAttributesProvider::OnDestroy() {
    AEquipmentStatsProvider::OnDestroy();
    onAttributesChangedEvent_.RemoveAllListeners();
}

} // namespace Qorv
