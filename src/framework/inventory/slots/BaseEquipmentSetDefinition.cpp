/*
 * Registers the set asset with the reflection system, under its base and interface and without
 * fields of its own.
 */
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BaseEquipmentSetDefinition);

void BaseEquipmentSetDefinition::Describe(TypeBuilder<BaseEquipmentSetDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IEquipmentSetDefinition>();
}

} // namespace Qorv
