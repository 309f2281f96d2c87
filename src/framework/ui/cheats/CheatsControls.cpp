/*
 * Supplies the base controls of a cheats menu: a button, a selectable toggle, a drag handle and a
 * spinner. The button and the toggle listen to an engine widget from OnCreate to OnDestroy, and on
 * a change they first dispatch their event and then call their own handler. The drag handle and
 * the spinner work on pointer movement instead.
 */
#include "framework/ui/cheats/CheatsControls.h"

#include "engine/base/Numbers.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/Graphic.h"
#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"

namespace Qorv {

REGISTER_TYPE(CheatBaseButton);
void CheatBaseButton::Describe(TypeBuilder<CheatBaseButton>& type) {
    type.Base<Component>();
    type.Field("Button", &CheatBaseButton::Button_).Required();
}

void CheatBaseButton::OnCreate() {
    Button_->OnClick().Add(Bind<&CheatBaseButton::HandleButtonOnClicked_Internal>(this));
}

void CheatBaseButton::OnDestroy() {
    // The button may already be gone when this component is destroyed.
    if (Button_) Button_->OnClick().Remove(Bind<&CheatBaseButton::HandleButtonOnClicked_Internal>(this));
}

void CheatBaseButton::HandleButtonOnClicked_Internal() {
    onButtonClickedEvent_.Dispatch(*this);
    HandleButtonOnClicked();
}

REGISTER_TYPE(CheatsBaseToggle);
void CheatsBaseToggle::Describe(TypeBuilder<CheatsBaseToggle>& type) {
    type.Base<Component>();
    type.Field("SelectionModeToggle", &CheatsBaseToggle::SelectionModeToggle_);
}

void CheatsBaseToggle::OnCreate() {
    // Brings the object in line with the field first, because SelectionModeEnabled returns early
    // when the value is already false.
    SelectionModeToggle_->GetObject().SetActive(selectionModeEnabled_);
    SelectionModeToggle_->OnValueChanged().Add(Bind<&CheatsBaseToggle::TellOfSelection>(this));
    SelectionModeEnabled(false);
}

void CheatsBaseToggle::OnStart() {
    SelectionModeToggle_->IsOn(false);
    UpdateSelectionGraphic();
}

void CheatsBaseToggle::OnDestroy() {
    if (SelectionModeToggle_)
        SelectionModeToggle_->OnValueChanged().Remove(Bind<&CheatsBaseToggle::TellOfSelection>(this));
}

void CheatsBaseToggle::SelectionModeEnabled(bool enabled) {
    // Stores the new value before comparing, so the handler and the graphic below already see it,
    // and a repeated value has no effect.
    if (std::exchange(selectionModeEnabled_, enabled) == enabled) return;
    SelectionModeToggle_->GetObject().SetActive(enabled);
    HandleSelectionModeChange(enabled);
    UpdateSelectionGraphic();
}

bool CheatsBaseToggle::IsSelected() const {
    return SelectionModeToggle_->IsOn();
}

void CheatsBaseToggle::IsSelected(bool isSelected) {
    SelectionModeToggle_->IsOn(isSelected);
    UpdateSelectionGraphic();
    // Told even when the value is the same as before, with the state read back from the toggle.
    TellOfSelection(IsSelected());
}

void CheatsBaseToggle::UpdateSelectionGraphic() {
    constexpr float FaintAlpha = 0.2f;
    if (!SelectionModeToggle_->CheckGraphic()) return;
    // A selected item shows its check in full during selection mode and at 0.2 outside it; an
    // unselected one shows none.
    SelectionModeToggle_->FadeCheck(!IsSelected() ? 0 : selectionModeEnabled_ ? 1 : FaintAlpha, 0);
}

void CheatsBaseToggle::TellOfSelection(bool isSelected) {
    onToggleChangeEvent_.Dispatch(*this);
    HandleSelectionChange(isSelected);
}

REGISTER_TYPE(SimpleDragHandler);
void SimpleDragHandler::Describe(TypeBuilder<SimpleDragHandler>& type) {
    type.Base<Component>();
    type.Field("MoveTransform", &SimpleDragHandler::MoveTransform_).Required();
    type.Field("DragGraphic", &SimpleDragHandler::DragGraphic_).Required();
}

bool SimpleDragHandler::DragEnabled() const {
    // The graphic's raycast flag is itself the setting, so there is no second copy to keep in
    // step.
    return DragGraphic_->RaycastTarget();
}

void SimpleDragHandler::DragEnabled(bool enabled) {
    DragGraphic_->RaycastTarget(enabled);
}

void SimpleDragHandler::OnStart() {
    scaler_ = GetComponentInParent<CanvasScaler>();
}

void SimpleDragHandler::OnDrag(PointerEvent& event) {
    // Pointer steps are in screen pixels and the position is in canvas units: at a scale factor of
    // 2, a step of 30 moves the target by 15. Without a scaler the step is used as it is.
    const Vector2 step = scaler_ ? event.delta / scaler_->ScaleFactor() : event.delta;
    MoveTransform_->AnchoredPosition(MoveTransform_->AnchoredPosition() + step);
}

REGISTER_TYPE(Spinner);
void Spinner::Describe(TypeBuilder<Spinner>& type) {
    type.Base<Selectable>();
    type.Field("OnSpinIncrement", &Spinner::OnSpinIncrement_);
    type.Field("OnSpinDecrement", &Spinner::OnSpinDecrement_);
    type.Field("DragThreshold", &Spinner::DragThreshold_);
}

void Spinner::OnDrag(PointerEvent& event) {
    if (!IsInteractable()) return;
    dragged_ += event.delta.x;
    // Movement adds up over several events, and going back cancels it. Exactly the threshold is
    // not yet enough for a step.
    if (std::abs(dragged_) <= DragThreshold_) return;
    const int steps = Numbers::TruncateToInt(dragged_ / DragThreshold_);
    // Keeps the remainder for the next event: with a threshold of 10, a drag of 25 gives two steps
    // and leaves 5, and one of -25 gives two decrements and leaves -5.
    dragged_ -= static_cast<float>(steps) * DragThreshold_;
    if (steps > 0) return OnIncrement(steps);
    OnDecrement(-steps);
}

void Spinner::OnIncrement(int amount) {
    // Listeners get one call for each step, not the amount.
    for (int step = 0; step < amount; ++step)
        OnSpinIncrement_.Invoke();
}

void Spinner::OnDecrement(int amount) {
    for (int step = 0; step < amount; ++step)
        OnSpinDecrement_.Invoke();
}

} // namespace Qorv
