/*
 * Describes the shared manager to the reflection system: its service base, the interfaces it
 * answers to and its one field.
 */
#include "framework/inventory/slots/ASharedEquipManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASharedEquipManager);

void ASharedEquipManager::Describe(TypeBuilder<ASharedEquipManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<IInventoryModule, IEquipController, IGlobalEquipManager>();
    type.Field("ModuleID", &ASharedEquipManager::ModuleID_);
}

} // namespace Qorv
