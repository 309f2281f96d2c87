/*
 * Connects a toggle to a source that changes it: a bool variable, a button or a check box. Each
 * driver subscribes in OnCreate, unsubscribes in OnDestroy and passes new states through Drive,
 * which does nothing if no toggle is set. The variable and the check box also hand over their
 * current value at the start, while the button leaves the toggle as it is until a click.
 */
#include "framework/ui/state/ToggleDrivers.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(AToggleDriver);
void AToggleDriver::Describe(TypeBuilder<AToggleDriver>& type) {
    type.Base<Component>();
    type.Field("ToggleableBehaviour", &AToggleDriver::ToggleableBehaviour_);
}

void AToggleDriver::Drive(bool state) {
    if (ToggleableBehaviour_) ToggleableBehaviour_->State(state);
}

REGISTER_TYPE(ToggleByBoolVariable);
void ToggleByBoolVariable::Describe(TypeBuilder<ToggleByBoolVariable>& type) {
    type.Base<AToggleDriver>();
    type.Field("Variable", &ToggleByBoolVariable::Variable_).Was("VariableToggle");
}

void ToggleByBoolVariable::OnCreate() {
    if (!Variable_) return;
    Variable_->OnChangedEvent().Add(Bind<&ToggleByBoolVariable::Follow>(this));
    // Brings the toggle in line at once instead of waiting for the first change.
    Follow(*Variable_);
}

void ToggleByBoolVariable::OnDestroy() {
    // Has to name the same method and object as the Add in OnCreate, or the variable would keep a
    // handler for a destroyed component.
    if (Variable_) Variable_->OnChangedEvent().Remove(Bind<&ToggleByBoolVariable::Follow>(this));
}

void ToggleByBoolVariable::Follow(ChangedVariable) {
    // Reads the value from the variable itself, so the argument is not needed.
    Drive(Variable_->GetValue());
}

REGISTER_TYPE(ToggleByButton);
void ToggleByButton::Describe(TypeBuilder<ToggleByButton>& type) {
    type.Base<AToggleDriver>();
    type.Field("Button", &ToggleByButton::Button_);
}

void ToggleByButton::OnCreate() {
    if (Button_) Button_->OnClick().Add(Bind<&ToggleByButton::Flip>(this));
}

void ToggleByButton::OnDestroy() {
    if (Button_) Button_->OnClick().Remove(Bind<&ToggleByButton::Flip>(this));
}

void ToggleByButton::Flip() {
    // Flips the state that the toggle has now, so changes made elsewhere are respected. The check
    // is needed here because State() is called before Drive makes its own.
    if (ToggleableBehaviour_) Drive(!ToggleableBehaviour_->State());
}

REGISTER_TYPE(ToggleByOrmunToggle);
void ToggleByOrmunToggle::Describe(TypeBuilder<ToggleByOrmunToggle>& type) {
    type.Base<AToggleDriver>();
    type.Field("Toggle", &ToggleByOrmunToggle::Toggle_);
}

void ToggleByOrmunToggle::OnCreate() {
    // Drive is bound directly, as the event's new value is already the state to set.
    if (Toggle_) Toggle_->OnValueChanged().Add(Bind<&ToggleByOrmunToggle::Drive>(this));
}

void ToggleByOrmunToggle::OnStart() {
    // Subscribing reports later changes, so the initial value is passed on here.
    if (Toggle_) Drive(Toggle_->IsOn());
}

void ToggleByOrmunToggle::OnDestroy() {
    if (Toggle_) Toggle_->OnValueChanged().Remove(Bind<&ToggleByOrmunToggle::Drive>(this));
}

} // namespace Qorv
