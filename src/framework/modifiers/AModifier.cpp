/*
 * Sets up the part of a modifier that has no value type: registers it with reflection and gives an
 * instance its ID, constraint and provider.
 */
#include "framework/modifiers/AModifier.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AModifier<>);

void AModifier<>::Describe(TypeBuilder<AModifier>& type) {
    type.Implements<IModifier<>>();
    type.Field("Constraint", &AModifier::Constraint_);
}

void AModifier<>::Initialize(std::string id, const Ref<AModifierApplyConstraint>& constraint,
                             const Ref<IModifierProvider>& provider) {
    id_ = std::move(id);
    provider_ = provider;
    // A null constraint leaves the one that a clone brought along from its source; copying with
    // only a new provider relies on this.
    if (constraint) Constraint_ = constraint;
}

} // namespace Qorv
