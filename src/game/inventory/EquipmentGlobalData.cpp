/*
 * Registers the equipment data and describes its two references. The header only declares their
 * types in advance, so the full definitions are included here.
 */
#include "game/inventory/EquipmentGlobalData.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"

namespace Entities {

REGISTER_TYPE(EquipmentGlobalData);

void EquipmentGlobalData::Describe(TypeBuilder<EquipmentGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("HeroEquipDefinition", &EquipmentGlobalData::HeroEquipDefinition_);
    type.Field("HeroSlotDefinition", &EquipmentGlobalData::HeroSlotDefinition_);
}

} // namespace Entities
