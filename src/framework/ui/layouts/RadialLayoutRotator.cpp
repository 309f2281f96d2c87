/*
 * Turns a chosen segment into one target angle for the rotating part and spins it there with a
 * tween. A call by index or by component is first resolved to a layout element, whose angle and
 * arc give a random stopping angle. RotateToAngle then adds the full turns and starts the spin.
 */
#include "framework/ui/layouts/RadialLayoutRotator.h"

#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/numbers/AngleUtils.h"

namespace Qorv {

REGISTER_TYPE(RadialLayoutRotator);

void RadialLayoutRotator::Describe(TypeBuilder<RadialLayoutRotator>& type) {
    type.Base<Component>();
    type.Field("RotatingPart", &RadialLayoutRotator::RotatingPart_);
    type.Field("RadialLayout", &RadialLayoutRotator::RadialLayout_);
    type.Field("RotationEase", &RadialLayoutRotator::RotationEase_);
    type.Field("Clockwise", &RadialLayoutRotator::Clockwise_);
    type.Field("SpinDuration", &RadialLayoutRotator::SpinDuration_);
    type.Field("SpinRotations", &RadialLayoutRotator::SpinRotations_);
    type.Field("AngleSafeZone", &RadialLayoutRotator::AngleSafeZone_);
    type.Field("IgnoreTimeScale", &RadialLayoutRotator::IgnoreTimeScale_);
    // The cast picks the overload that takes an index; the name alone would be ambiguous.
    type.Method<static_cast<void (RadialLayoutRotator::*)(int)>(&RadialLayoutRotator::RotateToSegment)>(
        "RotateToSegment");
    type.Method<&RadialLayoutRotator::RotateToAngle>("RotateToAngle");
    type.Method<&RadialLayoutRotator::ResetRotation>("ResetRotation");
}

void RadialLayoutRotator::RotateToSegment(int index) {
    if (!RadialLayout_) return;
    const auto& elements = RadialLayout_->Elements();
    if (index < 0 || index >= static_cast<int>(elements.size())) return Debug::LogError("Element index out of range!");
    RotateToSegment(*elements[index]);
}

void RadialLayoutRotator::RotateToSegment(const Component& part) {
    if (const auto element = part.GetComponent<RadialLayoutElement>()) RotateToSegment(*element);
}

void RadialLayoutRotator::RotateToSegment(const RadialLayoutElement& element) {
    // Turning the part by the opposite of the element's own angle brings that element to zero.
    // With a middle of 30, an arc of 60 and a safe zone of 2, reach is 28 and the stop lies
    // between 2 and 58.
    const float middle = AngleUtils::Normalize(-element.GetTransform().LocalEulerAngles().z);
    const float reach = element.CurrentArc() / 2 - AngleSafeZone_;
    RotateToAngle(Random::Range(middle - reach, middle + reach));
}

void RadialLayoutRotator::RotateToAngle(float angle) {
    if (!RotatingPart_) return;
    // Whole turns leave the final direction unchanged: for angle 30 and 3 turns the end value is
    // 1110, or -1050 clockwise, and both equal 30. A fractional SpinRotations_ would shift the
    // stop.
    const float turns = 360 * SpinRotations_;
    const Tween spin = Tweens::RotateLocal(*RotatingPart_, {0, 0, Clockwise_ ? angle - turns : angle + turns},
                                           SpinDuration_, RotateMode::FastBeyond360);
    RotationEase_.SetEase(spin.Unscaled(IgnoreTimeScale_));
}

void RadialLayoutRotator::ResetRotation() {
    if (RotatingPart_) RotatingPart_->Rotation(Quaternion::Identity());
}

} // namespace Qorv
