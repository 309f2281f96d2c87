/*
 * A stack has no unlock state of its own: it passes on the requirement of its definition, so all
 * stacks of one card share it.
 */
#include "framework/inventory/cards/power/PowerCardItemInstance.h"

#include "framework/data/logic/ARequirement.h"

namespace Qorv {

REGISTER_TYPE_AS("PowEqpCard", PowerCardItemInstance);

void PowerCardItemInstance::Describe(TypeBuilder<PowerCardItemInstance>& type) {
    type.Base<AItemStackInstance>();
    type.Implements<IPowerCardItemInstance>();
    type.Was("EquippedPowerCardItemInstance");
}

Ref<ICondition> PowerCardItemInstance::UnlockCondition() const {
    return Definition()->UnlockRequirement();
}

} // namespace Qorv
