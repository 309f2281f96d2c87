/*
 * Evaluates eases and finds their mirror images by enum arithmetic, and flips animation curves by
 * rewriting a copy of their keys and handing it back.
 */
#include "framework/utils/extensions/EaseExtensions.h"

#include <algorithm>

namespace Qorv {
namespace {

void Flip(AnimationCurve& curve, float CurveKey::*axis) {
    std::vector<CurveKey> keys = curve.Keys();
    if (keys.empty()) throw InvalidOperationException("A curve without keys can't be flipped.");
    // The extremes are copies, so they stay fixed while the loop rewrites the keys. With values 1,
    // 2 and 4 the results are 4, 3 and 1.
    const auto [lowest, highest] = std::ranges::minmax(keys, {}, axis);
    for (CurveKey& key : keys) {
        key.*axis = highest.*axis - (key.*axis - lowest.*axis);
        key.inTangent = -key.inTangent;
        key.outTangent = -key.outTangent;
    }
    curve.Keys(std::move(keys));
}

} // namespace

float EaseExtensions::Evaluate(Ease ease, float time) {
    return EvaluateEase(ease, time);
}

float EaseExtensions::Evaluate(Ease ease, float from, float to, float time) {
    // An ease value outside 0 to 1 carries past the ends: 1.1 between 0 and 10 gives 11.
    return Math::LerpUnclamped(from, to, EvaluateEase(ease, time));
}

Ease EaseExtensions::GetInverse(Ease ease) {
    if (ease < Ease::InSine || ease > Ease::InOutBounce) return Ease::Linear;
    // The families stand in threes: in, out, in-out.
    constexpr int stepToMirror[] = {1, -1, 0};
    // InSine has remainder 0 and moves one up; an in-out ease has remainder 2 and stays itself.
    const int number = static_cast<int>(ease);
    return static_cast<Ease>(number + stepToMirror[(number - static_cast<int>(Ease::InSine)) % 3]);
}

void AnimationCurveExtensions::FlipX(AnimationCurve& curve) {
    Flip(curve, &CurveKey::time);
}

void AnimationCurveExtensions::FlipY(AnimationCurve& curve) {
    Flip(curve, &CurveKey::value);
}

void AnimationCurveExtensions::FlipXY(AnimationCurve& curve) {
    FlipX(curve);
    FlipY(curve);
}

} // namespace Qorv
