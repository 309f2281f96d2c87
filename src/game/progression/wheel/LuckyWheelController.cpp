/*
 * Drives a lucky wheel: the preset's signals set its state, and each late frame moves the spinner
 * and selects the segment it points at. A spin goes through Starting, Spinning, Stopping and
 * Stopped; SetInitState can bring the wheel back to Idle. Listeners hear of each change of
 * selection and, at the end, of the segment selected last.
 */
#include "game/progression/wheel/LuckyWheelController.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/layouts/EnhancedRadialLayout.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "game/progression/wheel/ALuckyWheelAnimationPreset.h"

namespace Entities {

REGISTER_ENUM(LuckyWheelState, Idle, Starting, Spinning, Stopping, Stopped);
REGISTER_TYPE(LuckyWheelController);

void LuckyWheelController::Describe(TypeBuilder<LuckyWheelController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("Definition", &LuckyWheelController::Definition_).Required();
    type.Field("Layout", &LuckyWheelController::Layout_).Required();
    type.Field("Segments", &LuckyWheelController::Segments_);
    type.Field("MultiStateBehaviour", &LuckyWheelController::MultiStateBehaviour_);
    type.Field("AnimationPreset", &LuckyWheelController::AnimationPreset_).Required();
}

void LuckyWheelController::OnCreate() {
    using enum LuckyWheelState;
    AViewBehaviour::OnCreate();
    // Comes before any animation or update, since both may need the controller that it hands over.
    AnimationPreset_->Initialize(*this);
    AnimationPreset_->SpinStarting().AddListener(Bind<&LuckyWheelController::Enter<Starting>>(this));
    AnimationPreset_->SpinStarted().AddListener(Bind<&LuckyWheelController::Enter<Spinning>>(this));
    AnimationPreset_->SpinStopping().AddListener(Bind<&LuckyWheelController::Enter<Stopping>>(this));
    AnimationPreset_->SpinStopped().AddListener(Bind<&LuckyWheelController::OnSpinStopped>(this));
    PopulateSegments();
    SetInitState(true);
}

void LuckyWheelController::State(LuckyWheelState state) {
    state_ = state;
    if (MultiStateBehaviour_) MultiStateBehaviour_->ApplyState(state);
}

void LuckyWheelController::SetInitState(bool initial) {
    if (initial) State(LuckyWheelState::Idle);
    for (const Segment& segment : Segments_) {
        if (!segment) continue;
        segment->SetEnabled(true, true);
        segment->SetSelected(false, true);
    }
    // Cleared without telling the listeners. The next frame that finds a segment announces it,
    // even if it is the same one as before.
    selectedSegment_ = nullptr;
}

void LuckyWheelController::OnLateFrame() {
    // Unscaled like the preset's tweens, so that speed and motion keep the same time. Moving comes
    // before the lookup, so the selection fits the rotation of this frame.
    AnimationPreset_->Update(Time::UnscaledDeltaTime());
    // Where no element lies at the angle, the last selection stays.
    if (const auto element = Layout_->GetElementAtAngle(AnimationPreset_->CurrentRotation()))
        Select(element->GetComponent<ALuckyWheelSegment<>>());
}

void LuckyWheelController::Select(const Segment& selected) {
    // The new selection is stored before the listeners are called, so they already find it in
    // place.
    if (std::exchange(selectedSegment_, selected) != selected) onSelectionChange_.Dispatch(selected);
    // An idle wheel still tracks and announces its selection, but its segments do not show it.
    if (state_ == LuckyWheelState::Idle) return;
    // Done in each frame and not just on a change, so a segment already selected while idle lights
    // up once the spin starts.
    for (const Segment& segment : Segments_)
        if (segment) segment->SetSelected(segment == selected, true);
}

void LuckyWheelController::OnSpinStopped() {
    // Set before the listeners are told, so they find the wheel stopped, and a new spin begun by
    // one of them is not overwritten.
    State(LuckyWheelState::Stopped);
    // A copy, since a listener may clear the selection.
    onSpinEnd_.Dispatch(Segment(selectedSegment_));
}

} // namespace Entities
