#pragma once
// An authored animation is a list of segments, each of which adds itself to the storyboard that is being built. Here
// are the lists that can be shared or added to others; TweenSegments.h has the kinds of segment.

#include "engine/Engine.h"
#include "engine/json/JsonValue.h"
#include "engine/tween/Storyboard.h"

namespace Qorv {

class ITweenSegment {
public:
    static void Describe(TypeBuilder<ITweenSegment>& type);

    virtual ~ITweenSegment() = default;
    virtual void AddToSequence(const Storyboard& sequence) const = 0;
};

using TweenSegments = std::vector<Ref<ITweenSegment>>;

// In their order; empty entries are passed over.
void AddSegments(const Storyboard& sequence, const TweenSegments& segments);

enum class TweenAdditionType { Append, Prepend, Insert, Join };

// Where a tween goes in a storyboard.
class TweenAdditionOperation {
public:
    static void Describe(TypeBuilder<TweenAdditionOperation>& type);

    TweenAdditionOperation(TweenAdditionType operation = TweenAdditionType::Append, float insertionPosition = 0)
        : Operation_(operation), InsertionPosition_(insertionPosition) {}

    TweenAdditionType Operation() const { return Operation_; }
    Storyboard Apply(const Storyboard& sequence, const Tween& tween) const;
    // "Join", "Insert (0.5s)"
    std::string GetSummaryPrefix() const;

private:
    TweenAdditionType Operation_;
    float InsertionPosition_;
};

// In asset files it may be just the list.
class TweenSequence {
public:
    static void Describe(TypeBuilder<TweenSequence>& type);

    const TweenSegments& Segments() const { return Segments_; }
    Storyboard CreateSequence() const;

private:
    TweenSegments Segments_;
};

class AdditiveTweenSequence : public TweenSequence {
public:
    static void Describe(TypeBuilder<AdditiveTweenSequence>& type);

    void ApplyTo(const Storyboard& sequence) const { Operation_.Apply(sequence, CreateSequence()); }

private:
    TweenAdditionOperation Operation_;
};

class ATweenPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<ATweenPreset>& type);
};

// An animation in a file of its own. It reaches objects through the references of whoever plays it.
class TweenAnimationPreset : public ATweenPreset {
public:
    static void Describe(TypeBuilder<TweenAnimationPreset>& type);

    // None if the preset has no sequence.
    Storyboard CreateSequence() const { return Sequence_ ? Sequence_->CreateSequence() : Storyboard(); }
    TweenSegments GetSegments() const { return Sequence_ ? Sequence_->Segments() : TweenSegments(); }

private:
    std::optional<TweenSequence> Sequence_;
};

// The short form of every class that has "Segments": a list alone stands for them.
JsonValue ExpandSegmentList(const JsonValue& json);

} // namespace Qorv
