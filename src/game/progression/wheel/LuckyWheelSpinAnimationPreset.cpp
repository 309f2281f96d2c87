/*
 * Builds the parts of a spin as speed changes on a storyboard: one speed for the idle wheel, a
 * higher one after the start, and a stop animation that comes with the base. The preset holds one
 * animation of each kind and hands them to its base class through overrides.
 */
#include "game/progression/wheel/LuckyWheelSpinAnimationPreset.h"

#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"

namespace Entities {

// The preset alone is registered here, since it holds its animations by value and describes them
// as its own fields.
REGISTER_TYPE(LuckyWheelSpinAnimationPreset);

void LuckyWheelSpinEnableAnimation::Describe(TypeBuilder<LuckyWheelSpinEnableAnimation>& type) {
    type.Base<ALuckyWheelAnimation>();
    type.Field("InitialSpinSpeed", &LuckyWheelSpinEnableAnimation::InitialSpinSpeed_);
    type.Field("InitialDuration", &LuckyWheelSpinEnableAnimation::InitialDuration_);
}

void LuckyWheelSpinEnableAnimation::PopulateSequenceDynamic(const Storyboard& sequence) {
    sequence.Append(ChangeSpeed(InitialSpinSpeed_, InitialDuration_));
}

void LuckyWheelSpinStartAnimation::Describe(TypeBuilder<LuckyWheelSpinStartAnimation>& type) {
    type.Base<ALuckyWheelAnimation>();
    type.Field("TargetSpinSpeed", &LuckyWheelSpinStartAnimation::TargetSpinSpeed_);
    type.Field("StartDuration", &LuckyWheelSpinStartAnimation::StartDuration_);
    type.Field("RandomStartRotation", &LuckyWheelSpinStartAnimation::RandomStartRotation_);
    type.Field("RandomWaitTime", &LuckyWheelSpinStartAnimation::RandomWaitTime_);
}

void LuckyWheelSpinStartAnimation::PopulateSequenceDynamic(const Storyboard& sequence) {
    sequence.Append(ChangeSpeed(TargetSpinSpeed_, StartDuration_));
    // The wait follows the speed change, so the wheel turns at full speed throughout. With the
    // defaults it lasts between 0 and 1 at speed 360, which adds at most 360 × 1 = 360 to the
    // rotation.
    if (RandomStartRotation_) sequence.AppendInterval(Random::Range(0.0f, RandomWaitTime_));
}

void LuckyWheelSpinAnimationPreset::Describe(TypeBuilder<LuckyWheelSpinAnimationPreset>& type) {
    type.Base<ALuckyWheelAnimationPreset>();
    type.Field("EnableAnimation", &LuckyWheelSpinAnimationPreset::EnableAnimation_);
    type.Field("StartAnimation", &LuckyWheelSpinAnimationPreset::StartAnimation_);
    type.Field("StopAnimation", &LuckyWheelSpinAnimationPreset::StopAnimation_);
}

} // namespace Entities
