/*
 * Builds storyboards and holds the one that was played last. Play asks CreateSequence for a new
 * one, which sets the authored clock, has PopulateSequence of the concrete class fill it, and
 * leaves it paused until it is played. References are assigned only during the filling, so
 * whatever needs them has to look them up then.
 */
#include "framework/ui/tweens/TweenAnimationPlayer.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

void ATweenAnimationPlayer::Describe(TypeBuilder<ATweenAnimationPlayer>& type) {
    type.Implements<ITweenAnimationPlayer>();
}

Tween ATweenAnimationPlayer::Play() {
    // The old storyboard has to stop before the new one is built, so that the two don't run on the
    // same objects.
    Kill();
    tweener_ = CreateSequence();
    tweener_.Play();
    return tweener_;
}

// Forgotten first, since a callback on the way may play the next one.
void ATweenAnimationPlayer::Kill(TweenEnding ending) {
    std::exchange(tweener_, {}).Kill(ending);
}

void ATweenAnimationPlayer::SetToEnd() {
    // Builds the animation afresh, so a relative move goes further with each call: two calls with
    // a move by 2 add up to 4.
    Play();
    Kill(TweenEnding::Complete);
}

void ATweenAnimationField::Describe(TypeBuilder<ATweenAnimationField>& type) {
    type.Base<ATweenAnimationPlayer>();
    type.Implements<ITweenReferencesHolder>();
    type.Field("TimeScale", &ATweenAnimationField::TimeScale_);
    type.Field("IgnoreOrmunTimeScale", &ATweenAnimationField::IgnoreOrmunTimeScale_);
    type.Field("UpdateTime", &ATweenAnimationField::UpdateTime_);
}

Storyboard ATweenAnimationField::CreateSequence() {
    const Storyboard sequence = Storyboard::Create();
    sequence.InPhase(UpdateTime_).Unscaled(IgnoreOrmunTimeScale_).TimeScale(TimeScale_);
    PopulateSequence(sequence);
    sequence.Pause();
    return sequence;
}

void TweenAnimationField::Describe(TypeBuilder<TweenAnimationField>& type) {
    type.Base<ATweenAnimationField>();
    type.Field("References", &TweenAnimationField::References_);
    type.Field("Segments", &TweenAnimationField::Segments_).Was("Sequence");
    type.ShortForm(&ExpandSegmentList);
}

void TweenAnimationField::PopulateSequence(const Storyboard& sequence) {
    // Segments find their referenced objects while they are added. That is how one preset can
    // serve several players, each with its own bindings.
    References_.WhileAssigned([&] { AddSegments(sequence, Segments_); });
}

void ADynamicTweenAnimationField::Describe(TypeBuilder<ADynamicTweenAnimationField>& type) {
    type.Base<ATweenAnimationField>();
    type.Field("References", &ADynamicTweenAnimationField::References_);
    type.Field("AdditiveSequences", &ADynamicTweenAnimationField::AdditiveSequences_);
}

void ADynamicTweenAnimationField::PopulateSequence(const Storyboard& sequence) {
    // The part built by code comes first, so the authors' sequences are applied to a storyboard
    // that already has its core. It runs outside WhileAssigned and can't count on References_
    // being assigned.
    PopulateSequenceDynamic(sequence);
    References_.WhileAssigned([&] {
        for (const AdditiveTweenSequence& additive : AdditiveSequences_)
            additive.ApplyTo(sequence);
    });
}

} // namespace Qorv
