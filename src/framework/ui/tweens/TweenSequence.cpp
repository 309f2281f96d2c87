/*
 * Builds storyboards from lists of segments and decides where each tween goes. CreateSequence
 * starts an empty storyboard and hands it to each segment in turn; tween segments come back
 * through TweenAdditionOperation::Apply to be placed.
 */
#include "framework/ui/tweens/TweenSequence.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(TweenAdditionType, Append, Prepend, Insert, Join);
REGISTER_TYPE(ATweenPreset);
REGISTER_TYPE(TweenAnimationPreset);

// The order matters, because where an appended or joined tween starts depends on what was added
// before it.
void AddSegments(const Storyboard& sequence, const TweenSegments& segments) {
    for (const Ref<ITweenSegment>& segment : segments)
        if (segment) segment->AddToSequence(sequence);
}

void TweenAdditionOperation::Describe(TypeBuilder<TweenAdditionOperation>& type) {
    type.Field("Operation", &TweenAdditionOperation::Operation_);
    type.Field("InsertionPosition", &TweenAdditionOperation::InsertionPosition_);
    type.ShortForm("Operation");
}

// The position counts for Insert alone. The throw is reached when the stored value is outside the
// enum.
Storyboard TweenAdditionOperation::Apply(const Storyboard& sequence, const Tween& tween) const {
    switch (Operation_) {
    case TweenAdditionType::Append: return sequence.Append(tween);
    case TweenAdditionType::Prepend: return sequence.Prepend(tween);
    case TweenAdditionType::Insert: return sequence.Insert(InsertionPosition_, tween);
    case TweenAdditionType::Join: return sequence.Join(tween);
    }
    throw ArgumentOutOfRangeException("There is no such way to add a tween.");
}

std::string TweenAdditionOperation::GetSummaryPrefix() const {
    if (Operation_ != TweenAdditionType::Insert) return ToString(Operation_);
    return Format("{0} ({1}s)", ToString(Operation_), InsertionPosition_);
}

void TweenSequence::Describe(TypeBuilder<TweenSequence>& type) {
    type.Field("Segments", &TweenSequence::Segments_).Was("Sequence");
    type.ShortForm(&ExpandSegmentList);
}

// Each call builds a new storyboard and reads the references bound at that moment, so it belongs
// inside the binding.
Storyboard TweenSequence::CreateSequence() const {
    const Storyboard sequence = Storyboard::Create();
    AddSegments(sequence, Segments_);
    return sequence;
}

void AdditiveTweenSequence::Describe(TypeBuilder<AdditiveTweenSequence>& type) {
    type.Base<TweenSequence>();
    type.Field("Operation", &AdditiveTweenSequence::Operation_);
}

void ATweenPreset::Describe(TypeBuilder<ATweenPreset>& type) {
    type.Base<DataAsset>();
}

void TweenAnimationPreset::Describe(TypeBuilder<TweenAnimationPreset>& type) {
    type.Base<ATweenPreset>();
    type.Field("Sequence", &TweenAnimationPreset::Sequence_);
}

// A list [a, b] becomes {"Segments": [a, b]}; anything that is not a list is returned unchanged.
JsonValue ExpandSegmentList(const JsonValue& json) {
    return json.IsArray() ? JsonValue::Object({{"Segments", json}}) : json;
}

} // namespace Qorv
