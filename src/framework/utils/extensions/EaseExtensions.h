#pragma once
// Reading and mirroring eases and curves, for animations that also play backwards.

#include "engine/Engine.h"
#include "engine/tween/AnimationCurve.h"
#include "engine/tween/Ease.h"

namespace Qorv {

namespace EaseExtensions {

// `time` is the share of the duration that has passed.
float Evaluate(Ease ease, float time);
float Evaluate(Ease ease, float from, float to, float time);
// In for out and out for in; linear for an ease that has no mirror image.
Ease GetInverse(Ease ease);

} // namespace EaseExtensions

// Each mirrors within the range of the keys, and throws for a curve without any.
namespace AnimationCurveExtensions {

void FlipX(AnimationCurve& curve);
void FlipY(AnimationCurve& curve);
void FlipXY(AnimationCurve& curve);

} // namespace AnimationCurveExtensions
} // namespace Qorv
