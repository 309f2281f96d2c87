#pragma once
// The asset that stands for one group of slots. It lists nothing: it is the key by which their controller is found.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/slots/IEquipmentSlotDefinition.h"

namespace Qorv {

class BaseEquipmentSetDefinition : public SavedDefinition, public virtual IEquipmentSetDefinition {
public:
    static void Describe(TypeBuilder<BaseEquipmentSetDefinition>& type);
};

} // namespace Qorv
