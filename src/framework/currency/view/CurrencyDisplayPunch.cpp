/*
 * Knocks a transform's rotation and position each time the controller raises its change event. The
 * rest pose is read once in OnCreate and put back in OnDisable. Both tweens run in one storyboard,
 * which is finished before the next begins. The transform and a controller on the same object have
 * to be there by OnCreate, which uses them unchecked.
 */
#include "framework/currency/view/CurrencyDisplayPunch.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/view/CurrencyController.h"
#include "framework/utils/extensions/TarnelExtensions.h"

namespace Qorv {

REGISTER_TYPE(CurrencyDisplayPunch);
void CurrencyDisplayPunch::Describe(TypeBuilder<CurrencyDisplayPunch>& type) {
    type.Base<Component>();
    type.Field("AnimatedTransform", &CurrencyDisplayPunch::AnimatedTransform_);
    type.Field("PunchRotationDuration", &CurrencyDisplayPunch::PunchRotationDuration_);
    type.Field("PunchRotationAngle", &CurrencyDisplayPunch::PunchRotationAngle_);
    type.Field("PunchRotationVibrato", &CurrencyDisplayPunch::PunchRotationVibrato_);
    type.Field("PunchRotationElasticity", &CurrencyDisplayPunch::PunchRotationElasticity_);
    type.Field("PunchPositionDuration", &CurrencyDisplayPunch::PunchPositionDuration_);
    type.Field("PunchPositionStrength", &CurrencyDisplayPunch::PunchPositionStrength_);
    type.Field("PunchPositionVibrato", &CurrencyDisplayPunch::PunchPositionVibrato_);
    type.Field("PunchPositionElasticity", &CurrencyDisplayPunch::PunchPositionElasticity_);
    type.Field("PunchPositionAngle", &CurrencyDisplayPunch::PunchPositionAngle_);
}

void CurrencyDisplayPunch::OnCreate() {
    initialLocalPosition_ = AnimatedTransform_->LocalPosition();
    initialLocalRotation_ = AnimatedTransform_->LocalRotation();
    GetComponent<ACurrencyController>()->OnCurrencyChange().Add(
        Bind(this, [](CurrencyDisplayPunch& self, ACurrencyController&) { self.PunchTransform(); }));
}

void CurrencyDisplayPunch::PunchTransform() {
    // The end of a punch is where it began. Stopping halfway instead would leave an offset, and
    // quick changes would add them up.
    punch_.Kill(TweenEnding::Complete);
    // A positive turn about z is counterclockwise, hence the minus. An angle of -45 turns straight
    // up by 45 degrees to the left, about (-0.71, 0.71, 0).
    const Vector3 direction = Quaternion::Euler({0, 0, -PunchPositionAngle_.RandomValue()}) * Vector3{0, 1, 0};
    const Tween turn =
        Tweens::Punch(Blended(AnglesOf(Properties::LocalRotation(*AnimatedTransform_))), PunchRotationAngle_,
                      PunchRotationDuration_, {PunchRotationVibrato_, PunchRotationElasticity_});
    const Tween push = TarnelExtensions::DOBlendablePunchPosition(
        *AnimatedTransform_, direction * PunchPositionStrength_, PunchPositionDuration_,
        {PunchPositionVibrato_, PunchPositionElasticity_});
    // Joined, the push runs along with the turn, so with the default durations the whole takes 0.3
    // seconds, not 0.5.
    punch_ = Storyboard::Create().Append(turn).Join(push);
}

void CurrencyDisplayPunch::OnDisable() {
    punch_.Kill(TweenEnding::Complete);
    if (!AnimatedTransform_) return;
    // This also discards whatever else has moved the transform since OnCreate.
    AnimatedTransform_->LocalPosition(initialLocalPosition_);
    AnimatedTransform_->LocalRotation(initialLocalRotation_);
}

} // namespace Qorv
