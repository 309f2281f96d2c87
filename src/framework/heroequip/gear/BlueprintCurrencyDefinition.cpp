/*
 * Adds the item type to the described fields of a whole-number currency; blueprints declare no
 * fields of their own.
 */
#include "framework/heroequip/gear/BlueprintCurrencyDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AInventoryCurrencyDefinition);
REGISTER_TYPE(BlueprintCurrencyDefinition);

void AInventoryCurrencyDefinition::Describe(TypeBuilder<AInventoryCurrencyDefinition>& type) {
    type.Base<CurrencyDefinitionInt>();
    type.Field("Type", &AInventoryCurrencyDefinition::Type_);
}

} // namespace Qorv
