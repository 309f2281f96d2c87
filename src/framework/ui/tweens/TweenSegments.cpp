/*
 * Turns authored segments into tweens, intervals and callbacks on a storyboard. A tween segment
 * finds its target, asks its action for a tween and lets Addition() place it; a nested list or
 * preset is first built as a storyboard of its own and then placed like a single tween. A callback
 * segment asks its subclass for an action now and leaves it to run during playback. References are
 * bound only during the build, so whatever needs one must read it before AddToSequence returns.
 */
#include "framework/ui/tweens/TweenSegments.h"

#include "engine/assets/Cloner.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ABaseTweenSegment);
REGISTER_TYPE(AObjectTweenSegment);
REGISTER_TYPE(ObjectTweenSegment);
REGISTER_TYPE(ObjectReferenceTweenSegment);
REGISTER_ENUM(ObjectReferenceTweenSegment::InvalidTargetAction, Ignore, ReplaceWithInterval, LogError);
REGISTER_TYPE(SequenceTweenSegment);
REGISTER_TYPE(PresetTweenSegment);
REGISTER_TYPE(IntervalTweenSegment);
REGISTER_ENUM(IntervalTweenSegment::AdditionOperation, AppendInterval, PrependInterval);
REGISTER_TYPE(ACallbackTweenSegment);
REGISTER_ENUM(ACallbackTweenSegment::AdditionOperation, Append, Prepend, Insert);
REGISTER_TYPE(ObjectStateTweenSegment);
REGISTER_TYPE(ObjectReferenceStatePreset);
REGISTER_TYPE(ObjectReferenceStateTweenSegment);
REGISTER_TYPE(StagelDestroySegment);
REGISTER_TYPE(OrmunEventTweenSegment);

// The interface is not an Object, so the segment is cast across for the cloner and the result is
// cast back. The segment is dereferenced without a check and must not be null.
Ref<ITweenSegment> TweenSegmentExtensions::GetCopy(const Ref<ITweenSegment>& segment) {
    return Cloner::CopyValue(*segment.As<Object>()).As<ITweenSegment>();
}

void ABaseTweenSegment::Describe(TypeBuilder<ABaseTweenSegment>& type) {
    type.Implements<ITweenSegment>();
    type.Field("Operation", &ABaseTweenSegment::Operation_);
    type.Field("InsertionPosition", &ABaseTweenSegment::InsertionPosition_);
}

void AObjectTweenSegment::Describe(TypeBuilder<AObjectTweenSegment>& type) {
    type.Base<ABaseTweenSegment>();
    type.Field("ObjectAction", &AObjectTweenSegment::ObjectAction_);
}

// Finds the target first, since the action needs it to make a tween. Without a target the subclass
// decides what happens, and the action is not asked at all.
void AObjectTweenSegment::AddToSequence(const Storyboard& sequence) const {
    Ref<Object> target;
    if (!TryGetTarget(target)) return OnInvalidTarget(sequence);
    // A segment without an action, or whose action yields no tween, adds nothing; OnInvalidTarget
    // is not called for these cases.
    if (Tween tween; ObjectAction_ && ObjectAction_->TryGetTween(target, tween)) Addition().Apply(sequence, tween);
}

void ObjectTweenSegment::Describe(TypeBuilder<ObjectTweenSegment>& type) {
    type.Base<AObjectTweenSegment>();
    type.Was("TweenSequenceSegment");
    type.Field("Target", &ObjectTweenSegment::Target_);
}

void ObjectReferenceTweenSegment::Describe(TypeBuilder<ObjectReferenceTweenSegment>& type) {
    type.Base<AObjectTweenSegment>();
    type.Field("Target", &ObjectReferenceTweenSegment::Target_);
    type.Field("InvalidAction", &ObjectReferenceTweenSegment::InvalidAction_);
}

// The result depends on when it is asked: outside the time in which a value set has bound the
// reference, it is false even for a correctly authored segment.
bool ObjectReferenceTweenSegment::TryGetTarget(Ref<Object>& target) const {
    return Target_ && Target_->TryGetTempValue(target);
}

void ObjectReferenceTweenSegment::OnInvalidTarget(const Storyboard& sequence) const {
    // The handled cases all return, so the throw below is reached only by a value outside the
    // enum.
    switch (InvalidAction_) {
    case InvalidTargetAction::Ignore: return;
    case InvalidTargetAction::ReplaceWithInterval: return AddInterval(sequence);
    case InvalidTargetAction::LogError:
        return Debug::LogErrorFormat("Invalid target '{0}' in tween segment!", Target_ ? Target_->Name() : "Unknown");
    }
    throw ArgumentOutOfRangeException("There is no such action for an invalid target.");
}

// Reserves the time the tween would have taken, so that later appended segments keep their start.
// An action with a delay of 0.2 and a duration of 0.5 gives an interval of 0.7 seconds. Insert and
// Join add no interval, and without an action there is no length to reserve.
void ObjectReferenceTweenSegment::AddInterval(const Storyboard& sequence) const {
    if (!ObjectAction()) return;
    const float seconds = ObjectAction()->Delay() + ObjectAction()->Duration();
    if (Addition().Operation() == TweenAdditionType::Append) sequence.AppendInterval(seconds);
    if (Addition().Operation() == TweenAdditionType::Prepend) sequence.PrependInterval(seconds);
}

void SequenceTweenSegment::Describe(TypeBuilder<SequenceTweenSegment>& type) {
    type.Base<ABaseTweenSegment>();
    type.Implements<IParentTweenSegment>();
    type.Was("SubSequenceTweenSequenceSegment");
    type.Field("Sequence", &SequenceTweenSegment::Sequence_);
}

