/*
 * Ties variables to clicks: one component flips a bool, the other writes a fixed value. A click on
 * the toggle button changes nothing but the variable; the toggle is then set by Mirror, through
 * the variable's change event.
 */
#include "framework/ui/variables/VariableButtons.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/persistence/variables/ABasePersistentVariable.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(BoolVariableToggleButton);

void BoolVariableToggleButton::Describe(TypeBuilder<BoolVariableToggleButton>& type) {
    type.Base<Component>();
    type.Field("BoolVariable", &BoolVariableToggleButton::BoolVariable_);
    type.Field("Button", &BoolVariableToggleButton::Button_);
    type.Field("Toggle", &BoolVariableToggleButton::Toggle_);
}

void BoolVariableToggleButton::OnEnable() {
    // Without a variable nothing is subscribed, not even Flip, which uses the variable unchecked.
    if (!BoolVariable_) return;
    BoolVariable_->OnChangedEvent().Add(Bind<&BoolVariableToggleButton::Mirror>(this));
    if (Button_) Button_->OnClick().Add(Bind<&BoolVariableToggleButton::Flip>(this));
    // The value may have changed while this was disabled and not listening, so the toggle is
    // brought up to date at once.
    Mirror(*BoolVariable_);
}

void BoolVariableToggleButton::OnDisable() {
    if (Button_) Button_->OnClick().Remove(Bind<&BoolVariableToggleButton::Flip>(this));
    if (BoolVariable_) BoolVariable_->OnChangedEvent().Remove(Bind<&BoolVariableToggleButton::Mirror>(this));
}

void BoolVariableToggleButton::Mirror(IVariable<bool>& variable) {
    if (Toggle_) Toggle_->State(variable.GetValue());
}

template <class T> void ASetVariableValueOnClick<T>::Describe(TypeBuilder<ASetVariableValueOnClick>& type) {
    type.template Base<Component>();
    type.Field("Variable", &ASetVariableValueOnClick::Variable_);
    type.Field("ValueToSet", &ASetVariableValueOnClick::ValueToSet_);
}

template <class T> void ASetVariableValueOnClick<T>::OnPointerClick(PointerEvent&) {
    if (Variable_) SavedVariablesExtensions::SetValueAndDirty<T>(*Variable_, ValueToSet_, DirtyFlag::Manual);
}

// The template's methods are defined in this file, so the instantiations from which the header's
// two classes derive must be made here.
template class ASetVariableValueOnClick<bool>;
template class ASetVariableValueOnClick<int>;

REGISTER_TYPE(SetBoolVariableValueOnClick);
REGISTER_TYPE(SetIntVariableValueOnClick);

} // namespace Qorv
