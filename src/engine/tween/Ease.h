#pragma once
// Eases shape a motion: they turn the share of time that has passed into the share of the way that is done.

#include <functional>

namespace Engine {

class AnimationCurve;

// Stored by number as well as by name: the order is fixed.
// clang-format off
enum class Ease {
    Unset, // Stands for DefaultEase.
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    Flash, InFlash, OutFlash, InOutFlash,
    Instant, // At the end from the first moment on.
    Custom,  // Stands for a curve or function given elsewhere; by itself it is DefaultEase.
};
// clang-format on

inline constexpr Ease DefaultEase = Ease::OutQuad;
inline constexpr float DefaultOvershoot = 1.70158f;

// What the two numbers of an ease mean depends on its family:
//   Back     strength: how far it overshoots
//   Elastic  strength: the amplitude; period: seconds of one swing, 0 for one that suits the duration
//   Flash    strength: the number of trips there or back; period: from 1 (dies down) over 0 to -1 (builds up)
float EvaluateEase(Ease ease, float time, float duration = 1, float strength = DefaultOvershoot, float period = 0);

using EaseFunction = std::function<float(float time, float duration)>;

EaseFunction EaseFunctionOf(Ease ease, float strength = DefaultOvershoot, float period = 0);

// The curve is stretched so that its last key falls on the end of the duration.
EaseFunction EaseFunctionOf(const AnimationCurve& curve);

} // namespace Engine