void SequenceTweenSegment::AddToSequence(const Storyboard& sequence) const {
    // The children are added to a storyboard of their own, so their operations are relative to it
    // and not to the parent. A child inserted at 0.5 starts half a second into the nested
    // storyboard, wherever that is placed.
    const Storyboard nested = Storyboard::Create();
    AddSegments(nested, Sequence_);
    Addition().Apply(sequence, nested);
}

void PresetTweenSegment::Describe(TypeBuilder<PresetTweenSegment>& type) {
    type.Base<ABaseTweenSegment>();
    type.Implements<IParentTweenSegment>();
    type.Field("Preset", &PresetTweenSegment::Preset_);
}

// The preset is built inside this call, while the references of the current player are still
// bound, so its segments find that player's objects. A preset must not contain itself, directly or
// through another preset, because building it would then never end.
void PresetTweenSegment::AddToSequence(const Storyboard& sequence) const {
    if (Preset_) Addition().Apply(sequence, Preset_->CreateSequence());
}

void IntervalTweenSegment::Describe(TypeBuilder<IntervalTweenSegment>& type) {
    type.Implements<ITweenSegment>();
    type.Was("IntervalTweenSequenceSegment");
    type.Field("Operation", &IntervalTweenSegment::Operation_);
    type.Field("Interval", &IntervalTweenSegment::Interval_);
}

void IntervalTweenSegment::AddToSequence(const Storyboard& sequence) const {
    switch (Operation_) {
    case AdditionOperation::AppendInterval: sequence.AppendInterval(Interval_); return;
    case AdditionOperation::PrependInterval: sequence.PrependInterval(Interval_); return;
    }
    throw ArgumentOutOfRangeException("There is no such way to add an interval.");
}

void ACallbackTweenSegment::Describe(TypeBuilder<ACallbackTweenSegment>& type) {
    type.Implements<ITweenSegment>();
    type.Field("Operation", &ACallbackTweenSegment::Operation_);
    type.Field("Position", &ACallbackTweenSegment::Position_);
}

// GetCallbackAction is called here, during the build, while the action it returns runs later.
// Position_ is used for Insert alone.
void ACallbackTweenSegment::AddToSequence(const Storyboard& sequence) const {
    switch (Operation_) {
    case AdditionOperation::Append: sequence.AppendCallback(GetCallbackAction()); return;
    case AdditionOperation::Prepend: sequence.PrependCallback(GetCallbackAction()); return;
    case AdditionOperation::Insert: sequence.InsertCallback(Position_, GetCallbackAction()); return;
    }
    throw ArgumentOutOfRangeException("There is no such way to add a callback.");
}

void ObjectStateTweenSegment::Describe(TypeBuilder<ObjectStateTweenSegment>& type) {
    type.Base<ACallbackTweenSegment>();
    type.Was("StatePresetTweenSequenceSegment");
    type.Field("StatePreset", &ObjectStateTweenSegment::StatePreset_);
}

Action<> ObjectStateTweenSegment::GetCallbackAction() const {
    // The action holds its own copy of the field and does not refer back to this segment.
    return [preset = StatePreset_] { preset.Apply(); };
}

void ObjectReferenceStatePreset::Describe(TypeBuilder<ObjectReferenceStatePreset>& type) {
    type.Field("Target", &ObjectReferenceStatePreset::Target_);
    type.Field("ValuePresets", &ObjectReferenceStatePreset::ValuePresets_);
}

void ObjectReferenceStateTweenSegment::Describe(TypeBuilder<ObjectReferenceStateTweenSegment>& type) {
    type.Base<ACallbackTweenSegment>();
    type.Field("ObjectPresets", &ObjectReferenceStateTweenSegment::ObjectPresets_);
}

// Pairs each preset with its object during the build, because the reference is cleared again
// before the callback runs. Null presets are logged; presets whose reference is unset or unbound
// are skipped silently. With three presets of which one is null and one unbound, the callback
// applies just the third.
Action<> ObjectReferenceStateTweenSegment::GetCallbackAction() const {
    std::vector<std::pair<Ref<ObjectReferenceStatePreset>, Ref<Object>>> bound;
    for (const Ref<ObjectReferenceStatePreset>& preset : ObjectPresets_) {
        if (!preset)
            Debug::LogError("Object preset is null!");
        else if (Ref<Object> target; preset->Target() && preset->Target()->TryGetTempValue(target))
            bound.emplace_back(preset, target);
    }
    // With nothing bound, an empty action is returned instead of a callback that would loop over
    // nothing.
    if (bound.empty()) return {};
    return [bound] {
        for (const auto& [preset, target] : bound)
            preset->ApplyTo(target);
    };
}

void StagelDestroySegment::Describe(TypeBuilder<StagelDestroySegment>& type) {
    type.Base<ACallbackTweenSegment>();
    type.Field("Stagel", &StagelDestroySegment::Stagel_);
}

Action<> StagelDestroySegment::GetCallbackAction() const {
    // The object is destroyed when playback reaches the callback, not while the storyboard is
    // built.
    return [object = Stagel_] { Destroy(object); };
}

void OrmunEventTweenSegment::Describe(TypeBuilder<OrmunEventTweenSegment>& type) {
    type.Base<ACallbackTweenSegment>();
    type.Was("CallbackTweenSequenceSegment");
    type.Field("Event", &OrmunEventTweenSegment::Event_);
}

Action<> OrmunEventTweenSegment::GetCallbackAction() const {
    // The event is copied into the action, so that the action does not depend on this segment.
    return [event = Event_] { event.Invoke(); };
}

} // namespace Qorv
