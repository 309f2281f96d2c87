/*
 * Turns a control's state into a tween sequence and plays it. The preset picks the animation for
 * the state and builds a storyboard from it with the references of the one control, and the
 * transition keeps that storyboard so that the next state can stop it.
 */
#include "framework/ui/buttons/TweenSelectableTransition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(TweenSelectableTransitionPreset);
void TweenSelectableTransitionPreset::Describe(TypeBuilder<TweenSelectableTransitionPreset>& type) {
    type.Base<ATweenPreset>();
    type.Field("NormalAnimation", &TweenSelectableTransitionPreset::NormalAnimation_);
    type.Field("HighlightedAnimation", &TweenSelectableTransitionPreset::HighlightedAnimation_);
    type.Field("PressedAnimation", &TweenSelectableTransitionPreset::PressedAnimation_);
    type.Field("SelectedAnimation", &TweenSelectableTransitionPreset::SelectedAnimation_);
    type.Field("DisabledAnimation", &TweenSelectableTransitionPreset::DisabledAnimation_);
}

const TweenSequence& TweenSelectableTransitionPreset::GetTweenSequenceByState(SelectionState state) const {
    switch (state) {
    case SelectionState::Normal: return NormalAnimation_;
    case SelectionState::Highlighted: return HighlightedAnimation_;
    case SelectionState::Pressed: return PressedAnimation_;
    case SelectionState::Selected: return SelectedAnimation_;
    case SelectionState::Disabled: return DisabledAnimation_;
    }
    // Reached only by a value outside the five states, since each case returns.
    throw ArgumentOutOfRangeException("state");
}

Storyboard TweenSelectableTransitionPreset::CreateSequence(SelectionState state,
                                                           const TweenObjectReferenceValueSet& references) const {
    Storyboard sequence;
    references.WhileAssigned([&] { sequence = GetTweenSequenceByState(state).CreateSequence(); });
    // Set on the finished storyboard as a whole, so the animation also runs while the time scale
    // is zero.
    sequence.Unscaled();
    return sequence;
}

REGISTER_TYPE(TweenSelectableTransition);
void TweenSelectableTransition::Describe(TypeBuilder<TweenSelectableTransition>& type) {
    type.Base<ASelectableTransition>();
    type.Implements<ITweenReferencesHolder>();
    type.Field("Preset", &TweenSelectableTransition::Preset_);
    type.Field("References", &TweenSelectableTransition::References_);
}

void TweenSelectableTransition::DoStateTransition(SelectionState state, bool instant) {
    if (!Preset_) return;
    // The previous animation is stopped before the new one is built, or both could go on moving
    // the same objects.
    tweener_.Kill();
    tweener_ = Preset_->CreateSequence(state, References_);
    tweener_.Play();
    if (!instant) return;
    // Completing runs callbacks, and one of them may enter this method again. Since tweener_ is
    // emptied first, a sequence started there is kept in it, and the Kill below reaches only the
    // finished one.
    const Storyboard finished = std::exchange(tweener_, {});
    finished.Complete(TweenCallbacks::Run);
    finished.Kill();
}

} // namespace Qorv
