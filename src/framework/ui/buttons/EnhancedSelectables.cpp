/*
 * Passes each state change of a button or toggle on to a replaceable transition. The control first
 * runs its engine transition, then hands the same state and instant flag to the companion
 * component on its object, which forwards them to its custom transition.
 */
#include "framework/ui/buttons/EnhancedSelectables.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASelectableTransition);
REGISTER_TYPE(EnhancedSelectableAdditionalData);
REGISTER_TYPE(EnhancedButton);
REGISTER_TYPE(EnhancedToggle);

void EnhancedSelectableAdditionalData::Describe(TypeBuilder<EnhancedSelectableAdditionalData>& type) {
    type.Base<Component>();
    type.Field("CustomTransition", &EnhancedSelectableAdditionalData::CustomTransition_);
}

// Looks the companion up on every call and adds it when missing, so callers get a valid reference
// even for a control that was authored without one.
EnhancedSelectableAdditionalData& EnhancedSelectableAdditionalData::Of(const Selectable& control) {
    const auto present = control.GetComponent<EnhancedSelectableAdditionalData>();
    return present ? *present : *control.GetObject().AddComponent<EnhancedSelectableAdditionalData>();
}

void EnhancedSelectableAdditionalData::DoStateTransition(SelectionState state, bool instant) {
    // Without a custom transition the control keeps just the engine's own look.
    if (CustomTransition_) CustomTransition_->DoStateTransition(state, instant);
}

void EnhancedButton::Describe(TypeBuilder<EnhancedButton>& type) {
    type.Base<Button>();
    type.Requires<EnhancedSelectableAdditionalData>();
}

void EnhancedButton::DoStateTransition(SelectionState state, bool instant) {
    Button::DoStateTransition(state, instant);
    Data().DoStateTransition(state, instant);
}

void EnhancedToggle::DoStateTransition(SelectionState state, bool instant) {
    Toggle::DoStateTransition(state, instant);
    Data().DoStateTransition(state, instant);
}

} // namespace Qorv
