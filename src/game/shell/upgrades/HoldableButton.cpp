/*
 * Runs a routine between press and release that invokes the click at shrinking intervals, and that
 * ends by itself once the button is no longer interactable.
 */
#include "game/shell/upgrades/HoldableButton.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(HoldableButton);

void HoldableButton::Describe(TypeBuilder<HoldableButton>& type) {
    type.Base<EnhancedButton>();
    type.Field("MaxHoldInterval", &HoldableButton::MaxHoldInterval_);
    type.Field("MinHoldInterval", &HoldableButton::MinHoldInterval_);
    type.Field("HoldIntervalDecrease", &HoldableButton::HoldIntervalDecrease_);
}

void HoldableButton::OnPointerDown(PointerEvent& event) {
    EnhancedButton::OnPointerDown(event);
    hold_.Stop(); // A second finger's press takes the place of the first one's.
    hold_ = StartRoutine(Hold());
}

void HoldableButton::OnPointerUp(PointerEvent& event) {
    EnhancedButton::OnPointerUp(event);
    hold_.Stop();
}

// With the default fields the waits are 0.5, 0.4, 0.3, 0.2 and from then on 0.1 seconds, so a
// press shorter than 0.5 seconds repeats nothing.
Routine HoldableButton::Hold() {
    float interval = MaxHoldInterval_;
    while (IsInteractable()) {
        co_await Wait::Seconds(interval);
        interval = std::max(MinHoldInterval_, interval - HoldIntervalDecrease_);
        // Asked again, since the button may have been disabled during the wait.
        if (IsInteractable()) OnClick().Invoke();
    }
}

} // namespace Entities
