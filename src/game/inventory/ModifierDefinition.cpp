/*
 * Registers the modifier definition and lets its asset set the description and the number
 * formatter, next to the fields of the base.
 */
#include "game/inventory/ModifierDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ModifierDefinition);

void ModifierDefinition::Describe(TypeBuilder<ModifierDefinition>& type) {
    type.Base<BaseModifierDefinition>();
    type.Field("LocalizedDescription", &ModifierDefinition::LocalizedDescription_);
    type.Field("NumberFormatter", &ModifierDefinition::NumberFormatter_);
}

} // namespace Entities
