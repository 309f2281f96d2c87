/*
 * Makes the definition classes known to reflection and binds the names used in assets to the
 * private fields behind them.
 */
#include "framework/inventory/items/BaseItemDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/items/ItemDefinitionsTranslator.h"
#include "framework/ui/visuals/VisualPresets.h"

namespace Qorv {

REGISTER_TYPE(BaseItemDefinition);
REGISTER_TYPE(ItemDefinitionsTranslator);

void BaseItemDefinition::Describe(TypeBuilder<BaseItemDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IItemDefinition>();
    // None of these fields is marked Saved, unlike an item's StackCount: they belong to the asset,
    // and an item's save only refers to its definition.
    type.Field("AnalyticsID", &BaseItemDefinition::AnalyticsID_);
    type.Field("ColorPreset", &BaseItemDefinition::ColorPreset_);
    type.Field("SpritePreset", &BaseItemDefinition::SpritePreset_);
    type.Field("NameLocalized", &BaseItemDefinition::NameLocalized_);
    type.Field("DescriptionLocalized", &BaseItemDefinition::DescriptionLocalized_);
}

} // namespace Qorv
