/*
 * Describes the group's one field, so that its types can be given as data.
 */
#include "framework/inventory/rarities/ItemTypeGroupDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void ItemTypeGroupDefinition::Describe(TypeBuilder<ItemTypeGroupDefinition>& type) {
    type.Field("Types", &ItemTypeGroupDefinition::Types_);
}

} // namespace Qorv
