/*
 * Registers the asset class of item types and describes its fields.
 */
#include "framework/inventory/rarities/BaseItemTypeDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/ItemTypeDefinitionsTranslator.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {

REGISTER_TYPE(BaseItemTypeDefinition);
REGISTER_TYPE(ItemTypeDefinitionsTranslator);

void BaseItemTypeDefinition::Describe(TypeBuilder<BaseItemTypeDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IItemTypeDefinition>();
    // Neither this field nor the next gets a saved name, unlike the offset and weights of the
    // rarity generators.
    type.Field("SortIndex", &BaseItemTypeDefinition::SortIndex_);
    type.Field("VisualPresetBundle", &BaseItemTypeDefinition::VisualPresetBundle_);
}

} // namespace Qorv
