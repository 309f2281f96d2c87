/*
 * Moves a pointer along the layout's arc and turns it round at either end. The start and stop
 * animations change only the speed; Update combines that with a direction of its own, then sets
 * the pointer's angle and position.
 */
#include "game/progression/wheel/LuckyWheelBounceBarAnimationPreset.h"

#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "framework/ui/layouts/EnhancedRadialLayout.h"
#include "framework/utils/numbers/AngleUtils.h"
#include "game/progression/wheel/LuckyWheelController.h"

namespace Entities {

REGISTER_TYPE(LuckyWheelBounceBarAnimationPreset);

void LuckyWheelBounceBarStartAnimation::Describe(TypeBuilder<LuckyWheelBounceBarStartAnimation>& type) {
    type.Base<ALuckyWheelAnimation>();
    type.Field("TargetSpeed", &LuckyWheelBounceBarStartAnimation::TargetSpeed_);
    type.Field("StartDuration", &LuckyWheelBounceBarStartAnimation::StartDuration_);
    type.Field("RandomInitialPosition", &LuckyWheelBounceBarStartAnimation::RandomInitialPosition_);
}

void LuckyWheelBounceBarStartAnimation::PopulateSequenceDynamic(const Storyboard& sequence) {
    // The cast is unchecked, so this animation may belong only to a wheel whose preset is a bounce
    // bar.
    auto& bar = static_cast<LuckyWheelBounceBarAnimationPreset&>(Parent()->AnimationPreset());
    bar.FaceForwards();
    if (RandomInitialPosition_) bar.CurrentRotation(Random::Range(bar.MinRotation(), bar.MaxRotation()));
    sequence.Append(ChangeSpeed(TargetSpeed_, StartDuration_));
}

void LuckyWheelBounceBarAnimationPreset::Describe(TypeBuilder<LuckyWheelBounceBarAnimationPreset>& type) {
    type.Base<ALuckyWheelAnimationPreset>();
    type.Field("OffsetPointer", &LuckyWheelBounceBarAnimationPreset::OffsetPointer_);
    type.Field("StartAnimation", &LuckyWheelBounceBarAnimationPreset::StartAnimation_);
    type.Field("StopAnimation", &LuckyWheelBounceBarAnimationPreset::StopAnimation_);
}

void LuckyWheelBounceBarAnimationPreset::Initialize(LuckyWheelController& controller) {
    ALuckyWheelAnimationPreset::Initialize(controller);
    // The base must run first, because Centre reaches the layout through the controller it stores.
    // Without an offset the distance is 0, which puts the spinner at the layout's centre.
    offsetPointerValue_ = OffsetPointer_ ? Distance(Centre(), Spinner().LocalPosition()) : 0;
}

void LuckyWheelBounceBarAnimationPreset::Update(float deltaTime) {
    // With an arc of 90 the ends are -45 and 45. From 44, at speed 100 and a frame of 0.02
    // seconds, the angle comes to 46, is held at 45 and the direction turns to -1; the next such
    // frame gives 43.
    float angle = CurrentRotation() + direction_ * CurrentSpeed() * deltaTime;
    // The direction that raises the angle depends on the sign of the speed. At -100 the lower end
    // sets it to -1, so that their product is positive and leads back into the arc.
    const float forwards = CurrentSpeed() < 0 ? -1 : 1;
    if (AngleUtils::Compare(angle, MinRotation()) < 0) {
        angle = MinRotation();
        direction_ = forwards;
    } else if (AngleUtils::Compare(angle, MaxRotation()) > 0) {
        angle = MaxRotation();
        direction_ = -forwards;
    }
    CurrentRotation(angle);
    // Worked out anew from the centre in each frame, so no error adds up and the pointer follows a
    // layout that moves.
    Spinner().LocalPosition(Centre() + AngleUtils::GetVectorFromAngle3D_XY(angle + 90) * offsetPointerValue_);
}

float LuckyWheelBounceBarAnimationPreset::MaxRotation() const {
    return Controller().Layout().ArcLength() / 2;
}

Vector3 LuckyWheelBounceBarAnimationPreset::Centre() const {
    return Controller().Layout().GetTransform().LocalPosition();
}

} // namespace Entities
