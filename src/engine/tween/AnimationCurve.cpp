#include "engine/tween/AnimationCurve.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

float Between(const CurveKey& from, const CurveKey& to, float time) {
    if (std::isinf(from.outTangent) || std::isinf(to.inTangent)) return from.value;
    const float span = to.time - from.time;
    const float done = (time - from.time) / span;
    const float left = 1 - done;
    const float bend = span * done * left * (left * from.outTangent - done * to.inTangent);
    return from.value + (to.value - from.value) * done * done * (3 - 2 * done) + bend;
}

} // namespace

AnimationCurve::AnimationCurve(std::vector<CurveKey> keys) {
    Keys(std::move(keys));
}

AnimationCurve AnimationCurve::Linear(float startTime, float startValue, float endTime, float endValue) {
    const float slope = startTime == endTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return AnimationCurve({{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}});
}

AnimationCurve AnimationCurve::Smooth(float startTime, float startValue, float endTime, float endValue) {
    return AnimationCurve({{startTime, startValue}, {endTime, endValue}});
}

float AnimationCurve::Evaluate(float time) const {
    if (keys_.empty()) return 0;
    const auto next = std::ranges::upper_bound(keys_, time, {}, &CurveKey::time);
    if (next == keys_.begin()) return next->value;
    if (next == keys_.end()) return keys_.back().value;
    return Between(*(next - 1), *next, time);
}

void AnimationCurve::Keys(std::vector<CurveKey> keys) {
    keys_ = std::move(keys);
    std::ranges::stable_sort(keys_, {}, &CurveKey::time);
}

} // namespace Engine
