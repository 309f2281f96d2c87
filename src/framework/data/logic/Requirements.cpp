/*
 * Registers requirement classes under the names by which data files pick them, and describes their
 * loaded fields. A compound requirement hears of changes by watching its children between
 * RegisterListeners and UnregisterListeners. The two adapters over conditions have to be asked
 * instead, and turn the yes or no into a progress of 1 or 0.
 */
#include "framework/data/logic/Requirements.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("CompoundRequirement", CompoundRequirement);
REGISTER_TYPE_AS("ConstantBooleanRequirement", ConstantBooleanRequirement);
REGISTER_TYPE_AS("CondAsRequirement", ConditionAsRequirement);
REGISTER_TYPE_AS("CondRequirement", CompoundConditionAsRequirement);

void CompoundRequirement::Describe(TypeBuilder<CompoundRequirement>& type) {
    type.Base<ACompoundRequirement>();
    type.Field("Requirements", &CompoundRequirement::Requirements_).Saved("Conds").Replace();
}

void CompoundRequirement::RegisterListeners() {
    for (const Ref<IRequirement>& child : Requirements_)
        Watch(child, Bind<&ARequirement::DispatchStateChanged>(this));
}

void CompoundRequirement::UnregisterListeners() {
    // Undoes RegisterListeners child by child, so the list must hold the same children at both
    // calls, or one stays watched.
    for (const Ref<IRequirement>& child : Requirements_)
        Unwatch(child, Bind<&ARequirement::DispatchStateChanged>(this));
}

void ConditionAsRequirement::Describe(TypeBuilder<ConditionAsRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("Condition", &ConditionAsRequirement::Condition_);
}

void ConditionAsRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    isRequirementMet = ConditionExtensions::TryEvaluate(Condition_);
    requirementProgress = isRequirementMet ? 1 : 0;
}

void CompoundConditionAsRequirement::Describe(TypeBuilder<CompoundConditionAsRequirement>& type) {
    type.Base<CompoundCondition>();
    type.Implements<IRequirement>();
}

void CompoundConditionAsRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    // Without arguments this picks CompoundCondition's Evaluate, which the header's using
    // declaration keeps visible, so the method doesn't call itself.
    isRequirementMet = Evaluate();
    requirementProgress = isRequirementMet ? 1 : 0;
}

} // namespace Qorv
