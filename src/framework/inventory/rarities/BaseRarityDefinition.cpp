/*
 * Registers the asset class of rarities and describes its fields.
 */
#include "framework/inventory/rarities/BaseRarityDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/RarityDefinitionsTranslator.h"
#include "framework/ui/visuals/VisualPresetBundle.h"

namespace Qorv {

REGISTER_TYPE(BaseRarityDefinition);
REGISTER_TYPE(RarityDefinitionsTranslator);

void BaseRarityDefinition::Describe(TypeBuilder<BaseRarityDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IRarityDefinition>();
    // Rarities compare by this number, so two with the same index rank as equal. An asset that
    // leaves it out has 0.
    type.Field("SortIndex", &BaseRarityDefinition::SortIndex_);
    type.Field("VisualPresetBundle", &BaseRarityDefinition::VisualPresetBundle_);
}

} // namespace Qorv
