#pragma once
// Tweens that the library lacks. Each has what it moves as its target, and plays by itself like any other.

#include "engine/Engine.h"
#include "engine/tween/Shortcuts.h"

namespace Engine {
class InputField;
}

namespace Qorv::TarnelExtensions {

// Each of these adds only its own change, so any number can run on one transform, also while it moves.
Tween DOBlendablePunchPosition(Transform& target, Vector3 punch, float duration, PunchStyle style = {});
Tween DOBlendablePunchLocalPosition(Transform& target, Vector3 punch, float duration, PunchStyle style = {});
Tween DOBlendablePunchScale(Transform& target, Vector3 punch, float duration, PunchStyle style = {});
// Back and forth along `strength`.
Tween DOBlendableShakeLocalPosition(Transform& target, float duration, Vector3 strength, ShakeStyle style = {});

// Gives the point to aim at in place of the position of the transform. It is asked at every step.
using TargetMod = Callback<Vector3(Transform&)>;

// These follow `to` while it moves, and end exactly on it. With `rotate`, the transform looks where it is going.
Tween DOMove(Transform& transform, Transform& to, float duration, TargetMod targetMod = {});
// The arc bulges at right angles to both the way and `forwardVector`.
Tween DOMoveParabola(Transform& transform, Transform& to, Vector3 forwardVector, float amplitude, float duration,
                     bool rotate = false, TargetMod targetMod = {});
Tween DOMoveParabolaWithNormal(Transform& transform, Transform& to, Vector3 normalVector, float amplitude,
                               float duration, bool rotate = false, TargetMod targetMod = {});

// 0 at both ends and 1 in the middle.
float GetParabolaParam(float progress);
const EaseFunction& ParabolaEase();

// The field's listeners hear of every step.
Tween DOText(InputField& target, std::string endValue, float duration, TypingStyle style = {});

Tween DOSizeDeltaX(RectTransform& target, float endValue, float duration, bool snapping = false);
Tween DOSizeDeltaY(RectTransform& target, float endValue, float duration, bool snapping = false);

} // namespace Qorv::TarnelExtensions
