/*
 * Lets an asset be asked for an item's modifier as if it were the preset inside it.
 */
#include "framework/inventory/stats/ItemModifierSource.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(LevelUpItemIntModifierSOPreset);
REGISTER_TYPE(LevelUpItemFloatModifierSOPreset);

void ItemModifierSOPreset<>::Describe(TypeBuilder<ItemModifierSOPreset>& type) {
    type.Base<SavedDefinition>();
}

bool ItemModifierSOPreset<>::TryGetModifierForItem(const Ref<IItemInstance>& item, Ref<IModifier<>>& modifier) const {
    // Cleared first, so that without a preset the caller isn't left with an older modifier.
    modifier = nullptr;
    const Ref<IItemModifierPreset> preset = Preset();
    return preset && preset->TryGetModifierForItem(item, modifier);
}

} // namespace Qorv
