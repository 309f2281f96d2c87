/*
 * Evaluates the slot's shared requirement anew at each call, so the answer can change while the
 * game runs.
 */
#include "framework/inventory/cards/power/PowerCardSlotDefinition.h"

#include "framework/data/logic/SharedRequirement.h"

namespace Qorv {

REGISTER_TYPE(PowerCardSlotDefinition);

void PowerCardSlotDefinition::Describe(TypeBuilder<PowerCardSlotDefinition>& type) {
    type.Base<ACardSlotDefinition>();
    type.Field("UnlockRequirement", &PowerCardSlotDefinition::UnlockRequirement_);
}

bool PowerCardSlotDefinition::IsUnlocked() const {
    // Without a requirement the slot counts as unlocked.
    return ConditionExtensions::TryEvaluate(UnlockRequirement_);
}

} // namespace Qorv
