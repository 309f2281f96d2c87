/*
 * Splits a state animation into a preset, which holds the sequences, and a transition, which holds
 * the references of one control and the sequence it is playing. A control's companion component
 * calls DoStateTransition, which asks the preset for a new storyboard each time.
 */
#pragma once
// Plays one animation of a shared preset for each state that a control enters, on unscaled time.

#include "framework/ui/buttons/EnhancedSelectables.h"
#include "framework/ui/tweens/TweenObjectReference.h"
#include "framework/ui/tweens/TweenSequence.h"

namespace Qorv {

class TweenSelectableTransitionPreset : public ATweenPreset {
public:
    static void Describe(TypeBuilder<TweenSelectableTransitionPreset>& type);

    const TweenSequence& GetTweenSequenceByState(SelectionState state) const;
    Storyboard CreateSequence(SelectionState state, const TweenObjectReferenceValueSet& references) const;

private:
    TweenSequence NormalAnimation_, HighlightedAnimation_, PressedAnimation_, SelectedAnimation_, DisabledAnimation_;
};

class TweenSelectableTransition : public ASelectableTransition, public virtual ITweenReferencesHolder {
public:
    static void Describe(TypeBuilder<TweenSelectableTransition>& type);

    void DoStateTransition(SelectionState state, bool instant) override;
    TweenReferencesDictionary GetReferencesDictionary() const override { return References_.GetReferencesDictionary(); }

private:
    // May be null, in which case a state change does nothing.
    Ref<TweenSelectableTransitionPreset> Preset_;
    TweenObjectReferenceValueSet References_;
    // The sequence started last. It is left empty after an instant transition.
    Storyboard tweener_;
};

} // namespace Qorv
