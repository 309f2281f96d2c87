/*
 * Turns elapsed time into progress. EvaluateEase divides time by duration, sends the eases from
 * InSine to InOutBounce to EaseOfFamily, which derives family and variant from the enum's number,
 * and handles the rest in a switch. The flashes call EvaluateEase again for the shape of a single
 * trip. The EaseFunctionOf overloads wrap an ease with its numbers, or a curve, into a callable.
 */
#include "engine/tween/Ease.h"

#include <algorithm>
#include <cmath>

#include "engine/math/Math.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/AnimationCurve.h"

namespace Engine {

REGISTER_ENUM(Ease, Unset, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
              InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo,
              InCirc, OutCirc, InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce,
              OutBounce, InOutBounce, Flash, InFlash, OutFlash, InOutFlash, Instant, Custom);

namespace {

// Must follow the order of Ease from InSine on, with three variants to a family, as EaseOfFamily
// converts by arithmetic.
enum class Family { Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Elastic, Back, Bounce };
enum class Variant { In, Out, InOut };
constexpr int VariantCount = 3;

// Four parabolas that meet at 1. Gravity is Span squared, so the first reaches 1 at t = 1 / Span;
// the second dips to 0.75 in its middle and is back at 0.25 + 0.75 = 1 at its ends.
float BounceOut(float t) {
    constexpr float Gravity = 7.5625f;
    constexpr float Span = 2.75f;
    const auto hop = [t](float peakTime, float peak) {
        const float fromPeak = t - peakTime / Span;
        return Gravity * fromPeak * fromPeak + peak;
    };
    if (t < 1 / Span) return hop(0, 0);
    if (t < 2 / Span) return hop(1.5f, 0.75f);
    if (t < 2.5f / Span) return hop(2.25f, 0.9375f);
    return hop(2.625f, 0.984375f);
}

float ElasticIn(float t, float amplitude, float period) {
    // asin needs an argument of at most 1. The phase makes the sine 1 / amplitude at t = 1, so the
    // swing arrives exactly at 1.
    amplitude = std::max(amplitude, 1.0f);
    const float phase = std::asin(1 / amplitude);
    return amplitude * std::exp2(10 * (t - 1)) * std::sin((t - 1) * 2 * Math::Pi / period + phase);
}

// Every family is written once, starting gently; its other two variants are mirror images of that.
float EaseIn(Family family, float t, float strength, float period) {
    // Pins both ends, since some formulas miss them: Expo would start at 2^-10, about 0.001.
    if (t == 0 || t == 1) return t;
    switch (family) {
    case Family::Sine: return 1 - std::cos(t * Math::Pi / 2);
    case Family::Quad: return t * t;
    case Family::Cubic: return t * t * t;
    case Family::Quart: return t * t * t * t;
    case Family::Quint: return t * t * t * t * t;
    case Family::Expo: return std::exp2(10 * (t - 1));
    case Family::Circ: return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
    case Family::Elastic: return ElasticIn(t, strength, period);
    case Family::Back: return t * t * ((strength + 1) * t - strength);
    case Family::Bounce: return 1 - BounceOut(1 - t);
    }
    return t;
}

float EaseOfFamily(Ease ease, float t, float strength, float period) {
    // OutCubic is number 9 and InSine 2, so the index is 7: 7 / 3 = 2 is Cubic and 7 % 3 = 1 is
    // Out.
    const int index = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    const auto family = static_cast<Family>(index / VariantCount);
    const auto variant = static_cast<Variant>(index % VariantCount);
    if (period == 0) period = variant == Variant::InOut ? 0.45f : 0.3f;
    if (variant == Variant::In) return EaseIn(family, t, strength, period);
    if (variant == Variant::Out) return 1 - EaseIn(family, 1 - t, strength, period);

    // Each half covers half the way, so it has to swing harder to overshoot as far.
    if (family == Family::Back) strength *= 1.525f;
    // InOutQuad at 0.25 gives 0.5 * 0.5 / 2 = 0.125, and at 0.75 the mirrored 0.875.
    return t < 0.5f ? EaseIn(family, 2 * t, strength, period) / 2 : 1 - EaseIn(family, 2 - 2 * t, strength, period) / 2;
}

float Flash(Ease tripEase, float t, float count, float power) {
    const int trips = std::max(1, static_cast<int>(std::lround(count)));
    // At t = 1 the product equals trips; the clamp keeps the last trip, with along at 1, instead
    // of starting another.
    const int trip = std::clamp(static_cast<int>(t * trips), 0, trips - 1);
    const float along = t * trips - trip;
    const float value = EvaluateEase(tripEase, trip % 2 == 0 ? along : 1 - along);

    // A weakened flash stays near the value on which it will end.
    const float rest = static_cast<float>(trips % 2);
    // With two trips and a power of 1, t = 0.5 has value 1, rest 0 and weakness 0.5, which gives
    // 0.5. A negative power weakens the start instead, pulling it towards 0.
    const float weakness = power >= 0 ? power * t : -power * (1 - t);
    return value + ((power >= 0 ? rest : 0) - value) * weakness;
}

} // namespace

float EvaluateEase(Ease ease, float time, float duration, float strength, float period) {
    // Without a duration the motion counts as finished.
    const float t = duration > 0 ? time / duration : 1;
    // The period turns from seconds into a share of the duration, as ElasticIn works in t. The
    // flashes below take it unchanged as their power.
    if (ease >= Ease::InSine && ease <= Ease::InOutBounce)
        return EaseOfFamily(ease, t, strength, duration > 0 ? period / duration : 0);
    switch (ease) {
    case Ease::Linear: return t;
    case Ease::Flash: return Flash(Ease::Linear, t, strength, period);
    case Ease::InFlash: return Flash(Ease::InQuad, t, strength, period);
    case Ease::OutFlash: return Flash(Ease::OutQuad, t, strength, period);
    case Ease::InOutFlash: return Flash(Ease::InOutQuad, t, strength, period);
    case Ease::Instant: return 1;
    // Unset and Custom end here. DefaultEase must have a case or family of its own, or this call
    // would repeat forever.
    default: return EvaluateEase(DefaultEase, t);
    }
}

EaseFunction EaseFunctionOf(Ease ease, float strength, float period) {
    return [=](float time, float duration) { return EvaluateEase(ease, time, duration, strength, period); };
}

EaseFunction EaseFunctionOf(const AnimationCurve& curve) {
    // The lambda below reads the last key, so an empty curve can't reach it.
    if (curve.Keys().empty()) return EaseFunctionOf(Ease::Linear);
    return [curve](float time, float duration) { return curve.Evaluate(time / duration * curve.Keys().back().time); };
}

} // namespace Engine
