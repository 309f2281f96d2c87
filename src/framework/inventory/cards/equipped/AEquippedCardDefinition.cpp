/*
 * Describes the item type as a saved field, in addition to the fields of the base definition.
 */
#include "framework/inventory/cards/equipped/AEquippedCardDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void AEquippedCardDefinition::Describe(TypeBuilder<AEquippedCardDefinition>& type) {
    type.Base<ACardDefinition>();
    type.Field("Type", &AEquippedCardDefinition::Type_).Saved();
}

} // namespace Qorv
