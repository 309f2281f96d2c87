#pragma once
// An author's choice of ease: one of the engine's with its parameters, or a curve. Asset files may give just the name,
// "OutBack", or just the curve's keys.

#include "engine/Engine.h"
#include "engine/tween/AnimationCurve.h"
#include "engine/tween/Tween.h"

namespace Qorv {

enum class EaseType { Ease, Curve };

class EaseBundle {
public:
    static void Describe(TypeBuilder<EaseBundle>& type);

    EaseBundle() = default;
    explicit EaseBundle(Ease ease) : Ease_(ease) {}
    explicit EaseBundle(AnimationCurve curve) : EaseType_(EaseType::Curve), Curve_(std::move(curve)) {}

    EaseType GetEaseType() const { return EaseType_; }
    const AnimationCurve& GetAnimationCurve() const { return Curve_; }
    Ease EaseFunction() const { return Ease_ == Ease::Unset ? Ease::Linear : Ease_; }
    bool IsElasticEase() const { return IsBetween(Ease::InElastic, Ease::InOutElastic); }
    bool IsBackEase() const { return IsBetween(Ease::InBack, Ease::InOutBack); }
    bool IsFlashEase() const { return IsBetween(Ease::Flash, Ease::InOutFlash); }

    Tween SetEase(const Tween& tween) const;
    // For the same motion played the other way.
    void Invert();

private:
    bool IsBetween(Ease first, Ease last) const;

    EaseType EaseType_ = EaseType::Ease;
    Ease Ease_ = Ease::Linear;
    AnimationCurve Curve_;
    float Amplitude_ = DefaultOvershoot;
    float Period_ = 0;
    float Overshoot_ = DefaultOvershoot;
    int Count_ = 1;   // Of flashes: an even number ends on the start value, an odd one on the end value.
    float Power_ = 0; // Flashes die down at 1, stay level at 0 and build up at -1.
};

} // namespace Qorv
