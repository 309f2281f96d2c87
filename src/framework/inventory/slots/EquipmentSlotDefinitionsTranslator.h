#pragma once
// The list of all slots, through which saves find theirs.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/inventory/slots/BaseEquipmentSlotDefinition.h"

namespace Qorv {

class EquipmentSlotDefinitionsTranslator
    : public ADefinitionsTranslator<BaseEquipmentSlotDefinition, EquipmentSlotDefinitionsTranslator> {};

} // namespace Qorv
