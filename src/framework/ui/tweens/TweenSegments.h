/*
 * Declares two families of segments that share the AddToSequence interface. Those under
 * ABaseTweenSegment add a tween and keep an operation and a position that say where it goes; those
 * under ACallbackTweenSegment add a function call and have a smaller set of operations. In both, a
 * base class fixes the order of the steps and subclasses supply the target or the action. The
 * interval segment stands apart, as it has neither a tween nor a callback.
 */
#pragma once
// The steps of an authored animation: a tween of one object, a nested list, a pause, or a callback. Each finds its
// objects while the storyboard is built, directly or through a reference that the player has bound for that moment.

#include "engine/events/AuthoredEvent.h"
#include "framework/ui/state/StatePreset.h"
#include "framework/ui/tweens/ATweenObjectAction.h"
#include "framework/ui/tweens/TweenObjectReference.h"
#include "framework/ui/tweens/TweenSequence.h"

namespace Qorv {

// Lets code walk a tree of segments without building it. The list is returned by value, so
// changing it leaves the parent as it was, but its entries are the same segment objects that the
// parent holds.
class IParentTweenSegment {
public:
    virtual ~IParentTweenSegment() = default;
    virtual TweenSegments GetChildSegments() const = 0;
};

namespace TweenSegmentExtensions {

// Shares nothing with the original but its targets and assets.
Ref<ITweenSegment> GetCopy(const Ref<ITweenSegment>& segment);

} // namespace TweenSegmentExtensions

// Adds one tween.
class ABaseTweenSegment : public Object, public virtual ITweenSegment {
public:
    static void Describe(TypeBuilder<ABaseTweenSegment>& type);

    // Uses the same Addition() that places the tween, so the text cannot differ from what the
    // build does.
    std::string GetSummaryPrefix() const { return Addition().GetSummaryPrefix(); }

protected:
    explicit ABaseTweenSegment(TweenAdditionType operation = TweenAdditionType::Append, float insertionPosition = 0)
        : Operation_(operation), InsertionPosition_(insertionPosition) {}

    // Made anew from the two fields on each call, so a changed field takes effect at the next
    // build.
    TweenAdditionOperation Addition() const { return {Operation_, InsertionPosition_}; }

private:
    TweenAdditionType Operation_;
    // In seconds from the start of the storyboard. Read for Insert and ignored by the other
    // operations.
    float InsertionPosition_;
};

// Adds the tween that an action makes for one object. Subclasses say where the object comes from
// and may override what happens when there is none.
class AObjectTweenSegment : public ABaseTweenSegment {
public:
    static void Describe(TypeBuilder<AObjectTweenSegment>& type);

    void AddToSequence(const Storyboard& sequence) const override;
    // False means that there is no target, and what target then holds must not be used.
    virtual bool TryGetTarget(Ref<Object>& target) const = 0;

protected:
    explicit AObjectTweenSegment(Ref<ATweenObjectAction> objectAction) : ObjectAction_(std::move(objectAction)) {}

    const Ref<ATweenObjectAction>& ObjectAction() const { return ObjectAction_; }
    // By default a missing target is passed over without a message.
    virtual void OnInvalidTarget(const Storyboard& sequence) const {}

private:
    // May be null, in which case the segment adds nothing.
    Ref<ATweenObjectAction> ObjectAction_;
};

// Holds its object directly, so it works without a value set and suits an animation that belongs
// to one player.
class ObjectTweenSegment : public AObjectTweenSegment {
public:
    static void Describe(TypeBuilder<ObjectTweenSegment>& type);

    explicit ObjectTweenSegment(Ref<Object> target = {}, Ref<ATweenObjectAction> objectAction = {})
        : AObjectTweenSegment(std::move(objectAction)), Target_(std::move(target)) {}

    // The assignment is intended: target is written first and then tested, so it becomes null when
    // the result is false.
    bool TryGetTarget(Ref<Object>& target) const override { return bool(target = Target_); }

private:
    Ref<Object> Target_;
};

// Holds a role instead of an object, so one animation can serve many players. It has to be built
// while a value set has the reference bound, as in WhileAssigned; otherwise InvalidAction_ decides
// what happens.
class ObjectReferenceTweenSegment : public AObjectTweenSegment {
public:
    // What to do when the player has nothing for the reference. An interval keeps the timing of what follows.
    enum class InvalidTargetAction { Ignore, ReplaceWithInterval, LogError };

    static void Describe(TypeBuilder<ObjectReferenceTweenSegment>& type);

    explicit ObjectReferenceTweenSegment(Ref<TweenObjectReference> target = {},
                                         Ref<ATweenObjectAction> objectAction = {})
        : AObjectTweenSegment(std::move(objectAction)), Target_(std::move(target)) {}

    bool TryGetTarget(Ref<Object>& target) const override;

private:
    void OnInvalidTarget(const Storyboard& sequence) const override;
    void AddInterval(const Storyboard& sequence) const;

    Ref<TweenObjectReference> Target_;
    // The constructor does not take this, so a segment made in code keeps Ignore unless the
    // described field is set.
    InvalidTargetAction InvalidAction_ = InvalidTargetAction::Ignore;
};

// Groups segments so that the parent storyboard places them as one tween. The list belongs to this
// segment, unlike that of PresetTweenSegment, which comes from an asset.
class SequenceTweenSegment : public ABaseTweenSegment, public virtual IParentTweenSegment {
public:
    static void Describe(TypeBuilder<SequenceTweenSegment>& type);

