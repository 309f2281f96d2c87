/*
 * Registers the two definition types and decides availability: the authored condition and the
 * kind's own check must both hold, so either one can withhold a quest.
 */
#include "framework/liveops/quests/AQuestDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ICondition.h"

namespace Qorv {

REGISTER_TYPE(AQuestDefinition);
REGISTER_TYPE(InvalidatedQuestDefinition);

void AQuestDefinition::Describe(TypeBuilder<AQuestDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("Condition", &AQuestDefinition::Condition_);
}

bool AQuestDefinition::EvaluateAvailabilityCondition() const {
    return ConditionExtensions::TryEvaluate(Condition_) && EvaluateScriptAvailabilityCondition();
}

} // namespace Qorv
