/*
 * Implements three kinds of button: a bare clickable area, a button that sets a toggle when
 * pressed and released, and one that flips an observed value. The last never sets its toggle from
 * the click: Flip changes the value, and OnValueChanged then moves the toggle.
 */
#include "framework/ui/buttons/Buttons.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(RectButton);
void RectButton::Describe(TypeBuilder<RectButton>& type) {
    type.Base<HitArea>();
    type.Field("onClick", &RectButton::onClick_);
}

void RectButton::Press() {
    if (IsActiveAndEnabled()) onClick_.Invoke();
}

void RectButton::OnPointerClick(PointerEvent& event) {
    if (event.button == PointerButton::Left) Press();
}

void RectButton::OnPointerUp(PointerEvent& event) {
    // The release counts only if the press is still held, as OnPointerExit clears the flag.
    if (isDown_ && event.button == PointerButton::Left) onClick_.Invoke();
    isDown_ = false;
}

REGISTER_ENUM(ButtonWithToggleBehaviour::ActionType, None, Toggle, True, False);
REGISTER_TYPE(ButtonWithToggleBehaviour);
void ButtonWithToggleBehaviour::Describe(TypeBuilder<ButtonWithToggleBehaviour>& type) {
    type.Base<Button>();
    type.Field("ToggleableBehaviour", &ButtonWithToggleBehaviour::ToggleableBehaviour_);
    type.Field("ActionOnPress", &ButtonWithToggleBehaviour::ActionOnPress_);
    type.Field("ActionOnRelease", &ButtonWithToggleBehaviour::ActionOnRelease_);
}

void ButtonWithToggleBehaviour::OnPointerDown(PointerEvent& event) {
    Button::OnPointerDown(event);
    Act(ActionOnPress_);
}

void ButtonWithToggleBehaviour::OnPointerUp(PointerEvent& event) {
    Button::OnPointerUp(event);
    Act(ActionOnRelease_);
}

void ButtonWithToggleBehaviour::Act(ActionType action) {
    if (!ToggleableBehaviour_ || action == ActionType::None) return;
    AToggleableBehaviour& toggle = *ToggleableBehaviour_;
    // Toggle inverts the current state. Of the two actions left, True gives true and False gives
    // false.
    toggle.State(action == ActionType::Toggle ? !toggle.State() : action == ActionType::True);
    // Listeners get the state read back from the toggle, and they are told even if it was in that
    // state before.
    onToggled_.Invoke(toggle.State());
}

REGISTER_TYPE(ToggleObserverButton);
void ToggleObserverButton::Describe(TypeBuilder<ToggleObserverButton>& type) {
    type.Base<Component>();
    type.Field("Button", &ToggleObserverButton::Button_);
    type.Field("ToggleableBehaviour", &ToggleObserverButton::ToggleableBehaviour_);
}

void ToggleObserverButton::OnStart() {
    // Without a button nothing can flip the value, but the toggle can still follow it.
    if (!Button_) return Debug::LogError("[" + Name() + "] => ToggleObserverButton missing reference");
    Button_->OnClick().Add(Bind<&ToggleObserverButton::Flip>(this));
}

void ToggleObserverButton::OnDestroy() {
    if (Button_) Button_->OnClick().Remove(Bind<&ToggleObserverButton::Flip>(this));
}

void ToggleObserverButton::Flip() {
    // If the value can't be read, nothing is written, so the false it starts with is never taken
    // for a real value.
    if (bool value = false; TryGetObservedValue(value)) TrySetObservedValue(!value);
}

void ToggleObserverButton::OnValueChanged(bool newValue, bool) {
    if (ToggleableBehaviour_) ToggleableBehaviour_->State(newValue);
}

} // namespace Qorv
