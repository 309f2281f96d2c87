/*
 * Hands an item's percentage entries to a fixed list of rows, in the order of the stats. Each call
 * of SetInstance() goes through all rows again, so what an earlier item left in them is replaced
 * or hidden.
 */
#include "framework/inventory/stats/ItemFloatModifiersDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/stats/AModifiedValueDefinitions.h"
#include "framework/inventory/stats/InventoryLevelUtils.h"
#include "framework/inventory/stats/ItemFloatModifierDisplay.h"

namespace Qorv {

REGISTER_TYPE(ItemFloatModifiersDisplay);

void ItemFloatModifiersDisplay::Describe(TypeBuilder<ItemFloatModifiersDisplay>& type) {
    type.Base<AItemInstanceDisplay<>>();
    type.Field("ModifierDisplays", &ItemFloatModifiersDisplay::ModifierDisplays_);
    type.Field("ModifiedValueDefinitions", &ItemFloatModifiersDisplay::ModifiedValueDefinitions_);
}

void ItemFloatModifiersDisplay::SetInstance(const Ref<IItemInstance>& item) {
    auto entries = InventoryLevelUtils::GetModifierValuesForItem(ModifiedValueDefinitions_, item);
    std::erase_if(entries, std::not_fn(&ModifierValueEntry::HasPercentage));

    auto entry = entries.begin();
    for (const Ref<ItemFloatModifierDisplay>& row : ModifierDisplays_) {
        // A missing row uses up no entry: with a row, a null and another row, the first two
        // entries go to the two rows. Entries beyond the last row are dropped.
        if (!row) continue;
        if (entry != entries.end())
            row->SetModifierPreset(*entry++);
        else
            row->SetValues(nullptr, 0, 0);
    }
}

} // namespace Qorv
