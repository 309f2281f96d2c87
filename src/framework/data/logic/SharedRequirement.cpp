/*
 * Lets many owners share one requirement that registers its listeners just once. A
 * SharedRequirement forwards its signal and evaluation to the requirement of the definition it
 * names, and turns registering and unregistering into AddOwner and RemoveOwner. The definition
 * counts these calls, so each RegisterListeners needs one matching UnregisterListeners.
 */
#include "framework/data/logic/SharedRequirement.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(SharedRequirementDefinition);
REGISTER_TYPE(SharedRequirementDefinitionsTranslator);
REGISTER_TYPE(SharedRequirement);

void SharedRequirementDefinition::Describe(TypeBuilder<SharedRequirementDefinition>& type) {
    type.Base<SavedDefinition>();
    type.Field("Requirement", &SharedRequirementDefinition::Requirement_).Saved();
}

void SharedRequirementDefinition::AddOwner() {
    // With two owners the count goes 0, 1, 2, and the step from 0 alone registers.
    if (ownerCount_++ == 0 && Requirement_) Requirement_->RegisterListeners();
}

void SharedRequirementDefinition::RemoveOwner() {
    // A leave that comes after PlayModeEnded finds 0 here. At -1 the next AddOwner would not see 0
    // and would skip registering.
    if (ownerCount_ == 0) return;
    if (--ownerCount_ == 0 && Requirement_) Requirement_->UnregisterListeners();
}

void SharedRequirementDefinition::PlayModeEnded() {
    // Owners that never took their leave must not keep the next boot's first owner from registering.
    ownerCount_ = 0;
}

void SharedRequirement::Describe(TypeBuilder<SharedRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("RequirementDefinition", &SharedRequirement::RequirementDefinition_).Saved("Def");
}

Ref<Signal<>> SharedRequirement::StateChangedSignal() {
    // Listeners attach to the target's own signal, so this class relays nothing.
    return Target() ? Target()->StateChangedSignal() : nullptr;
}

void SharedRequirement::RegisterListeners() {
    if (RequirementDefinition_) RequirementDefinition_->AddOwner();
}

void SharedRequirement::UnregisterListeners() {
    if (RequirementDefinition_) RequirementDefinition_->RemoveOwner();
}

void SharedRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    if (Target()) return Target()->Evaluate(isRequirementMet, requirementProgress);
    Debug::LogError("Requirement missing!");
    isRequirementMet = false;
    requirementProgress = 0;
}

Ref<IRequirement> SharedRequirement::Target() const {
    return RequirementDefinition_ ? RequirementDefinition_->Requirement() : nullptr;
}

} // namespace Qorv
