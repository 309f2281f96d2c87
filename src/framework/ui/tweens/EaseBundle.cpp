/*
 * Holds an author's ease and puts it on a tween. EaseType_ decides whether the curve or the named
 * ease counts, and for a named ease the family it belongs to decides which parameters go along.
 * The short form is expanded to the full object, so that the described fields can be read from it.
 */
#include "framework/ui/tweens/EaseBundle.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/EaseExtensions.h"

namespace Qorv {

REGISTER_ENUM(EaseType, Ease, Curve);

namespace {

JsonValue ExpandNameOrCurve(const JsonValue& json) {
    // "OutBack" becomes {"EaseType": "Ease", "Ease": "OutBack"}. An object is taken to be complete
    // and passes unchanged.
    if (json.IsString()) return JsonValue::Object({{"EaseType", "Ease"}, {"Ease", json}});
    return json.IsArray() ? JsonValue::Object({{"EaseType", "Curve"}, {"Curve", json}}) : json;
}

} // namespace

void EaseBundle::Describe(TypeBuilder<EaseBundle>& type) {
    type.Field("EaseType", &EaseBundle::EaseType_);
    type.Field("Ease", &EaseBundle::Ease_);
    type.Field("Curve", &EaseBundle::Curve_);
    type.Field("Amplitude", &EaseBundle::Amplitude_);
    type.Field("Period", &EaseBundle::Period_);
    type.Field("Overshoot", &EaseBundle::Overshoot_);
    type.Field("Count", &EaseBundle::Count_);
    type.Field("Power", &EaseBundle::Power_);
    type.ShortForm(&ExpandNameOrCurve);
}

Tween EaseBundle::SetEase(const Tween& tween) const {
    // A curve that was left out is a straight line.
    if (EaseType_ == EaseType::Curve) return Curve_.Keys().empty() ? tween.Eased(Ease::Linear) : tween.Eased(Curve_);
    if (EaseType_ != EaseType::Ease) throw ArgumentOutOfRangeException("There is no such ease type.");
    // Each family reads only its own parameters: OutBack takes Overshoot_ and ignores Amplitude_,
    // Period_, Count_ and Power_.
    if (IsElasticEase()) return tween.Eased(Ease_, Amplitude_, Period_);
    if (IsBackEase()) return tween.Eased(Ease_, Overshoot_);
    if (IsFlashEase()) return tween.Eased(Ease_, static_cast<float>(Count_), Power_);
    return tween.Eased(EaseFunction());
}

void EaseBundle::Invert() {
    if (EaseType_ == EaseType::Curve) return AnimationCurveExtensions::FlipXY(Curve_);
    if (EaseType_ != EaseType::Ease) throw ArgumentOutOfRangeException("There is no such ease type.");
    Ease_ = EaseExtensions::GetInverse(Ease_);
}

// Relies on the members of a family standing side by side in the Ease enum. It is false for a
// curve, whatever Ease_ still holds.
bool EaseBundle::IsBetween(Ease first, Ease last) const {
    return EaseType_ == EaseType::Ease && Ease_ >= first && Ease_ <= last;
}

} // namespace Qorv
