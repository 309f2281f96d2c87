/*
 * Registers the older requirement types and describes their fields, and decides when a bool
 * requirement is met.
 */
#include "framework/data/logic/LegacyRequirements.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ALegacyRequirement);
REGISTER_TYPE(ALegacyBoolRequirement);
REGISTER_TYPE(ALegacyIntRequirement);
REGISTER_TYPE(ALegacyDoubleRequirement);

void ALegacyRequirement::Describe(TypeBuilder<ALegacyRequirement>& type) {
    type.Field("unlocked", &ALegacyRequirement::unlocked_);
}

void ALegacyBoolRequirement::Describe(TypeBuilder<ALegacyBoolRequirement>& type) {
    type.Base<ALegacyRequirement>();
    type.Field("ActivationRule", &ALegacyBoolRequirement::ActivationRule_).Saved();
}

bool ALegacyBoolRequirement::IsMet() const {
    // An authored number may name no rule, so it is checked before the source is read.
    if (!IsDefined(ActivationRule_)) throw ArgumentOutOfRangeException();
    return Satisfies(ActivationRule_, SourceValue());
}

} // namespace Qorv
