#include "data/logic/SharedRequirement.h"

#include "engine/reflection/Describe.h"
#include "utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(SharedRequirementDefinition);
REGISTER_TYPE(SharedRequirementDefinitionsTranslator);
REGISTER_TYPE(SharedRequirement);

void SharedRequirementDefinition::Describe(TypeBuilder<SharedRequirementDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("Requirement", &SharedRequirementDefinition::Requirement_).Saved();
}

void SharedRequirement::Describe(TypeBuilder<SharedRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("RequirementDefinition", &SharedRequirement::RequirementDefinition_).Saved("Def");
}

Ref<Signal<>> SharedRequirement::StateChangedSignal() {
    // Null when there is no target, so callers must check before they listen.
    return Target() ? Target()->StateChangedSignal() : nullptr;
}

void SharedRequirement::RegisterListeners() {
    // Owners that share a definition reach the same requirement object, so their registrations
    // meet there.
    if (Target()) Target()->RegisterListeners();
}

void SharedRequirement::UnregisterListeners() {
    if (Target()) Target()->UnregisterListeners();
}

void SharedRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    if (Target()) return Target()->Evaluate(isRequirementMet, requirementProgress);
    Debug::LogError("Requirement missing!");
    // Both results are written here too, so the caller never reads what they held before.
    isRequirementMet = false;
    requirementProgress = 0;
}

Ref<IRequirement> SharedRequirement::Target() const {
    return RequirementDefinition_ ? RequirementDefinition_->Requirement() : nullptr;
}

} // namespace Qorv
