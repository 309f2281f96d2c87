/*
 * Tells the type system that a module ID is a SavedDefinition and implements IInventoryModuleID.
 */
#include "framework/inventory/items/InventoryModuleID.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(InventoryModuleID);

void InventoryModuleID::Describe(TypeBuilder<InventoryModuleID>& type) {
    type.Base<SavedDefinition>();
    type.Implements<IInventoryModuleID>();
}

} // namespace Qorv
