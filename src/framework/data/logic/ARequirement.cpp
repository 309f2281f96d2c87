/*
 * Reduces the full evaluation of a requirement to a plain verdict, and derives the progress of a
 * yes-or-no requirement from its verdict.
 */
#include "framework/data/logic/ARequirement.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ARequirement);
REGISTER_TYPE(ABoolRequirement);

void ARequirement::Describe(TypeBuilder<ARequirement>& type) {
    type.Implements<IRequirement, ICondition>();
}

// Runs the subclass's full evaluation and drops the progress, so both forms agree on the verdict.
bool ARequirement::Evaluate() const {
    bool isMet = false;
    float progress = 0;
    Evaluate(isMet, progress);
    return isMet;
}

void ABoolRequirement::Describe(TypeBuilder<ABoolRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("ActivationRule", &ABoolRequirement::ActivationRule_).Saved("_ActivationRule");
}

void ABoolRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    isRequirementMet = Satisfies(ActivationRule_, GetValue());
    requirementProgress = isRequirementMet ? 1 : 0;
}

} // namespace Qorv
