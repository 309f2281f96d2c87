// Lets asset files write a step of an animation in one line, as docs/framework/tweens.md shows, by turning that line
// into the segments and actions that it stands for.

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/tweens/TweenSequence.h"

namespace Qorv {
namespace {

// Looks for the name with the suffix first: "ImageFade" finds TweenActions::ImageFadeTweenAction,
// and the bare name is tried only if there is no such type.
const Type& ActionNamed(const std::string& name) {
    const Type* action = Type::Find("TweenActions::" + name + "TweenAction");
    if (!action) action = Type::Find("TweenActions::" + name);
    if (!action) throw InvalidDataException(Format("There is no tween action \"{0}\".", name));
    return *action;
}

// The first field whose name starts with "End" receives the step's "To", so an action with several
// such fields depends on their order. It is asked only when a step has a "To", which lets actions
// without an end value be written too.
std::string_view EndFieldOf(const Type& action) {
    for (const Field& field : action.Fields())
        if (field.Name().starts_with("End")) return field.Name();
    throw InvalidDataException(Format("A {0} has no end value for \"To\" or \"From\".", action.Name()));
}

JsonValue ExpandTween(const JsonValue& step) {
    const Type& actionType = ActionNamed(step["Do"].AsString());
    // A leading '#' points at an object directly, and "#." is assumed when the step has no "On".
    // Other text, such as "test/hero", names a reference that is bound elsewhere.
    const std::string target = step.Find("On") ? step["On"].AsString() : "#.";
    JsonValue segment =
        JsonValue::Object({{"$type", target.starts_with('#') ? "ObjectTweenSegment" : "ObjectReferenceTweenSegment"},
                           {"Target", target}});
    JsonValue action = JsonValue::Object({{"$type", actionType.QualifiedName()}});
    // Keys that aren't handled here go to the action under their own names, so "Duration", "Delay"
    // or "Ease" need no mention. "InvalidAction" is a field of the segment, and "From" was dealt
    // with by ExpandTweenWithStart.
    for (const auto& [key, value] : step.Members()) {
        if (key == "InvalidAction")
            segment.Set(key, value);
        else if (key != "Do" && key != "On" && key != "From")
            action.Set(key == "To" ? EndFieldOf(actionType) : key, value);
    }
    segment.Set("ObjectAction", action);
    return segment;
}

// The start value is a tween that takes no time, and it doesn't wait for the delay.
JsonValue ExpandTweenWithStart(const JsonValue& step) {
    // With "From": 4 and "To": 8 this makes a jump to 4, followed in the same sequence by the
    // tween to 8. Only the second keeps the step's delay, duration and ease.
    JsonValue start = JsonValue::Object({{"Do", step["Do"]}, {"To", step["From"]}, {"Duration", 0}});
    if (step.Find("On")) start.Set("On", step["On"]);
    return JsonValue::Object(
        {{"$type", "SequenceTweenSegment"}, {"Sequence", JsonValue::Array({ExpandTween(start), ExpandTween(step)})}});
}

// "Do" wins over the other keys. Among those, the later check overwrites the type set by an
// earlier one.
JsonValue ExpandUnplaced(const JsonValue& step) {
    if (step.Find("Do")) return step.Find("From") ? ExpandTweenWithStart(step) : ExpandTween(step);
    JsonValue segment = step;
    if (step.Find("Preset")) segment.Set("$type", "PresetTweenSegment");
    if (step.Find("Sequence")) segment.Set("$type", "SequenceTweenSegment");
    if (step.Find("Event")) segment.Set("$type", "OrmunEventTweenSegment");
    if (step.Find("StatePreset")) segment.Set("$type", "ObjectStateTweenSegment");
    return segment;
}

JsonValue ExpandSegment(const JsonValue& json) {
    if (json.IsNumber()) return JsonValue::Object({{"$type", "IntervalTweenSegment"}, {"Interval", json}});
    if (json.IsString()) return JsonValue::Object({{"$type", "PresetTweenSegment"}, {"Preset", json}});
    // Segments that have a type already, such as those nested by ExpandTweenWithStart, pass
    // unchanged and state their own operation.
    if (json.Find("$type")) return json;

    JsonValue step = json;
    // "At" has to go before the expansion, or ExpandTween would copy it into the action as a
    // field.
    step.Remove("At");
    JsonValue segment = ExpandUnplaced(step);
    const JsonValue& place = json["At"];
    if (place.IsString()) segment.Set("Operation", place);
    // "At": 0.5 inserts the segment at 0.5, whereas text such as "Join" is the operation itself.
    // Events and state presets keep their place in a field of another name. Without "At" no
    // operation is set.
    if (place.IsNumber()) {
        const bool isCallback = json.Find("Event") || json.Find("StatePreset");
        segment.Set("Operation", "Insert");
        segment.Set(isCallback ? "Position" : "InsertionPosition", place);
    }
    return segment;
}

} // namespace

void ITweenSegment::Describe(TypeBuilder<ITweenSegment>& type) {
    type.ShortForm(&ExpandSegment);
}

} // namespace Qorv
