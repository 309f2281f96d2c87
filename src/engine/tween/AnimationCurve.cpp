/*
 * Evaluates curves made of cubic Hermite pieces and converts them to and from JSON. The
 * constructor, and with it the factories and the JSON reader, hands its keys to the Keys setter,
 * which sorts them by time. Evaluate relies on that order for its binary search and leaves the
 * piece between two neighbours to Between.
 */
#include "engine/tween/AnimationCurve.h"

#include <algorithm>
#include <cmath>

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {

namespace {

// Blends the values with a smoothstep and adds a bend from the slopes that vanishes at both keys.
// From (0, 0) to (1, 1) with slopes of 1, time 0.25 gives 0.15625 + 0.09375 = 0.25, a straight
// line.
float Between(const CurveKey& from, const CurveKey& to, float time) {
    if (std::isinf(from.outTangent) || std::isinf(to.inTangent)) return from.value;
    // Never zero when called from Evaluate, which picks keys with from.time <= time < to.time.
    const float span = to.time - from.time;
    const float done = (time - from.time) / span;
    const float left = 1 - done;
    const float bend = span * done * left * (left * from.outTangent - done * to.inTangent);
    return from.value + (to.value - from.value) * done * done * (3 - 2 * done) + bend;
}

AnimationCurve Read(const JsonValue& json) {
    std::vector<CurveKey> keys;
    for (const JsonValue& key : json.Items()) {
        if (!key.IsArray() || key.Size() < 2 || key.Size() > 4) key.ThrowExpected("[time, value] and up to two slopes");
        const float slopeIn = key.Size() > 2 ? key[2].AsFloat() : 0;
        // A lone slope serves both sides of the key.
        keys.push_back({key[0].AsFloat(), key[1].AsFloat(), slopeIn, key.Size() > 3 ? key[3].AsFloat() : slopeIn});
    }
    return AnimationCurve(std::move(keys));
}

JsonValue Write(const AnimationCurve& curve) {
    JsonValue json = JsonValue::Array();
    for (const CurveKey& key : curve.Keys())
        json.Add(JsonValue::Array({key.time, key.value, key.inTangent, key.outTangent}));
    return json;
}

} // namespace

void AnimationCurve::Describe(TypeBuilder<AnimationCurve>& type) {
    type.Converted(Read, Write);
}

AnimationCurve::AnimationCurve(std::vector<CurveKey> keys) {
    Keys(std::move(keys));
}

AnimationCurve AnimationCurve::Linear(float startTime, float startValue, float endTime, float endValue) {
    // Two keys at the same time would divide by zero, so they get level slopes.
    const float slope = startTime == endTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return AnimationCurve({{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}});
}

AnimationCurve AnimationCurve::Smooth(float startTime, float startValue, float endTime, float endValue) {
    return AnimationCurve({{startTime, startValue}, {endTime, endValue}});
}

float AnimationCurve::Evaluate(float time) const {
    if (keys_.empty()) return 0;
    // Finds the first key strictly later than the time. Where keys share a time, the last of them
    // therefore applies from that moment on.
    const auto next = std::ranges::upper_bound(keys_, time, {}, &CurveKey::time);
    if (next == keys_.begin()) return next->value;
    if (next == keys_.end()) return keys_.back().value;
    return Between(*(next - 1), *next, time);
}

void AnimationCurve::Keys(std::vector<CurveKey> keys) {
    keys_ = std::move(keys);
    // Stable, because the given order of keys at the same time decides which way the value jumps.
    std::ranges::stable_sort(keys_, {}, &CurveKey::time);
}

} // namespace Engine
