/*
 * Passes an item's entries with a value above 0 on to the row, at the moment of the call.
 */
#include "framework/inventory/stats/ItemSingleFloatModifierDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/stats/AItemFloatModifierDisplay.h"
#include "framework/inventory/stats/AModifiedValueDefinitions.h"
#include "framework/inventory/stats/InventoryLevelUtils.h"

namespace Qorv {

REGISTER_TYPE(ItemSingleFloatModifierDisplay);

void ItemSingleFloatModifierDisplay::Describe(TypeBuilder<ItemSingleFloatModifierDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("ModifierDisplay", &ItemSingleFloatModifierDisplay::ModifierDisplay_);
    type.Field("ModifiedValueDefinitions", &ItemSingleFloatModifierDisplay::ModifiedValueDefinitions_);
}

void ItemSingleFloatModifierDisplay::SetInstance(const Ref<IItemInstance>& item) {
    if (!ModifierDisplay_) return;
    // There is an entry for each float stat, and it is 0 where the item adds nothing. Without the
    // test, a speed of 0 that follows a power of 10% would replace it in the row.
    for (const auto& entry : InventoryLevelUtils::GetModifierValuesForItem(ModifiedValueDefinitions_, item))
        if (entry.CurrentFlatValue > 0 || entry.CurrentPercentageValue > 0) ModifierDisplay_->SetModifierPreset(entry);
}

} // namespace Qorv
