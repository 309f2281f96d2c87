/*
 * Registers the modifier definition and describes its colour and sprite presets, which an asset
 * can set beside the fields of its base class.
 */
#include "framework/inventory/stats/BaseModifierDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/visuals/VisualPresets.h"

namespace Qorv {

REGISTER_TYPE(BaseModifierDefinition);

void BaseModifierDefinition::Describe(TypeBuilder<BaseModifierDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IModifierDefinition>();
    type.Field("Colors", &BaseModifierDefinition::Colors_);
    type.Field("Sprites", &BaseModifierDefinition::Sprites_);
}

} // namespace Qorv