    explicit SequenceTweenSegment(TweenSegments sequence = {}, TweenAdditionType operation = TweenAdditionType::Append,
                                  float insertionPosition = 0)
        : ABaseTweenSegment(operation, insertionPosition), Sequence_(std::move(sequence)) {}

    void AddToSequence(const Storyboard& sequence) const override;
    TweenSegments GetChildSegments() const override { return Sequence_; }

private:
    TweenSegments Sequence_;
};

// Plays the list of a preset asset as one nested tween. Changing the preset affects each segment
// that refers to it at its next build.
class PresetTweenSegment : public ABaseTweenSegment, public virtual IParentTweenSegment {
public:
    static void Describe(TypeBuilder<PresetTweenSegment>& type);

    void AddToSequence(const Storyboard& sequence) const override;
    // A missing preset gives an empty list, so callers need no null check.
    TweenSegments GetChildSegments() const override { return Preset_ ? Preset_->GetSegments() : TweenSegments(); }

private:
    Ref<TweenAnimationPreset> Preset_;
};

// Adds empty time. It has its own enum because a pause can be appended or prepended here, but not
// inserted or joined.
class IntervalTweenSegment : public Object, public virtual ITweenSegment {
public:
    enum class AdditionOperation { AppendInterval, PrependInterval };

    static void Describe(TypeBuilder<IntervalTweenSegment>& type);

    void AddToSequence(const Storyboard& sequence) const override;

private:
    AdditionOperation Operation_ = AdditionOperation::AppendInterval;
    float Interval_ = 0;
};

// Adds one callback.
class ACallbackTweenSegment : public Object, public virtual ITweenSegment {
public:
    // There is no Join here, so this enum is separate from TweenAdditionType.
    enum class AdditionOperation { Append, Prepend, Insert };

    static void Describe(TypeBuilder<ACallbackTweenSegment>& type);

    void AddToSequence(const Storyboard& sequence) const override;

private:
    // Asked for while the storyboard is built; may be none.
    virtual Action<> GetCallbackAction() const = 0;

    AdditionOperation Operation_ = AdditionOperation::Append;
    // Used when Operation_ is Insert; 0 is the start of the storyboard.
    float Position_ = 0;
};

// Applies authored states to objects that are named directly, so the callback needs no bound
// reference.
class ObjectStateTweenSegment : public ACallbackTweenSegment {
public:
    static void Describe(TypeBuilder<ObjectStateTweenSegment>& type);

    explicit ObjectStateTweenSegment(std::vector<Ref<ObjectStatePreset>> statePresets = {})
        : StatePreset_(std::move(statePresets)) {}

private:
    Action<> GetCallbackAction() const override;

    StatePresetField StatePreset_;
};

// Values to set on whichever object has a role. It never stores that object, so one preset can
// serve several players.
class ObjectReferenceStatePreset : public Object {
public:
    static void Describe(TypeBuilder<ObjectReferenceStatePreset>& type);

    explicit ObjectReferenceStatePreset(Ref<TweenObjectReference> target = {}, StateValuePresets valuePresets = {})
        : Target_(std::move(target)), ValuePresets_(std::move(valuePresets)) {}

    const Ref<TweenObjectReference>& Target() const { return Target_; }
    const StateValuePresets& ValuePresets() const { return ValuePresets_; }
    // Takes the object as a parameter because Target_ is no longer bound when the callback runs;
    // the caller must have looked it up during the build.
    void ApplyTo(const Ref<Object>& target) const { ApplyValuePresets(ValuePresets_, target); }

private:
    Ref<TweenObjectReference> Target_;
    StateValuePresets ValuePresets_;
};

// The counterpart of ObjectStateTweenSegment for roles: its objects are looked up once for each
// build and then kept by the callback.
class ObjectReferenceStateTweenSegment : public ACallbackTweenSegment {
public:
    static void Describe(TypeBuilder<ObjectReferenceStateTweenSegment>& type);

    explicit ObjectReferenceStateTweenSegment(std::vector<Ref<ObjectReferenceStatePreset>> objectPresets = {})
        : ObjectPresets_(std::move(objectPresets)) {}

private:
    Action<> GetCallbackAction() const override;

    std::vector<Ref<ObjectReferenceStatePreset>> ObjectPresets_;
};

class StagelDestroySegment : public ACallbackTweenSegment {
public:
    static void Describe(TypeBuilder<StagelDestroySegment>& type);

private:
    Action<> GetCallbackAction() const override;

    // Has no constructor parameter and is filled through the described field "Stagel".
    Ref<SceneObject> Stagel_;
};

class OrmunEventTweenSegment : public ACallbackTweenSegment {
public:
    static void Describe(TypeBuilder<OrmunEventTweenSegment>& type);

    explicit OrmunEventTweenSegment(AuthoredEvent<> event = {}) : Event_(std::move(event)) {}

private:
    Action<> GetCallbackAction() const override;

    AuthoredEvent<> Event_;
};

} // namespace Qorv
