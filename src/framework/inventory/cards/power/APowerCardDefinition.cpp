/*
 * Describes the fields of a power card and ties the listeners of its unlock requirement to the
 * runtime of the definition.
 */
#include "framework/inventory/cards/power/APowerCardDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/data/logic/ARequirement.h"

namespace Qorv {

void APowerCardDefinition::Describe(TypeBuilder<APowerCardDefinition>& type) {
    type.Base<BaseItemDefinition>();
    type.Field("UnlockRequirement", &APowerCardDefinition::UnlockRequirement_).Saved("UnlockReq");
    type.Field("Type", &APowerCardDefinition::Type_).Saved();
}

void APowerCardDefinition::InitializeRuntime() {
    BaseItemDefinition::InitializeRuntime();
    // The requirement is optional, so both this step and its counterpart skip null.
    if (UnlockRequirement_) UnlockRequirement_->RegisterListeners();
}

// Undoes the start in reverse order: the listeners go before the base terminates.
void APowerCardDefinition::TerminateRuntime() {
    if (UnlockRequirement_) UnlockRequirement_->UnregisterListeners();
    BaseItemDefinition::TerminateRuntime();
}

bool APowerCardDefinition::IsCardUnlocked() const {
    return ConditionExtensions::TryEvaluate(UnlockRequirement_);
}

} // namespace Qorv
